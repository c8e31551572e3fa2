#include "ui/save_notice.h"

#include "engine/base/clock.h"
#include "engine/base/text.h"
#include "engine/controls/gui.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "engine/program/app.h"
#include "save/guarded_files.h"
#include "save/progress_store.h"
#include "ui/panels.h"

COMPONENT(SaveNotice);

namespace {

constexpr float readingTime = 5, copyingTime = 15; // seconds, the second one for the name of a file

Ref<SaveNotice> notice;

Ref<SaveNotice> TheNotice() {
    if (!notice) {
        const Ref<GameObject> object = CreateObject("SaveNotice");
        KeepAcrossScenes(object);
        notice = object->AddComponent<SaveNotice>();
    }
    return notice;
}

// The panel of a fight may be right below the strip.
float BelowFight(float top, float height) {
    const Ref<GameObject> ground = FindObject("FightGround");
    if (!ground) return top;
    const float middle = 640 - ground->transform.Position().y,
                half = ground->GetComponent<StretchedSprite>()->size.y / 2;
    return top + height > middle - half && top < middle + half ? middle + half + 8 : top;
}

} // namespace

[[maybe_unused]] static const bool listens = App::AtStart([] {
    GuardedFiles::Listen(
        [](GuardedFiles::Kept what, const std::string& trouble) { TheNotice()->Hear(what, trouble); });
    GuardedFiles::ListenToCopies(
        [](GuardedFiles::CopyOf what, const std::string& path) { TheNotice()->HearOfCopy(what, path); });
    ProgressStore::ListenToOtherProgress([] {
        SaveNotice::Announce("Your progress was found, and the game continues with it",
                             "What you did in the meantime is kept in another file:");
        if (CurrentScene() == "MainMenu") LoadScene("MainMenu");
    });
});

void SaveNotice::Announce(const std::string& headline, const std::string& rest) {
    TheNotice()->Show(headline, rest);
}

void SaveNotice::Hear(GuardedFiles::Kept what, const std::string& trouble) {
    constexpr const char* names[] = {"Your progress", "Your board", "Your campaign"}; // by Kept
    troubles[what] = trouble;
    const auto& [first, reason] = *troubles.begin();
    Show(std::string(names[static_cast<int>(first)]) + " can't be saved: " + reason,
         "Keep the game open. It tries again every few seconds.");
}

void SaveNotice::HearOfCopy(GuardedFiles::CopyOf what, const std::string& path) {
    // By CopyOf.
    constexpr std::pair<const char*, const char*> words[] = {
        {"A saved file could not be used", "It is kept under another name:"},
        {"Part of a saved file could not be used",
         "The game goes on with the rest. The whole file is kept here:"},
        {"A saved file was replaced", "What was in it is kept in another file:"},
    };
    copies.Add(path);
    if (headline.empty())
        Show(words[static_cast<int>(what)].first, words[static_cast<int>(what)].second);
    else
        Show(headline, rest);
}

void SaveNotice::Show(const std::string& newHeadline, const std::string& newRest) {
    headline = newHeadline;
    rest = newRest;
    left = copies.empty() ? readingTime : copyingTime;
}

void SaveNotice::Update() {
    left -= Time::FrameSeconds();
    if (left > 0) return;
    if (troubles.empty()) return DestroyNow(gameObject); // a new trouble needs a new notice
    troubles.clear();                                    // saving again reports whatever still fails
    const bool boards = GuardedFiles::SaveWaiting(), progress = ProgressStore::SaveProgress();
    if (boards && progress) Show("Saving works again", "");
}

void SaveNotice::OnGui() {
    constexpr float width = 580, lineHeight = 22;
    // Boards and the editor have a strip at the top and a column on the right. On the left is the sign of
    // the armed skill. The screen of the dice has the chosen ones below its strip, and room for the
    // notice over the list.
    const Ref<GameObject> strip = FindObject("TopGround"), place = FindObject("SaveNoticePlace");
    const float
        left = strip && !place ? 80 : (960 - width) / 2,
        height = !copies.empty() ? 96
                 : !rest.empty() ? 70
                                 : 44,
        // An open panel may have its title and its close button right below the strip, which is empty then.
        top = place               ? 640 - place->transform.Position().y - height
              : !strip            ? 8
              : Panels::AnyOpen() ? 2
                                  : BelowFight(strip->GetComponent<StretchedSprite>()->size.y + 8, height);
    Gui::Tooltip frame({left, top, width, height});
    Gui::Label({0, 10, width, lineHeight}, headline,
               {.color = troubles.empty() ? Color::White : Gui::Wrong, .align = Gui::Align::Middle});
    Gui::Label({0, 36, width, lineHeight}, rest, {.color = {}, .size = 18, .align = Gui::Align::Middle});
    if (copies.empty()) return;
    constexpr float size = 16;
    const int others = copies.Count() - 1; // beside the first one
    const std::string where = copies[0] + (others > 0 ? ", and " + ToText(others) + " more" : "");
    const float fits = (width - 40) / Gui::TextWidth(where, {.size = size});
    Gui::Label({0, 62, width, lineHeight}, where,
               {.color = {}, .size = size * std::min(fits, 1.0f), .align = Gui::Align::Middle});
}
