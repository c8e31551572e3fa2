#include "board/fight/fight_opening.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/state/cell_depth.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"
#include "rules/fight/fight.h"
#include "ui/input_locks.h"

namespace {

using namespace MonsterKinds;
constexpr int strengthMark = 4; // among the sprites of a monster
constexpr Color red = {0.85f, 0.07f, 0.07f, 1}, poisoned = {0.3f, 1, 0.3f, 1};

// From the monster's middle. Two kinds of bosses are larger than the rest.
Vector3 PlaceOfBar() {
    if (!GameState.Foe.IsBoss) return {-31, -29, 0};
    const bool large = GameState.Foe.Kind == Burning || GameState.Foe.Kind == Dreadful;
    return large ? Vector3{-54, -54, 0} : Vector3{-31, -34, 0};
}

} // namespace

bool FightOpening::InReach(GridPoint cell) const {
    return ::InReach(origin, cell);
}

bool FightOpening::Open(GridPoint cell) {
    const bool approaches = std::exchange(monsterApproaches, false);
    if (!BeginFight(board.cells, cell, approaches ? board.path.reach : List<GridPoint>())) return false;
    StatusPanel::Instance->monster.Show(GameState.Foe);
    InputLocks::PathLocked.Hold(LockHolder::Fight);

    const MonsterEntry* entry = board.cells.MonsterAt(cell);
    monsterObject = entry ? entry->Body : board.cellObjects[cell];
    const List<Ref<KitSprite>> sprites = monsterObject->GetComponentsInChildren<KitSprite>();
    const bool immune = GameState.Foe.Kind == Venomous || GameState.Foe.Kind == Cursing;
    if (GameState.PoisonAttackOn && !immune) sprites[0]->SetColor(poisoned);
    sprites[strengthMark]->SetColor(red);
    // Monsters that move keep their bars.
    healthBar = entry ? entry->HealthBar : Instantiate(LevelData.MonsterPrefabs[0]);
    healthBar->SetActive(true);
    healthBar->transform.SetParent(monsterObject);
    Vector3 place = monsterObject->transform.Position() + PlaceOfBar();
    place.z = -4;
    healthBar->transform.SetPosition(place);

    ShowHealth();

    board.look.RefreshTint();
    board.ailments.ShowFire();
    StatusPanel::Instance->hero.Refresh();
    return true;
}

void FightOpening::ShowMonsterMoved() {
    const GridPoint cell = GameState.Foe.Cell;
    monsterObject->transform.SetPosition(
        {64.0f * static_cast<float>(cell.x), 64.0f * static_cast<float>(cell.y), CellDepth(cell)});
}

void FightOpening::ShowEffects(const BlowEffects& effects) {
    if (effects.weakens) board.stats.ShowWeakened();
    if (effects.burns) board.ailments.ShowCaughtFire();
    if (effects.poisons) board.ailments.ShowPoisoned();
}

void FightOpening::ShowDamage(int damage, const std::optional<Victory>& victory) {
    if (victory) board.defeat.Show(*victory);
    StatusPanel::Instance->popups.ShowMonsterDamage(damage);
    board.numbers.ShowMonsterDamage(damage);
    ShowHealth();
}

void FightOpening::ShowHealth() {
    if (!healthBar) return;
    // Who drains others may have more than at the beginning.
    const float share =
        Clamp01(static_cast<float>(GameState.Foe.Health) / static_cast<float>(GameState.Foe.HealthMax));
    healthBar->GetComponent<KitSprite>()->SetScale({100, 100 * share, 100});
}

void FightOpening::Close() {
    EndFight(board.cells);
    ShowEnd();
}

void FightOpening::BreakOff() {
    BreakOffFight(board.cells);
    ShowEnd();
}

void FightOpening::ShowEnd() {
    InputLocks::PathLocked.Release(LockHolder::Fight);
    if (!board.rules.MonstersMove) Destroy(healthBar);
    healthBar = nullptr;
    board.look.RefreshTint();
    board.ailments.ShowFire();
}
