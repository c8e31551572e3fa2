#include "data/amounts.h"

#include "data/level_data.h"
#include "engine/maths.h"

#include <algorithm>

// The second class knows how to strike.
int BreakLoss() {
    const int cost = LevelData.BreakCost[GameState.CurrentWorld - 1];
    if (GameState.HeroClass != 1) return cost;
    return GameState.BreakCostHalved ? cost / 2 : cost - CeilToInt(0.3f * static_cast<float>(cost));
}

int BurnLoss(bool firstHit) {
    const int damage = LevelData.BurnDamage[GameState.CurrentWorld - 1][firstHit ? 0 : 1];
    return GameState.BurnDamageHalved ? damage / 2 : damage;
}

int StrikeDamage(const RuleSet& rules) {
    constexpr int skillsToLearn = 3;
    const int grown = rules.StrikeGrowsWithAbilities ? std::max(GameState.AbilityTier - skillsToLearn, 0) : 0;
    const int row = std::min(GameState.CurrentWorld + grown, LevelData.StrikeDamage.Count()) - 1;
    const int damage = LevelData.StrikeDamage[row];
    return GameState.OneShotStrengthened ? damage + PercentUp(static_cast<float>(damage), 20) : damage;
}

int StepsOfWeakening() {
    return GameState.HeroResistsWeakening ? 1 : 2;
}
