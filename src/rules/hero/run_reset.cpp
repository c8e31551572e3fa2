#include "rules/hero/run_reset.h"

#include "data/state/game.h"
#include "data/state/level_data.h"
#include "data/tables/rule_set.h"
#include "rules/actions/actions.h"
#include "rules/hero/growth.h"

// Only who he is, his bag and his dice go from run to run.
void ResetHeroForRun(Game& game) {
    Hero fresh;
    fresh.cell = game.hero.cell;
    fresh.heroClass = game.hero.heroClass;
    fresh.className = game.hero.className;
    fresh.figure = game.hero.figure;
    fresh.name = game.hero.name;
    fresh.bagText = game.hero.bagText;
    fresh.bagFull = game.hero.bagFull;
    fresh.diceSetRow = game.hero.diceSetRow;
    fresh.dice = game.hero.dice;
    game.hero = fresh;
    game.run.skillsUsed = Run().skillsUsed;
    game.fight = {};
    game.foe = {};
    // The fourth class has an easy prey, the fifth poisons with every blow.
    game.hero.kindOneAdvantage = game.hero.heroClass == 3;
    game.hero.poisonAttackOn = game.hero.heroClass == 4;
    game.hero.level = game.Rules().runHasWorlds ? 1 : 20 * (game.world - 1) + 1;
    game.hero.experienceNeeded = ExperienceFor(game, game.hero.level);
    game.ResetHeroReach();
    game.hero.charges = List<int>(3, Actions::ChargesAtStart(game));
}
