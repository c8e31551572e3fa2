#include "board/kinds/dice_board.h"

#include "audio/audio_kit.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"
#include "rules/actions/actions.h"
#include "rules/bag/worn_effects.h"
#include "rules/cells/hidden_things.h"
#include "rules/monsters/monster_list.h"
#include "rules/monsters/monster_placement.h"
#include "rules/turn/action_turn.h"
#include "ui/input_locks.h"
#include "ui/panels.h"

COMPONENT(DiceBoard)
    .inherits<Board>()
    .message("LeaveForInterlude", &DiceBoard::LeaveForInterlude)
    .module("DiceThrow", &DiceBoard::dice)
    .module("FightView", &DiceBoard::fightView)
    .module("DicePanel", &DiceBoard::dicePanel)
    .module("ActionItems", &DiceBoard::actions);

void DiceBoard::Update() {
    Board::Update();
    if (!FightActive()) dice.ShowResting(); // the player may have changed the setting
    fightView.Update();
    actions.Update();
    OfferLevel();
}

// Offers the next level of the hero when he has the experience for it and nothing else is being shown.
void DiceBoard::OfferLevel() {
    if (IsSceneLoading() || !show.IsOver() || FightActive() || InputLocks::TapLocked || IsWon()) return;
    StatusPanel::Instance->levelUp.Offer();
}

List<KeyCommand> DiceBoard::OwnCommands() {
    const auto press = [this](int place) { return [this, place] { actions.Press(place); }; };
    return {{"use-item", true, press(Actions::Slot), "Action1"},
            {"ability-1", true, press(Actions::FirstAbility), "Action2"},
            {"ability-2", true, press(Actions::FirstAbility + 1), "Action3"},
            {"ability-3", true, press(Actions::LastAbility), "Action4"},
            {"dice-set", true, [this] { dicePanel.TakeOther(); }}};
}

void DiceBoard::LoadBoard() {
    Board::LoadBoard();
    if (start == BoardStart::NewRun) {
        InPlay.hero.bag = ReadBag(BagAtStart());
        WearFromStart(InPlay);
    }
    if (!IsFresh()) return;
    MonsterPlacement::Place(InPlay);
    InPlay.litCells.clear();
}

void DiceBoard::Start() {
    Board::Start();
    if (IsFresh())
        MonsterList::PromoteSome(InPlay);
    else
        MonsterList::Restore(InPlay, ToOpen.monsters);
    for (const Monster& monster : InPlay.monsters) figures.Refresh(monster);
    ShowLitCells();
    ailments.ShowLasting();
    dicePanel.Start();
    diceFight.Start();
    if (!IsFresh()) ComeBackToFight();
    if (IsFresh() && InPlay.level.style != 0) StatusPanel::Instance->TellNews("hud/alarm-notice");
}

void DiceBoard::ShowOwn(const TurnEvent& turnEvent) {
    std::visit(Cases{
                   [this](const MonstersActed& acted) { figures.Show(acted); },
                   [this](const FightBegun& begun) {
                       figures.Settle();
                       diceFight.Open(begun);
                   },
                   [this](const BeforeThrow& before) { diceFight.Show(before); },
                   [this](const ThrowDue& due) { diceFight.Throw(due.monsterThrows); },
                   [this](const DiceTurn& blows) {
                       diceFight.Show(blows);
                       dicePanel.TakeChosen(); // the player may have chosen others while they rolled
                   },
                   [this](const FightLeft& left) { ShowLeft(left); },
                   [this](const ActionUsed& used) { actions.Show(used); },
                   [this](const SkillBlow& blow) { diceFight.Show(blow); },
                   [this](const ActionBlow& blow) { diceFight.Show(blow); },
                   [this](const MonsterUnmasked& seen) { figures.Unmask(seen.monster); },
                   [this](const MonsterPushed& pushed) {
                       if (pushed.cells == 0) return StatusPanel::Instance->ShowNotice("hud/no-room-notice");
                       AudioKit::Play("monster-step");
                       figures.Settle();
                   },
                   [this](const MonsterTransformed& masked) { actions.Show(masked); },
                   [this](const EventApplied& applied) { actions.Show(applied); },
                   [this](const HunterCalled& hunter) { objects.PlaceMonster(hunter.cell); },
                   [this](const FlaskDrunk& drunk) { effects.Show(drunk); },
                   [](const ActionRead& read) { BagEffects::Show(read); },
                   [&](const auto&) { Board::ShowOwn(turnEvent); },
               },
               turnEvent);
}

void DiceBoard::ShowFight(const FightBegun& begun) {
    diceFight.Resume(begun);
}

void DiceBoard::ShowLeft(const FightLeft& left) {
    diceFight.Leave();
    pointer.Forget(); // the next tap on the monster only selects it
    if (const Monster* monster = InPlay.MonsterAt(left.monster)) figures.Refresh(*monster);
    figures.Settle();
}

void DiceBoard::LeaveForInterlude() {
    if (!FightActive()) exit.Keep(); // the end of the hero's move may start a fight, or kill him
    if (FightActive() || InPlay.hero.health <= 0) {
        AudioKit::Play("refuse");
        return;
    }
    GoToDice(BoardStart::AsLeft);
}

void DiceBoard::GoToDice(BoardStart next) {
    AudioKit::Play("open");
    ToOpen.scene = rules.scene;
    ToOpen.start = next;
    exit.GoTo("Loadout");
}

// Also true in a fight, if the armed action needs a cell as its target.
bool DiceBoard::AimsAtCells() const {
    return Board::AimsAtCells() || Actions::NeedsTarget(InPlay, Actions::Armed(InPlay));
}

void DiceBoard::ActOnTap(GridPoint cell) {
    if (!InPlay.fight.on) figures.Settle();
    if (!actions.ActAt(cell)) Board::ActOnTap(cell);
}

// An armed action that needs a cell of the ground stays armed: step keys can only choose neighbours.
void DiceBoard::ActOnNeighbour(GridPoint cell) {
    if (Actions::AimsAtGround(Actions::Armed(InPlay)))
        Board::ActOnTap(cell);
    else
        ActOnTap(cell);
}

void DiceBoard::ShowOrRefuse(const Turn& turn) {
    if (turn.empty())
        AudioKit::Play("refuse");
    else
        show.Begin(turn);
}

void DiceBoard::ApplyEvent(int event) {
    ShowOrRefuse(::ApplyEvent(InPlay, event));
}

void DiceBoard::UseUp(int place) {
    ShowOrRefuse(::UseUp(InPlay, place));
}

void DiceBoard::AfterFight() {
    dicePanel.TakeChosen();
    if (IsWon() || InPlay.hero.health <= 0) return;
    StatusPanel::Instance->inspector.Inspect(InPlay.foe.cell); // the monster may have left something
    OfferLevel(); // now: the press that closed the view may start the next fight
}

bool DiceBoard::TakesActions() {
    mover.Settle();
    if (InPlay.hero.health > 0 && turnReady && !Panels::AnyOpen() && !IsWon()) return true;
    AudioKit::Play("refuse");
    return false;
}

void DiceBoard::ShowLitCells() {
    constexpr Color seeThrough = {1, 1, 1, 0.35f};
    for (const GridPoint cell : CellsInLight(InPlay)) {
        if (!coverObjects[cell]) continue;
        for (const Ref<KitSprite>& cover : coverObjects[cell]->GetComponentsInChildren<KitSprite>()) {
            cover->SetColor(seeThrough);
        }
    }
}
