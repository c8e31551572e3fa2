#include "board/board_settings_panel.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/state/board_origin.h"
#include "data/state/player_settings.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"
#include "engine/program/app.h"
#include "save/progress_store.h"
#include "ui/column.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

#include <utility>

MODULE(BoardSettingsPanel)
    .field("panel", &BoardSettingsPanel::panel)
    .field("testPanel", &BoardSettingsPanel::testPanel)
    .field("leavePanel", &BoardSettingsPanel::leavePanel)
    .field("listPanel", &BoardSettingsPanel::listPanel)
    .field("restartButton", &BoardSettingsPanel::restartButton)
    .field("restartQuestion", &BoardSettingsPanel::restartQuestion)
    .field("restartWords", &BoardSettingsPanel::restartWords)
    .field("restartYes", &BoardSettingsPanel::restartYes)
    .field("column", &BoardSettingsPanel::column)
    .message("Open", &BoardSettingsPanel::Open)
    .message("AskToRestart", &BoardSettingsPanel::AskToRestart)
    .message("ShowOtherWalls", &BoardSettingsPanel::ShowOtherWalls);

static bool wallsChanged = false; // the board is being reloaded to show the other walls
[[maybe_unused]] static const bool forgets = App::AtStart([] { wallsChanged = false; });

void BoardSettingsPanel::Open() {
    if (!board.MakesWayForPanel()) return;
    AudioKit::Play("rustle");
    Panels::Open({.object = panel, .closes = [] { ProgressStore::SaveProgress(); }});
    Show(testPanel, IsUnderTest());
    Show(leavePanel, !IsUnderTest());
    Show(listPanel, IsOfAnotherPlayer());

    // If a defeat ends the run, the board can't be started again.
    const bool saved = board.exit.HasSave();
    Show(restartButton, saved || !board.rules.fallEndsRun);
    for (const Ref<GameObject>& button : {restartButton, restartYes}) {
        for (const Ref<KitTextLabel>& label : button->GetComponentsInChildren<KitTextLabel>(true))
            Write(label, saved ? "Last save" : "Start again");
    }
    column->Arrange();
}

void BoardSettingsPanel::AskToRestart() {
    AudioKit::Play("click");
    Write(restartWords, board.exit.HasSave()
                            ? "Go back to your last save? You will lose everything since then."
                            : "Start this board again? You will lose everything you have done on it.");
    Panels::Open({.object = restartQuestion});
}

void BoardSettingsPanel::ShowOtherWalls() {
    wallsChanged = board.exit.SaveAndReload();
    if (wallsChanged) return;
    Settings.tileScheme = 1 - Settings.tileScheme; // back to the walls that are on the board
    AudioKit::Play("refuse");
}

void BoardSettingsPanel::ComeBack() {
    if (std::exchange(wallsChanged, false)) Open();
}
