#include "rules/hero/growth.h"

#include "data/state/game_state.h"
#include "data/state/level_data.h"
#include "rules/bag/worn_effects.h"
#include "rules/hero/hero_strength.h"

int ExperienceFor(const RuleSet& rules, int level) {
    if (rules.QuickFirstLevels && level <= 2) return level == 1 ? 15 : 45;
    return 30 * level;
}

bool RaiseLevel(const RuleSet& rules) {
    if (GameState.Experience < GameState.ExperienceNeeded) return false;
    ++GameState.HeroLevel;
    GameState.Experience -= GameState.ExperienceNeeded;
    GameState.ExperienceNeeded = ExperienceFor(rules, GameState.HeroLevel);
    LevelData.ApplyLevelStats();
    RecomputeHero(rules);
    return true;
}

// He grows, not the things that he wears. He is well again, and so has all that they give.
void GrowMostIn(const RuleSet& rules, Bag& bag, Growth choice) {
    GameState.ExtraHealthGrowth = choice == Growth::Health;
    GameState.ExtraEnergyGrowth = choice == Growth::Energy;
    GameState.ExtraAttackGrowth = choice == Growth::Attack;
    GameState.ExtraDefenceGrowth = choice == Growth::Defence;
    ChangeWorn(rules, bag, [&] {
        if (RaiseLevel(rules)) Replenish(bag);
    });
}
