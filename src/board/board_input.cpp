#include "board/board_input.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/state/board_to_open.h"
#include "data/state/board_view_state.h"
#include "data/state/in_play.h"
#include "engine/controls/gui.h"
#include "engine/input/input.h"
#include "hud/panel/status_panel.h"
#include "rules/cells/hidden_things.h"
#include "rules/hero/energy_skills.h"
#include "rules/turn/turn.h"
#include "ui/input_locks.h"
#include "ui/panels.h"

void BoardInput::Update() {
    HandleTap();
    HandleKeys();
}

// A finger acts when it is lifted, or after a moment if no second finger has followed it.
bool BoardInput::TapCounts() {
    const bool waited = tapWaits, held = Input::Held("tap");
    tapWaits = held && !InputLocks::TapLocked && board.view.AwaitsSecondFinger();
    return held ? !tapWaits : waited && Input::Released("tap");
}

void BoardInput::HandleTap() {
    if (!TapCounts() || Panels::AnyOpen() || board.view.IsHeldByFingers() || InputLocks::TapLocked ||
        !board.pointer.InTapArea() || Gui::PointerIsOverDialog())
        return;
    // In a fight every press is a blow, wherever it falls.
    if (!board.FightTakesPress() && (!board.AimsAtCells() || board.pointer.PressesAgain()) && BeginAction())
        board.ActOnTap(ViewState.pointedAt);
    ButtonLock::HoldTapUntilRelease();
}

// Ends the hero's move first. False: dice are rolling, the hero is between two portals, or a panel has
// opened.
bool BoardInput::BeginAction() {
    board.mover.Settle();
    return board.turnReady && !Panels::AnyOpen() && (InPlay.fight.on || !InputLocks::PathLocked);
}

void BoardInput::HandleKeys() {
    if (Panels::AnyOpen()) return;
    if (Input::Held("back") && !InputLocks::TapLocked && !InputLocks::ViewLocked) {
        HandleBackKey();
        ButtonLock::HoldViewUntilRelease("back");
        return;
    }
    board.view.HandleKeys();
    if (InputLocks::ViewLocked || InputLocks::TapLocked) return;
    if (!HandleStepKeys() && !HandleActKey()) HandleCommandKeys();
}

bool BoardInput::BackLeavesTest() const {
    return board.rules.backLeavesTest && ToOpen.origin == PlayModes::Editor;
}

void BoardInput::HandleBackKey() {
    if (BackLeavesTest())
        board.exit.Leave();
    else
        board.settings.Open();
}

bool BoardInput::HandleStepKeys() {
    static constexpr struct {
        const char* key;
        GridPoint move;
    } steps[] = {{"up", {0, 1}}, {"down", {0, -1}}, {"right", {1, 0}}, {"left", {-1, 0}}};
    for (const auto& [key, move] : steps) {
        if (!Input::Held(key)) continue;
        if (!board.FightTakesPress() && BeginAction()) ActOnStepKey(InPlay.hero.cell + move);
        ButtonLock::HoldViewUntilRelease(key);
        return true;
    }
    return false;
}

bool BoardInput::HandleActKey() {
    constexpr const char* key = "act";
    if (!Input::Held(key)) return false;
    if (!board.FightTakesPress()) ActOnSelected();
    ButtonLock::HoldViewUntilRelease(key);
    return true;
}

// Acts like a second press on the selected cell. If no cell is selected, selects the hero's own, where
// another press lets him wait. In a fight it strikes.
void BoardInput::ActOnSelected() {
    if (!InPlay.fight.on && !board.pointer.HasSelectedCell()) return board.pointer.PointAt(InPlay.hero.cell);
    if (!BeginAction()) return;
    if (InPlay.fight.on && !board.pointer.HasSelectedCell())
        board.ActOnNeighbour(InPlay.foe.cell);
    else
        board.ActOnTap(ViewState.pointedAt);
}

void BoardInput::HandleCommandKeys() {
    List<KeyCommand> commands = {
        {"break", InPlay.hero.energySkills >= 1, [this] { board.skills.Press(BreakSkill); }, "Skill1"},
        {"cure", InPlay.hero.energySkills >= 2, [this] { board.skills.Press(CureSkill); }, "Skill2"},
        {"strike", InPlay.hero.energySkills >= 3, [this] { board.skills.Press(StrikeSkill); }, "Skill3"},
        {"heal-potion", InPlay.hero.healPotions >= 1, [this] { board.potions.Use(Potion::Health); },
         "HealPotions"},
        {"energy-potion", InPlay.hero.energyPotions >= 1, [this] { board.potions.Use(Potion::Energy); },
         "EnergyPotions"},
        {"heal-item", InPlay.hero.hasBigHeal, [this] { board.potions.Use(Potion::BigHeal); }, "HealItem"},
        {"save", true, [this] { board.exit.SaveInPlace(); }},
        {"help", true, [this] { board.OpenHelp(); }},
    };
    for (const KeyCommand& own : board.OwnCommands()) commands.Add(own);
    // The panel of the next level is about to open, and it uses the same keys as the potions. A key that is
    // pressed too soon must not drink one.
    const bool awaitsLevel = StatusPanel::Instance->levelUp.IsDue() && !InPlay.fight.on && !board.IsWon();
    for (const KeyCommand& command : commands) {
        if (!command.isAvailable || !Input::Held(command.key)) continue;
        if (awaitsLevel) {
            board.FightTakesPress();
        } else {
            command.act();
            // In a fight the monster's card stays, and the notice is about what the press did.
            if (command.about && !board.FightActive()) board.ShowDetail(command.about);
        }
        ButtonLock::HoldViewUntilRelease(command.key);
        return;
    }
}

// In a fight a step key strikes if it points towards a monster, even if the hero fights another one.
static bool PointsAtMonster(GridPoint cell) {
    const GridPoint step = cell - InPlay.hero.cell, foe = InPlay.foe.cell - InPlay.hero.cell;
    const Monster* beside = InPlay.MonsterAt(cell);
    return step.x * foe.x + step.y * foe.y > 0 || (beside && !IsInDisguise(InPlay, *beside));
}

// Acts at once, like a second press on the cell.
void BoardInput::ActOnStepKey(GridPoint cell) {
    if (InPlay.IsOnEdge(cell) && !InPlay.fight.on) {
        AudioKit::Play("refuse");
        return;
    }
    if (InPlay.fight.on && !PointsAtMonster(cell)) return board.Refuse("hud/fight-notice");
    if (InPlay.fight.on || !WouldKillHero(InPlay, cell))
        board.pointer.Forget();
    else if (!board.pointer.HasSelected(cell))
        board.pointer.PointAt(cell); // shows why the board asks
    ViewState.pointedAt = cell;
    board.ActOnNeighbour(cell);
}
