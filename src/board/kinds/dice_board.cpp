#include "board/kinds/dice_board.h"

#include "audio/audio_kit.h"
#include "data/levels/separators.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "engine/drawing/sprite.h"
#include "engine/input/input.h"
#include "engine/objects/class_table.h"
#include "hud/panel/status_panel.h"
#include "rules/actions/actions.h"
#include "rules/bag/worn_effects.h"
#include "rules/cells/things.h"
#include "rules/fight/plain_turn.h"
#include "rules/hero/ailments.h"
#include "rules/monsters/monster_list.h"
#include "rules/monsters/monster_placement.h"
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
    HandleDiceKeys();
    if (!FightActive()) dice.ShowResting(); // the options may say otherwise by now
    fightView.Update();
    figures.Update();
    actions.Update();
}

void DiceBoard::HandleDiceKeys() {
    constexpr const char* other = "dice-set";
    if (Panels::AnyOpen() || InputLocks::ViewLocked || !Input::Held(other)) return;
    dicePanel.TakeOther();
    ButtonLock::HoldViewUntilRelease(other);
}

void DiceBoard::AfterMonster(GridPoint cell) {
    MonsterEntry& monster = MonsterList::Add(InPlay, cell);
    monster.body = cellObjects[cell];
    if (begun) {
        monster.state = MonsterStates::Hunting; // somebody called it
        monster.stateTurns = 0;
    }
    figures.Dress(monster);
}

void DiceBoard::LoadBoard() {
    Board::LoadBoard();
    OpenBag();
    if (!IsFresh()) return;
    MonsterPlacement::Place(InPlay, rules.nineBandOffset);
    Progress.boards[rules.mode].visitedCells.clear();
}

// A kept board knows what he owes to the things that he wears; a new hero puts them on.
void DiceBoard::OpenBag() {
    if (start != BoardStart::NewRun) return bag.LoadFromText(InPlay.hero.bagText);
    bag.LoadFromText(BagAtStart());
    WearFromStart(InPlay, bag);
}

void DiceBoard::Start() {
    Board::Start();
    if (IsFresh())
        MonsterList::PromoteRandom(InPlay);
    else
        MonsterList::Restore(InPlay);
    for (const MonsterEntry& monster : InPlay.monsters) {
        if (monster.health != -1) figures.Unmask(monster.cell);
        figures.Refresh(monster);
    }
    for (const std::string& lit : Progress.boards[rules.mode].visitedCells) {
        const Piece cell = ReadPiece("item_" + lit);
        ShowLit({cell.kind, cell.number});
    }
    ailments.ShowLasting();
    dicePanel.Start();
    diceFight.Start();
    begun = true;
    // That he has not chosen yet.
    After(1, [] {
        if (!InPlay.fight.on) StatusPanel::Instance->levelUp.Offer();
    });
    if (IsFresh() && InPlay.level.style != 0) StatusPanel::Instance->ShowNotice("hud/alarm-notice");
}

void DiceBoard::ResolveFight(GridPoint cell) {
    if (!InPlay.fight.on) {
        figures.Settle();
        figures.Engage(cell);
    }
    diceFight.ResolveFight(cell);
}

bool DiceBoard::Store(BoardStart state) {
    MonsterList::Store(InPlay);
    return Board::Store(state);
}

void DiceBoard::LeaveForInterlude() {
    if (FightActive() || !exit.Keep()) {
        AudioKit::Play("refuse");
        return;
    }
    AudioKit::Play("open");
    ToOpen.scene = rules.scene;
    ToOpen.start = BoardStart::AsLeft;
    exit.GoTo("Loadout");
}

// After each step of the hero, as long as he is free to go.
void DiceBoard::MonstersAct() {
    engager = -1;
    if (FightActive()) return;
    figures.Show(MonsterStates::Advance(InPlay), steps++);
    engager = MonsterStates::FindEngager(InPlay);
}

// In a fight, too, an action may wait for a place.
bool DiceBoard::AimsAtCells() const {
    return Board::AimsAtCells() || Actions::NeedsTarget(InPlay, Actions::Armed(InPlay));
}

void DiceBoard::ActOnTap(GridPoint cell) {
    if (!actions.ActAt(cell)) Act(cell);
}

void DiceBoard::Act(GridPoint cell) {
    if (InPlay.fight.on) return ResolveFight(InPlay.foe.cell);
    figures.Settle();
    steps = regained = 0;
    engager = -1;
    if (cell == InPlay.hero.cell) return Wait();
    const std::optional<Deed> deed = FindDeed(cell);
    if (!deed) return;
    switch (*deed) {
    case Deed::Walk:
        GoAlong(path.stepCount);
        Arrive();
        break;
    case Deed::Fight: ActOnMonster(cell); break;
    case Deed::UseThing: ActOnItem(cell); break;
    case Deed::WalkIntoFire: WalkIntoFire(); break;
    case Deed::BreakWall: BreakIn(cell); break;
    default: skills.UseOn(cell, *deed);
    }
    if (regained > 0) ailments.ShowRegained(regained);
}

// An action that waits for a place on the ground goes on waiting: keys point at neighbours only.
void DiceBoard::ActOnNeighbour(GridPoint cell) {
    if (Actions::AimsAtGround(Actions::Armed(InPlay)) || !actions.ActAt(cell)) Act(cell);
}

bool DiceBoard::Step(GridPoint cell) {
    // A monster has come onto his way.
    if (PieceAt(cell).IsMonster()) {
        engager = InPlay.FindMonster(cell);
        return false;
    }
    BeginTurn();
    mover.StepTo(cell);
    ailments.TickAtCell(cell, 1);
    stats.ShowPendingDamage();
    return engager == -1;
}

