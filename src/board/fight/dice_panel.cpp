#include "board/fight/dice_panel.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "board/fight/dice_throw.h"
#include "board/monsters/monster_figures.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "engine/objects/class_table.h"
#include "hud/panel/dice_card.h"
#include "hud/panel/status_panel.h"
#include "save/progress_store.h"
#include "ui/input_locks.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

MODULE(DicePanel)
    .field("panel", &DicePanel::panel)
    .field("rows", &DicePanel::rows)
    .field("chosenMarks", &DicePanel::chosenMarks)
    .field("buttons", &DicePanel::buttons)
    .field("otherDice", &DicePanel::otherDice)
    .field("words", &DicePanel::words)
    .field("large", &DicePanel::large)
    .message("Toggle", &DicePanel::Toggle)
    .message("Choose", &DicePanel::Choose)
    .message("ShowFace", &DicePanel::ShowFace)
    .message("PressFace", &DicePanel::PressFace);

namespace {

constexpr int sides = 6;

const DiceSet& SetOfRow(int row) {
    return BoardTables::HeroDice[Progress.loadout[row / 2][InPlay.hero.heroClass]];
}

// The number of the face for the functions of die_faces.h.
int FaceOfDie(int row, int side) {
    return row % 2 * sides + side;
}

} // namespace

void DicePanel::Start() {
    // A player who has never chosen dice plays with the first two.
    for (int set = 0; set < 2; ++set) {
        int& dice = Progress.loadout[set][InPlay.hero.heroClass];
        if (dice == -1) dice = set;
    }
    TakeChosen();
}

void DicePanel::TakeChosen() {
    if (!board.turnReady) return; // the dice that roll now still count
    InPlay.hero.dice = Progress.loadout[InPlay.hero.diceSetRow][InPlay.hero.heroClass];
    // The monster's card warns of the next throw; the dice show the last one until the fight's panel closes.
    if (InPlay.fight.on) StatusPanel::Instance->monster.Refresh();
    if (InputLocks::PathLocked.IsHeldBy(LockHolder::Fight)) return;
    dice.ShowPictures();
    board.look.restingMark = TierColours[BoardTables::HeroDice[InPlay.hero.dice].group];
    board.look.RefreshMark();
}

void DicePanel::Fill() {
    for (int row = 0; row < rows.Count(); ++row) {
        for (int side = 0; side < sides; ++side) {
            ::ShowFace(rows[row]->transform.Child(side)->gameObject, SetOfRow(row), FaceOfDie(row, side));
        }
    }
    for (int set = 0; set < 2; ++set) {
        Show(chosenMarks[set], InPlay.hero.diceSetRow == set);
        Show(buttons[set], InPlay.hero.diceSetRow != set && !InPlay.fight.on);
    }
    Show(otherDice, !board.FightActive());
    large.Hide();
    Write(words, "Point at a face with mouse, finger or arrow keys to read what it does.");
}

void DicePanel::Toggle() {
    if (Panels::Shows(panel)) return Panels::Dismiss();
    if (InputLocks::ViewLocked || Panels::AnyOpen()) {
        AudioKit::Play("refuse");
        return;
    }
    AudioKit::Play("rustle");
    Panels::Open({.object = panel});
    Fill();
}

void DicePanel::Choose(int set) {
    AudioKit::Play("click");
    InPlay.hero.diceSetRow = set - 1;
    TakeChosen();
    Panels::Close();
    ProgressStore::SaveProgress();
}

void DicePanel::TakeOther() {
    Choose(InPlay.hero.diceSetRow == 0 ? 2 : 1);
    const int chosenSet = Progress.loadout[InPlay.hero.diceSetRow][InPlay.hero.heroClass];
    StatusPanel::Instance->ShowNotice("hud/dice-notice", "Your dice: " + DiceCard::NameOf(chosenSet));
}

void DicePanel::ShowFace(int face) {
    const int row = face / 10 - 1;
    Write(words, WordsAboutFace(SetOfRow(row), FaceOfDie(row, face % 10)));
}

void DicePanel::PressFace(int face) {
    const int row = face / 10 - 1;
    large.Press(SetOfRow(row), FaceOfDie(row, face % 10));
}
