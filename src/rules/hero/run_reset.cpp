#include "rules/hero/run_reset.h"

#include "data/state/game_state.h"
#include "data/state/level_data.h"
#include "rules/actions/actions.h"
#include "rules/hero/growth.h"

// Only who he is, his bag and his dice go from run to run.
void ResetHeroForRun(const RuleSet& rules) {
    Hero fresh;
    fresh.cell = InPlay.hero.cell;
    fresh.heroClass = InPlay.hero.heroClass;
    fresh.className = InPlay.hero.className;
    fresh.figure = InPlay.hero.figure;
    fresh.name = InPlay.hero.name;
    fresh.bagText = InPlay.hero.bagText;
    fresh.bagFull = InPlay.hero.bagFull;
    fresh.diceSetRow = InPlay.hero.diceSetRow;
    fresh.dice = InPlay.hero.dice;
    InPlay.hero = fresh;
    InPlay.run.skillsUsed = Run().skillsUsed;
    InPlay.fight = {};
    InPlay.foe = {};
    // The fourth class has an easy prey, the fifth poisons with every blow.
    InPlay.hero.kindOneAdvantage = InPlay.hero.heroClass == 3;
    InPlay.hero.poisonAttackOn = InPlay.hero.heroClass == 4;
    InPlay.hero.level = rules.RunHasWorlds ? 1 : 20 * (InPlay.world - 1) + 1;
    InPlay.hero.experienceNeeded = ExperienceFor(rules, InPlay.hero.level);
    InPlay.ResetHeroReach();
    InPlay.hero.charges = List<int>(3, Actions::ChargesAtStart(rules));
}