void DiceBoard::BeginTurn() {
    ailments.TickPoison(1);
    regained += Regenerate(InPlay);
}

bool DiceBoard::GoAlong(int last) {
    const List<GridPoint> way = path.cells;
    for (int i = 1; i <= last; ++i) {
        if (!Step(way[i])) return false;
    }
    return true;
}

void DiceBoard::Arrive() {
    if (engager != -1 && !mover.afterMove) mover.afterMove = [this] { FightWhoAttacks(); };
    if (steps == 0)
        mover.FinishMove();
    else
        mover.Walk(); // a single step is on its way already
}

void DiceBoard::FightWhoAttacks() {
    const GridPoint cell = InPlay.monsters[std::exchange(engager, -1)].cell;
    AudioKit::Play("monster-step");
    BoardLook.pointedAt = cell;
    fight.origin = InPlay.hero.cell;
    fight.monsterApproaches = false;
    ResolveFight(cell);
}

// A turn on his own cell.
void DiceBoard::Wait() {
    AudioKit::Play("rustle");
    BeginTurn();
    ailments.TickAtCell(InPlay.hero.cell, 1);
    stats.ShowPendingDamage();
    MonstersAct();
    if (engager != -1)
        mover.afterMove = [this] { FightWhoAttacks(); };
    else
        items.UseHere();
    mover.FinishMove();
}

void DiceBoard::WalkIntoFire() {
    const GridPoint fire = path.cells[path.stepCount];
    if (GoAlong(path.stepCount - 1)) {
        mover.onArrival = [this] { ailments.CatchFire(); };
        BeginTurn();
        mover.StepTo(fire);
        stats.ShowPendingDamage();
    }
    Arrive();
}

// Up to the place from which the two can reach each other. The monster may move meanwhile.
void DiceBoard::ActOnMonster(GridPoint cell) {
    const int entry = InPlay.FindMonster(cell);
    if (entry == -1) return;
    if (InPlay.monsters[entry].kind == MonsterKinds::InWalls && InPlay.cells.solid[cell])
        mover.OpenWall(cell);
    for (int left = path.stepCount; left > 0 && BoardLook.stopSteps > 0; --left) {
        if (!Step(path.cells[1])) return Arrive();
        BoardLook.pointedAt = InPlay.monsters[entry].cell;
        if (!path.Search()) return Arrive();
    }
    mover.afterMove = [this, entry] {
        BoardLook.pointedAt = InPlay.monsters[entry].cell;
        if (!path.Search()) return;
        fight.origin = InPlay.hero.cell;
        fight.monsterApproaches = true;
        ResolveFight(BoardLook.pointedAt);
    };
    Arrive();
}

void DiceBoard::ActOnItem(GridPoint cell) {
    const int before = path.stepCount - 1;
    const bool enters = LetsIn(InPlay, cell);
    if (GoAlong(before)) {
        items.Enter(cell);
        if (enters) Step(cell);
    }
    Arrive();
}

void DiceBoard::BreakIn(GridPoint cell) {
    if (!GoAlong(path.stepCount - 1)) return Arrive();
    BeginTurn();
    ailments.TickAtCell(InPlay.hero.cell, 1);
    mover.BreakInto(cell);
    stats.ShowPendingDamage();
    if (engager != -1) mover.afterMove = [this] { FightWhoAttacks(); };
}

void DiceBoard::Befall(int event) {
    actions.Befall(event);
}

// A victory that ends the board leaves the choice for the next one.
void DiceBoard::AfterFight() {
    if (!IsWon()) StatusPanel::Instance->levelUp.Offer();
}

bool DiceBoard::TakesActions() {
    mover.Settle();
    if (InPlay.hero.health > 0 && turnReady && !Panels::AnyOpen() && !IsWon()) return true;
    AudioKit::Play("refuse");
    return false;
}

void DiceBoard::StrikeFoe(int damage) {
    AudioKit::Play("action-hit");
    fight.ShowDamage(damage, HitFoe(InPlay, damage));
}

void DiceBoard::BreakAway() {
    if (!InPlay.fight.on) return;
    diceFight.Leave();
    // His steps and the monster's were those of the fight.
    StatusPanel::Instance->hero.Refresh();
    StatusPanel::Instance->inspector.Inspect(InPlay.foe.cell);
    if (const MonsterEntry* monster = InPlay.MonsterAt(InPlay.foe.cell)) figures.Refresh(*monster);
    figures.Settle();
}

void DiceBoard::StepInLine(GridPoint direction, int count) {
    InputLocks::PathLocked.Hold(LockHolder::Teleport);
    mover.longPath = true;
    for (int i = 0; i < count; ++i) mover.StepTo(InPlay.hero.cell + direction);
    InputLocks::PathLocked.Release(LockHolder::Teleport);
}

void DiceBoard::ShowLit(GridPoint cell) {
    constexpr Color seeThrough = {1, 1, 1, 0.35f};
    for (int column = -2; column <= 2; ++column) {
        for (int row = -2; row <= 2; ++row) {
            const GridPoint lit = cell + GridPoint{column, row};
            if (std::abs(column) + std::abs(row) > 2 || !CellGrid<bool>::Has(lit) || !coverObjects[lit])
                continue;
            for (const Ref<KitSprite>& cover : coverObjects[lit]->GetComponentsInChildren<KitSprite>()) {
                cover->SetColor(seeThrough);
            }
        }
    }
}

// Below the boss where the level tells who is one: his fall would end the board.
int DiceBoard::LevelOfHunter() const {
    if (!rules.summonWithinWorld) return std::min(InPlay.hero.level + 1, 100);
    return Clamp(InPlay.hero.level + 1 - 20 * (InPlay.world - 1), 1, std::max(InPlay.level.bossLevel - 1, 1));
}
