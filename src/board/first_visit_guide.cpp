#include "board/first_visit_guide.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/state/game_state.h"
#include "engine/objects/class_table.h"
#include "save/progress_store.h"
#include "ui/input_locks.h"

MODULE(FirstVisitGuide)
    .field("panel", &FirstVisitGuide::panel)
    .field("pages", &FirstVisitGuide::pages)
    .message("NextPage", &FirstVisitGuide::NextPage);

static void HoldBoard(bool held) {
    for (InputLock* lock : {&InputLocks::TapLocked, &InputLocks::ViewLocked, &InputLocks::PathLocked}) {
        if (held)
            lock->Hold(LockHolder::Panel);
        else
            lock->Release(LockHolder::Panel);
    }
    GameState.PanelOpen = held;
}

void FirstVisitGuide::Start() {
    bool due = GameState.FirstVisitFlags[board.rules.FirstVisitIndex];
    if (!panel || !due || GameState.PlayModeText != PlayModes::Course ||
        GameState.LevelRecordName != "level-1") {
        return;
    }
    GameState.FirstVisitFlags[board.rules.FirstVisitIndex] = false;
    ProgressStore::SaveProgress();
    HoldBoard(true);
    board.ShowCaption(false);
    page = 0;
    panel->SetActive(true);
    for (int i = 0; i < pages.Count(); ++i) pages[i]->SetActive(i == page);
}

void FirstVisitGuide::NextPage() {
    pages[page]->SetActive(false);
    if (++page < pages.Count()) {
        AudioKit::Play("rustle");
        pages[page]->SetActive(true);
        return;
    }
    AudioKit::Play("click");
    panel->SetActive(false);
    HoldBoard(false);
}
