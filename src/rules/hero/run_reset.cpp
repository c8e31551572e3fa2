#include "rules/hero/run_reset.h"

#include "data/state/game.h"
#include "data/tables/rule_set.h"
#include "rules/actions/actions.h"
#include "rules/hero/growth.h"

// Only the hero's class, figure, name and dice are kept.
void ResetHeroForRun(Game& game) {
    Hero fresh;
    fresh.cell = game.hero.cell;
    fresh.heroClass = game.hero.heroClass;
    fresh.figure = game.hero.figure;
    fresh.name = game.hero.name;
    fresh.diceSetRow = game.hero.diceSetRow;
    fresh.dice = game.hero.dice;
    game.hero = fresh;
    game.run.skillsUsed = Run().skillsUsed;
    game.fight = {};
    game.foe = {};
    game.hero.level = game.Rules().runHasWorlds ? 1 : LevelsBefore(game.world) + 1;
    game.hero.charges = List<int>(3, Actions::ChargesAtStart(game));
}
