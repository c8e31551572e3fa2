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

void Tell(GuardedFiles::Kept what, const std::string& trouble) {
    const bool isProgress = what == GuardedFiles::Kept::Progress;
    if (trouble.empty()) {
        if (notice && isProgress) notice->Show("Your progress is saved again", "", false);
        return;
    }
    if (!notice) {
        Ref<GameObject> object = CreateObject("SaveNotice");
        KeepAcrossScenes(object);
        notice = object->AddComponent<SaveNotice>();
    }
    if (isProgress)
        notice->Show("Your progress can't be saved: " + trouble,
                     "Leave the game open. It tries again every few seconds.", true);
    else
        notice->Show("This board can't be saved: " + trouble, "It stays as it is while you play on.", false);
}

} // namespace

[[maybe_unused]] static const bool listens = App::AtStart([] { GuardedFiles::Listen(Tell); });

void SaveNotice::Show(const std::string& newHeadline, const std::string& newRest, bool newTriesAgain) {
    headline = newHeadline;
    rest = newRest;
    triesAgain = newTriesAgain;
    left = readingTime;
}

void SaveNotice::Update() {
    left -= Time::FrameSeconds();
    if (left > 0) return;
    if (triesAgain)
        ProgressStore::SaveProgress();
    else
        Destroy(gameObject);
}

void SaveNotice::OnGui() {
    constexpr float width = 600, lineHeight = 22;
    Gui::Tooltip frame({(960 - width) / 2, 8, width, rest.empty() ? 44.0f : 70.0f});
    Gui::Label({0, 10, width, lineHeight}, headline,
               {.color = triesAgain ? Gui::Wrong : Color::White, .align = Gui::Align::Middle});
    Gui::Label({0, 36, width, lineHeight}, rest, {.color = {}, .size = 18, .align = Gui::Align::Middle});
}
