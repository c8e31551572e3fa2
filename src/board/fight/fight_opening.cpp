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
    const int kind = GameState.MonsterKind;
    if (kind == cursing && GameState.FocusOnKind5) return 2;
    const bool focused =
        (kind == venomous && GameState.FocusOnKind4) || (kind == easyPrey && GameState.FocusOnKind1);
    return focused ? 1 : 0;
}

// From the monster's middle. Two kinds of bosses are larger than the rest.
Vector3 PlaceOfBar() {
    if (GameState.MonsterLocalLevel < GameState.BossLevel) return {-31, -29, 0};
    const bool large = GameState.MonsterKind == 8 || GameState.MonsterKind == 9;
    return large ? Vector3{-54, -54, 0} : Vector3{-31, -34, 0};
}

} // namespace

bool FightOpening::InReach(int column, int row) const {
    const int columns = std::abs(column - originColumn), rows = std::abs(row - originRow);
    const int distance = columns + rows;
    return (columns == 0 || rows == 0) && distance > 0 &&
           distance <= LevelData.HeroReach[GameState.HeroClass] + 1;
}

void FightOpening::Keep(int column, int row) {
    keptCells.Add({column, row, LevelData.CellText[column][row]});
}

void FightOpening::Open(int column, int row) {
    monsterObject = board.cellObjects[column][row];
    const List<Ref<KitSprite>> sprites = monsterObject->GetComponentsInChildren<KitSprite>();
    GameState.MonsterColumn = column;
    GameState.MonsterRow = row;
    StatusPanel::Instance->monster.Engage(column, row);

    home = {column, row};
    newFight = false;
    firstExchange = true;
    board.inFight = true;
    InputLocks::PathLocked.Hold(LockHolder::Fight);

    keptCells.clear();
    Keep(GameState.HeroColumn, GameState.HeroRow);
    if (monsterApproaches) {
        for (int i = board.path.reachColumns.Count() - 1; i >= 0; --i) {
            Keep(board.path.reachColumns[i], board.path.reachRows[i]);
        }
    }

    const bool immune = GameState.MonsterKind == venomous || GameState.MonsterKind == cursing;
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
    List<int>&columns = board.path.reachColumns, &rows = board.path.reachRows;
    if (!monsterApproaches || columns.empty()) return false;
    const int column = columns[0], row = rows[0];
    const std::string monster = LevelData.CellText[GameState.MonsterColumn][GameState.MonsterRow];
    board.WriteCell(GameState.MonsterColumn, GameState.MonsterRow, CellKinds::Free);
    board.path.grid.Free({GameState.MonsterColumn, GameState.MonsterRow});
    LevelData.CellText[column][row] = monster;
    GameState.MonsterColumn = column;
    GameState.MonsterRow = row;
    monsterObject->transform.SetPosition(
        {64.0f * static_cast<float>(column), 64.0f * static_cast<float>(row), CellDepth(column, row)});
    columns.RemoveAt(0);
    rows.RemoveAt(0);
    return true;
}

void FightOpening::ShowHealth() {
    if (!healthBar) return;
    // Who drains others may have more than at the beginning.
    const float share =
        Clamp01(static_cast<float>(GameState.MonsterHealth) / static_cast<float>(GameState.MonsterHealthMax));
    healthBar->GetComponent<KitSprite>()->SetScale({100, 100 * share, 100});
}

void FightOpening::BreakOff() {
    const std::string monster = LevelData.CellText[GameState.MonsterColumn][GameState.MonsterRow];
    Close();
    LevelData.CellText[home.x][home.y] = monster;
}

void FightOpening::Close() {
    newFight = true;
    firstExchange = monsterApproaches = false;
    board.inFight = false;
    InputLocks::PathLocked.Release(LockHolder::Fight);
    board.stats.ChangeAttack(-FocusSteps());
    Destroy(healthBar);
    for (const KeptCell& cell : keptCells) LevelData.CellText[cell.column][cell.row] = cell.text;
    keptCells.clear();
    board.look.RefreshMark();
    board.look.RefreshTint();
    board.ailments.ShowFire();
}
