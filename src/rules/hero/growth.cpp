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
    if (InPlay.hero.experience < InPlay.hero.experienceNeeded) return false;
    ++InPlay.hero.level;
    InPlay.hero.experience -= InPlay.hero.experienceNeeded;
    InPlay.hero.experienceNeeded = ExperienceFor(rules, InPlay.hero.level);
    InPlay.ApplyLevelStats();
    RecomputeHero(rules);
    return true;
}

// He grows, not the things that he wears. He is well again, and so has all that they give.
void GrowMostIn(const RuleSet& rules, Bag& bag, Growth choice) {
    InPlay.hero.extraHealthGrowth = choice == Growth::Health;
    InPlay.hero.extraEnergyGrowth = choice == Growth::Energy;
    InPlay.hero.extraAttackGrowth = choice == Growth::Attack;
    InPlay.hero.extraDefenceGrowth = choice == Growth::Defence;
    ChangeWorn(rules, bag, [&] {
        if (RaiseLevel(rules)) Replenish(bag);
    });
}
