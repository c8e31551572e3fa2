// Where the hero's actions come from: one at a time is in a slot, three abilities of his class charge with
// every victory, and the three things that he wears may have one each. An action that needs a
// target or a fight is armed first; only when it has acted it is used up.
#pragma once

#include "data/tables/hero_actions.h"
#include "data/tables/rule_set.h"

namespace Actions {

// Where an action comes from. InPlay.hero.armedPlace is the one that waits.
enum Place { Nowhere, Slot, FirstAbility, LastAbility = 4, FirstWorn, LastWorn = 7 };

int At(int place); // the action that is to be had there, or None
int AbilityOf(int heroClass, int place);
bool IsCharged(int place); // and ready
int Armed();               // the one that waits for its target or for a fight

// Some are refused in a fight, while the last use still holds, and while anything else is armed.
bool IsUsable(int action);
bool NeedsTarget(int action);  // a tap on a monster or a cell
bool AimsAtGround(int action); // of these, on any cell
bool NeedsFight(int action);

// Wards, a longer reach and the like: he has them from now on. False: the action does something else.
bool MakeReady(int action);
int DamageInFight(int action); // of strikes that come after the fight's opening

void Give(int action);                    // into the slot; what was there is gone
void Spend(int place);                    // it has acted
void ChargeByVictory();                   // abilities and worn things
int ChargeOf(int place);                  // in percent
int ChargesAtStart(const RuleSet& rules); // of abilities

} // namespace Actions
