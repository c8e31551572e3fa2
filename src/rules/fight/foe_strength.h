// Computes how strong a monster is, on the board and with the dice of a fight.
#pragma once

#include "data/state/foe.h"
#include "data/state/game.h"

#include <optional>

struct MonsterStrength {
    int health, attack, defence;
};
// level: within the world, or counted over all worlds if Rules().monsterFormula is set.
MonsterStrength StrengthOfMonster(const Game& game, int kind, int level, int grade);
MonsterStrength StrengthOf(const Game& game, const MonsterNature& monster);

// The monster on a cell, measured for a fight. Nothing: no monster is there.
std::optional<Foe> MeasureFoe(const Game& game, GridPoint cell);

// Updates attack and defence with the bonus steps of the dice.
void RecomputeFoe(const Game& game, Foe& foe);

// True on the hard course for monsters of the same kind as the boss: they are stronger, too.
bool IsOfBossKind(const Game& game, const Foe& foe);
int HealthDrainedBy(const Game& game, const Foe& foe); // by each blow of a draining monster
int PoisonOf(const Game& game, const Foe& foe);        // strength of a venomous monster's poison
