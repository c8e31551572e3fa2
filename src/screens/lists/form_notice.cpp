#include "screens/lists/form_notice.h"

#include "audio/audio_kit.h"
#include "engine/base/clock.h"
#include "engine/controls/gui.h"

void FormNotice::Say(const std::string& answer, bool refuses) {
    AudioKit::Play(refuses ? "refuse" : "success");
    words = answer;
    refused = refuses;
    saidUntil = Time::RealSeconds() + 6;
}

bool FormNotice::Insists(const std::string& warning) {
    if (words == warning) return true;
    Say(warning);
    return false;
}

void FormNotice::Draw(Rect place) {
    if (Time::RealSeconds() > saidUntil) words.clear();
    Gui::Label(place, words, {.color = refused ? Gui::Wrong : Gui::Right, .size = 18});
}
