#include "rules/hero/danger.h"

#include "data/state/cell.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "engine/base/maths.h"
#include "rules/hero/ailments.h"

#include <algorithm>

// The second class knows how to strike.
int BreakLoss() {
    const int cost = LevelData.BreakCost[GameState.CurrentWorld - 1];
    if (GameState.HeroClass != 1) return cost;
    return GameState.BreakCostHalved ? cost / 2 : cost - PercentUp(static_cast<float>(cost), 30);
}

int EntryLoss(GridPoint cell) {
    const CellRecord there = ParseCell(cell);
    const int item = there.Kind == CellKinds::Item ? there.Value[1] : -1, world = GameState.CurrentWorld - 1;
    if (LevelData.CellTerrain[cell] == Terrains::BurningGround)
        return GameState.OneShotArmed ? 0 : BurnLoss(true);
    if (item == ItemKinds::FireSource) return BurnLoss(true) + BurnLoss(false);
    if (GameState.BreakAbilityArmed) return 0;
    if (item == ItemKinds::Spikes) return LevelData.SpikeDamage[world];
    if (item == ItemKinds::Poison) {
        const bool hasWorse = LevelData.PoisonStrengthTable[3 * world] <= GameState.PoisonStrength;
        return hasWorse ? 0 : LevelData.PoisonTrapDamage[world];
    }
    return LevelData.CellSolid[cell] && there.Kind != CellKinds::Monster ? BreakLoss() : 0;
}

bool IsHisEnd(GridPoint cell) {
    return GameState.Health <= static_cast<float>(EntryLoss(cell));
}
