// The hero's actions: one in a slot, three abilities of his class that charge with every victory, and up to
// three from worn items. An action that needs a target or a fight is armed first; it is used up only when it
// has acted.
#pragma once

#include "data/state/game.h"

#include "data/tables/hero_actions.h"
#include "data/tables/rule_set.h"

namespace Actions {

// Where an action comes from. game.hero.armedPlace is the place of the armed one.
enum Place { Nowhere, Slot, FirstAbility, LastAbility = 4, FirstWorn, LastWorn = 7 };

int At(const Game& game, int place); // the action at this place, or None
int AbilityOf(int heroClass, int place);
int Armed(const Game& game); // the armed action, or None

// The reason why a press on this place would be refused now, as a sentence. Null: it has an effect.
const char* WhyNot(const Game& game, int place);
bool TakesBack(const Game& game, int place);    // true: the next press disarms the action
bool NeedsTarget(const Game& game, int action); // it waits for a tap on a monster or a cell
bool AimsAtGround(int action);                  // any cell will do as a target
bool NeedsFight(const Game& game, int action);

// For wards, a longer reach and the like, which wait on the hero until they are needed. False: the action
// works differently.
bool MakeReady(Game& game, int action);
int DamageInFight(const Game& game, int action); // of a strike used after the opening

void Give(Game& game, int action);         // into the slot; replaces the action there
void Spend(Game& game, int place);         // call it when the action has acted
void ChargeByVictory(Game& game);          // charges abilities and actions of worn items
int ChargeOf(const Game& game, int place); // in percent
bool Rests(const Game& game, int place);   // true: the action at this place is not charged yet
int ChargesAtStart(const Game& game);      // of abilities

} // namespace Actions
