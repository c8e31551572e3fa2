// The four dice of an exchange: which faces they show, and what these do.
#pragma once

#include "data/state/game.h"
#include "data/tables/board_tables.h"

// Sides 1 to 6 on which the dice came to lie: the hero's two, then the monster's.
using ThrownSides = Array<int, 4>;
ThrownSides DrawSides(Game& game);

// The monster has none as long as it has not come near enough to strike.
struct ThrownFaces {
    DieFace heroFirst, heroSecond, monsterFirst, monsterSecond;
};
ThrownFaces FacesOf(const ThrownSides& sides, const DiceSet& hero, const DiceSet& monster);

struct FaceEffects {
    int dealtPercent = 0, takenPercent = 0; // more or less that the hero's and the monster's blow do
    FightSteps steps;
    bool heroHasLastWord = false; // a monster that falls does not strike back
    bool heroHeals = false, monsterHeals = false;
    bool givesEnergy = false;
    int coins = 0, skillPoints = 0;
    int action = 0; // for the action button, 0 none
};
FaceEffects EffectsOf(const ThrownFaces& faces, int monsterKind);

// The dice that a monster throws in this fight, of BoardTables::MonsterDice. The tier is its strength colour.
int DrawMonsterDice(Game& game, int tier);
