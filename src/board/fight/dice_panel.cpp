#include "board/fight/dice_panel.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "board/fight/dice_throw.h"
#include "board/monsters/monster_figures.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "engine/base/text.h"
#include "engine/drawing/sprite.h"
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
    .message("Toggle", &DicePanel::Toggle)
    .message("Choose", &DicePanel::Choose)
    .message("ShowFace", &DicePanel::ShowFace);

namespace {

constexpr int sides = 6;

const DiceSet& SetOfRow(int row) {
    return BoardTables::HeroDice[Progress.loadout[row / 2][InPlay.hero.heroClass]];
}

const DieFace& FaceAt(int row, int side) {
    const DiceSet& set = SetOfRow(row);
    return row % 2 == 0 ? BoardTables::DieFacesA[set.faceRowA][side]
                        : BoardTables::DieFacesB[set.faceRowB][side];
}

void ShowSprite(const Ref<KitSprite>& sprite, const std::string& name) {
    sprite->SetSpriteId(sprite->GetSpriteIdByName(name));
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
    // The dice that lie there show the last throw; the monster's card warns of the next one.
    if (InPlay.fight.on) return StatusPanel::Instance->monster.Refresh();
    dice.ShowPictures();
    board.look.restingMark = TierColours[BoardTables::HeroDice[InPlay.hero.dice].group];
    board.look.RefreshMark();
}

void DicePanel::Fill() {
    for (int row = 0; row < rows.Count(); ++row) {
        for (int side = 0; side < sides; ++side) {
            const auto sprites =
                rows[row]->transform.Child(side)->gameObject->GetComponentsInChildren<KitSprite>();
            ShowSprite(sprites[0], "frame-" + ToText(SetOfRow(row).group));
            ShowSprite(sprites[1], (row % 2 == 0 ? "blow-" : "extra-") + ToText(FaceAt(row, side).number));
        }
    }
    for (int set = 0; set < 2; ++set) {
        Show(chosenMarks[set], InPlay.hero.diceSetRow == set);
        Show(buttons[set], InPlay.hero.diceSetRow != set && !InPlay.fight.on);
    }
    Show(otherDice, !board.FightActive());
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
    const DieFace& shown = FaceAt(face / 10 - 1, face % 10);
    Write(words, shown.name + std::string(": ") + shown.words);
}
