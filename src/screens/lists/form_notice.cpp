#include "screens/lists/form_notice.h"

#include "audio/audio_kit.h"
#include "engine/base/clock.h"
#include "engine/controls/gui.h"

void FormNotice::Say(const std::string& answer, bool refuses) {
    AudioKit::Play(refuses ? "refuse" : "success");
    words = answer;
    refused = refuses;
    said = Time::RealSeconds();
}

bool FormNotice::Insists(const std::string& warning) {
    if (words == warning && Time::RealSeconds() - said >= secondsToRead) return true;
    Say(warning);
    return false;
}

void FormNotice::Draw(Rect place) {
    if (Time::RealSeconds() > said + 6) words.clear();
    Gui::Label(place, words, {.color = refused ? Gui::Wrong : Gui::Right, .size = 18});
}
