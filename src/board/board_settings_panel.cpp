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
#include "ui/kit_button.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

#include <utility>

MODULE(BoardSettingsPanel)
    .field("panel", &BoardSettingsPanel::panel)
    .field("testPanel", &BoardSettingsPanel::testPanel)
    .field("leavePanel", &BoardSettingsPanel::leavePanel)
    .field("listPanel", &BoardSettingsPanel::listPanel)
    .field("savedListPanel", &BoardSettingsPanel::savedListPanel)
    .field("restartButton", &BoardSettingsPanel::restartButton)
    .field("question", &BoardSettingsPanel::question)
    .field("questionWords", &BoardSettingsPanel::questionWords)
    .field("questionYes", &BoardSettingsPanel::questionYes)
    .field("column", &BoardSettingsPanel::column)
    .message("Open", &BoardSettingsPanel::Open)
    .message("AskToRestart", &BoardSettingsPanel::AskToRestart)
    .message("AskToBegin", &BoardSettingsPanel::AskToBegin)
    .message("AskToLeave", &BoardSettingsPanel::AskToLeave)
    .message("ShowOtherWalls", &BoardSettingsPanel::ShowOtherWalls);

static void Label(const Ref<GameObject>& button, const char* words) {
    for (const Ref<KitTextLabel>& label : button->GetComponentsInChildren<KitTextLabel>(true))
        Write(label, words);
}

static bool wallsChanged = false; // the board is being reloaded to show the other walls
[[maybe_unused]] static const bool forgets = App::AtStart([] { wallsChanged = false; });

void BoardSettingsPanel::Open() {
    if (!board.MakesWayForPanel()) return;
    AudioKit::Play("rustle");
    Panels::Open({.object = panel, .closes = [] { ProgressStore::SaveProgress(); }});
    Show(testPanel, IsUnderTest());
    Show(leavePanel, !IsUnderTest());
    const bool hasSave = board.exit.HasSave();
    // The game's own boards can also be started again from the map.
    Show(listPanel, IsOfAnotherPlayer() && !hasSave);
    Show(savedListPanel, IsOfAnotherPlayer() && hasSave);

    // If a defeat ends the run, the board can't be started again.
    Show(restartButton, hasSave || !board.rules.fallEndsRun);
    Label(restartButton, hasSave ? "Last save" : "Start again");
    column->Arrange();
}

void BoardSettingsPanel::AskToRestart() {
    if (!board.exit.HasSave()) return AskToBegin();
    Ask("Go back to your last save? You will lose everything since then.", "Last save",
        "BoardExit.RestoreSaved");
}

void BoardSettingsPanel::AskToBegin() {
    Ask(board.exit.HasSave()
            ? "Start this board again? You keep your last save, but lose everything since then."
            : "Start this board again? You will lose everything you have done on it.",
        "Start again", "ReplayLevel");
}

void BoardSettingsPanel::AskToLeave() {
    Ask(board.exit.HasSave() ? "Leave without saving? You will lose everything since your last save."
                             : "Leave without saving? You will lose everything you have done on this board.",
        "Leave unsaved", "BoardExit.LeaveUnsaved");
}

void BoardSettingsPanel::Ask(const char* words, const char* yes, const char* call) {
    if (!board.exit.WouldLose()) return board.gameObject->SendMessage(call);
    AudioKit::Play("click");
    Write(questionWords, words);
    Label(questionYes, yes);
    questionYes->GetComponent<KitButton>()->press = {board.gameObject, call, {}};
    Panels::Open({.object = question});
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
