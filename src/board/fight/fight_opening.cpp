#include "board/fight/fight_opening.h"

#include "board/board.h"
#include "data/state/cell.h"
#include "data/state/cell_depth.h"
#include "data/state/game_state.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"
#include "ui/input_locks.h"

namespace {

constexpr int easyPrey = 1, venomous = 4, cursing = 5; // monster kinds
constexpr int strengthMark = 4;                        // among the sprites of a monster
constexpr Color red = {0.85f, 0.07f, 0.07f, 1}, poisoned = {0.3f, 1, 0.3f, 1};

// What the hero has learned about this kind; it counts as long as the fight.
int FocusSteps() {
    const int kind = GameState.Foe.Kind;
    if (kind == cursing && GameState.FocusOnKind5) return 2;
    const bool focused =
        (kind == venomous && GameState.FocusOnKind4) || (kind == easyPrey && GameState.FocusOnKind1);
    return focused ? 1 : 0;
}

// From the monster's middle. Two kinds of bosses are larger than the rest.
Vector3 PlaceOfBar() {
    if (GameState.Foe.LocalLevel < GameState.BossLevel) return {-31, -29, 0};
    const bool large = GameState.Foe.Kind == 8 || GameState.Foe.Kind == 9;
    return large ? Vector3{-54, -54, 0} : Vector3{-31, -34, 0};
}

} // namespace

bool FightOpening::InReach(GridPoint cell) const {
    const int columns = std::abs(cell.x - origin.x), rows = std::abs(cell.y - origin.y);
    const int distance = columns + rows;
    return (columns == 0 || rows == 0) && distance > 0 &&
           distance <= LevelData.HeroReach[GameState.HeroClass] + 1;
}

void FightOpening::Keep(GridPoint cell) {
    keptCells.Add({cell, LevelData.CellText[cell]});
}

void FightOpening::Open(GridPoint cell) {
    monsterObject = board.cellObjects[cell];
    const List<Ref<KitSprite>> sprites = monsterObject->GetComponentsInChildren<KitSprite>();
    GameState.Foe.Cell = cell;
    StatusPanel::Instance->monster.Engage(cell);

    home = cell;
    newFight = false;
    firstExchange = true;
    board.inFight = true;
    InputLocks::PathLocked.Hold(LockHolder::Fight);

    keptCells.clear();
    Keep(GameState.HeroCell);
    if (monsterApproaches) {
        for (int i = board.path.reach.Count() - 1; i >= 0; --i) Keep(board.path.reach[i]);
    }

    const bool immune = GameState.Foe.Kind == venomous || GameState.Foe.Kind == cursing;
    if (GameState.PoisonAttackOn && !immune) sprites[0]->SetColor(poisoned);
    sprites[strengthMark]->SetColor(red);
    healthBar = Instantiate(LevelData.MonsterPrefabs[0]);
    healthBar->transform.SetParent(monsterObject);
    Vector3 place = monsterObject->transform.Position() + PlaceOfBar();
    place.z = -4;
    healthBar->transform.SetPosition(place);

    board.stats.ChangeAttack(FocusSteps());
    board.look.RefreshMark();
    board.look.RefreshPortrait();
    board.ailments.ShowFire();
    StatusPanel::Instance->hero.Refresh();
}

bool FightOpening::Approach() {
    List<GridPoint>& reach = board.path.reach;
    if (!monsterApproaches || reach.empty()) return false;
    const GridPoint next = reach[0];
    board.cells.MoveMonster(GameState.Foe.Cell, next);
    GameState.Foe.Cell = next;
    monsterObject->transform.SetPosition(
        {64.0f * static_cast<float>(next.x), 64.0f * static_cast<float>(next.y), CellDepth(next)});
    reach.RemoveAt(0);
    return true;
}

void FightOpening::ShowHealth() {
    if (!healthBar) return;
    // Who drains others may have more than at the beginning.
    const float share =
        Clamp01(static_cast<float>(GameState.Foe.Health) / static_cast<float>(GameState.Foe.HealthMax));
    healthBar->GetComponent<KitSprite>()->SetScale({100, 100 * share, 100});
}

void FightOpening::BreakOff() {
    const std::string monster = LevelData.CellText[GameState.Foe.Cell];
    Close();
    board.cells.PutText(home, monster);
}

void FightOpening::Close() {
    newFight = true;
    firstExchange = monsterApproaches = false;
    board.inFight = false;
    InputLocks::PathLocked.Release(LockHolder::Fight);
    board.stats.ChangeAttack(-FocusSteps());
    Destroy(healthBar);
    for (const KeptCell& cell : keptCells) board.cells.PutText(cell.place, cell.text);
    keptCells.clear();
    board.look.RefreshMark();
    board.look.RefreshTint();
    board.ailments.ShowFire();
}
