// How strong a monster is: on its cell, and with the dice of a fight.
#pragma once

#include "data/state/foe.h"
#include "data/state/game.h"

#include <optional>

struct MonsterStrength {
    int health, attack, defence;
};
// By its level: within the world where the tables count, absolute where the formula does.
MonsterStrength StrengthOfMonster(const Game& game, int kind, int level, int grade);
MonsterStrength StrengthOf(const Game& game, const MonsterNature& monster);

// The monster on a cell as a fighter. Nothing when there is none.
std::optional<Foe> MeasureFoe(const Game& game, GridPoint cell);

// Attack and defence in force, with the steps of the dice.
void RecomputeFoe(const Game& game, Foe& foe);

// In the hard course the kind of the boss is stronger, too.
bool IsOfBossKind(const Game& game, const Foe& foe);
int HealthDrainedBy(const Game& game, const Foe& foe); // by one of the draining kind, with each blow
int PoisonOf(const Game& game, const Foe& foe);        // strength of what the venomous kind leaves
