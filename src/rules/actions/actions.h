// Where the hero's actions come from: one at a time is in a slot, three abilities of his class charge with
// every victory, and the three things that he wears may have one each. An action that needs a
// target or a fight is armed first; only when it has acted it is used up.
#pragma once

#include "data/state/game.h"

#include "data/tables/hero_actions.h"
#include "data/tables/rule_set.h"

namespace Actions {

// Where an action comes from. game.hero.armedPlace is the one that waits.
enum Place { Nowhere, Slot, FirstAbility, LastAbility = 4, FirstWorn, LastWorn = 7 };

int At(const Game& game, int place); // the action that is to be had there, or None
int AbilityOf(int heroClass, int place);
bool IsCharged(const Game& game, int place); // and ready
int Armed(const Game& game);                 // the one that waits for its target or for a fight

// Some are refused in a fight, while the last use still holds, and while anything else is armed.
bool IsUsable(const Game& game, int action);
bool NeedsTarget(const Game& game, int action); // a tap on a monster or a cell
bool AimsAtGround(int action);                  // of these, on any cell
bool NeedsFight(const Game& game, int action);
bool IsStrike(int action); // that opens a fight, or comes in its middle

// Wards, a longer reach and the like: he has them from now on. False: the action does something else.
bool MakeReady(Game& game, int action);
int DamageInFight(const Game& game, int action); // of strikes that come after the fight's opening

void Give(Game& game, int action);         // into the slot; what was there is gone
void Spend(Game& game, int place);         // it has acted
void ChargeByVictory(Game& game);          // abilities and worn things
int ChargeOf(const Game& game, int place); // in percent
int ChargesAtStart(const Game& game);      // of abilities

} // namespace Actions
