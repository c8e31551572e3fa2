#include "ui/save_notice.h"

#include "engine/base/clock.h"
#include "engine/controls/gui.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "engine/program/app.h"
#include "save/guarded_files.h"
#include "save/progress_store.h"

COMPONENT(SaveNotice);

namespace {

constexpr float readingTime = 5; // seconds

Ref<SaveNotice> notice;

Ref<SaveNotice> TheNotice() {
    if (!notice) {
        const Ref<GameObject> object = CreateObject("SaveNotice");
        KeepAcrossScenes(object);
        notice = object->AddComponent<SaveNotice>();
    }
    return notice;
}

} // namespace

[[maybe_unused]] static const bool listens = App::AtStart([] {
    GuardedFiles::Listen([](GuardedFiles::Kept what, const std::string& trouble) {
        if (notice || !trouble.empty()) TheNotice()->Hear(what, trouble);
    });
});

void SaveNotice::Tell(const std::string& headline, const std::string& rest) {
    TheNotice()->Show(headline, rest);
}

void SaveNotice::Hear(GuardedFiles::Kept what, const std::string& trouble) {
    std::string& known = what == GuardedFiles::Kept::Progress ? progressTrouble : boardTrouble;
    if (known.empty() && trouble.empty()) return;
    known = trouble;
    const std::string tries = "Leave the game open. It tries again every few seconds.";
    if (!progressTrouble.empty())
        Show("Your progress can't be saved: " + progressTrouble, tries);
    else if (!boardTrouble.empty())
        Show("This board can't be saved: " + boardTrouble, tries);
    else
        Show("All is saved again", "");
}

void SaveNotice::Show(const std::string& newHeadline, const std::string& newRest) {
    headline = newHeadline;
    rest = newRest;
    left = readingTime;
}

bool SaveNotice::InTrouble() const {
    return !progressTrouble.empty() || !boardTrouble.empty();
}

void SaveNotice::Update() {
    left -= Time::FrameSeconds();
    if (left > 0) return;
    if (!InTrouble()) return Destroy(gameObject);
    left = readingTime;
    if (ProgressStore::SaveWaitingBoards()) Hear(GuardedFiles::Kept::Board, "");
    ProgressStore::SaveProgress();
}

void SaveNotice::OnGui() {
    constexpr float width = 600, lineHeight = 22;
    Gui::Tooltip frame({(960 - width) / 2, 8, width, rest.empty() ? 44.0f : 70.0f});
    Gui::Label({0, 10, width, lineHeight}, headline,
               {.color = InTrouble() ? Gui::Wrong : Color::White, .align = Gui::Align::Middle});
    Gui::Label({0, 36, width, lineHeight}, rest, {.color = {}, .size = 18, .align = Gui::Align::Middle});
}
