#include "rules/hero/growth.h"

#include "data/state/game.h"
#include "data/state/level_data.h"
#include "data/tables/rule_set.h"
#include "rules/bag/worn_effects.h"
#include "rules/hero/hero_strength.h"

int ExperienceFor(const Game& game, int level) {
    if (game.Rules().quickFirstLevels && level <= 2) return level == 1 ? 15 : 45;
    return 30 * level;
}

bool RaiseLevel(Game& game) {
    if (game.hero.experience < game.hero.experienceNeeded) return false;
    ++game.hero.level;
    game.hero.experience -= game.hero.experienceNeeded;
    game.hero.experienceNeeded = ExperienceFor(game, game.hero.level);
    game.ApplyLevelStats();
    RecomputeHero(game);
    return true;
}

// He grows, not the things that he wears. He is well again, and so has all that they give.
void GrowMostIn(Game& game, Bag& bag, Growth choice) {
    game.hero.extraHealthGrowth = choice == Growth::Health;
    game.hero.extraEnergyGrowth = choice == Growth::Energy;
    game.hero.extraAttackGrowth = choice == Growth::Attack;
    game.hero.extraDefenceGrowth = choice == Growth::Defence;
    ChangeWorn(game, bag, [&] {
        if (RaiseLevel(game)) Replenish(bag);
    });
}
