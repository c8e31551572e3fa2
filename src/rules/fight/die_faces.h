// The four dice of an exchange of blows: the faces they show, and their effects.
#pragma once

#include "data/state/game.h"
#include "data/tables/board_tables.h"

ThrownSides DrawSides(Game& game);
const List<ThrownSides>& AllThrows(); // that are possible

// The monster's faces are empty until it is near enough to strike.
struct ThrownFaces {
    DieFace heroFirst, heroSecond, monsterFirst, monsterSecond;
};
ThrownFaces FacesOf(const ThrownSides& sides, const DiceSet& hero, const DiceSet& monster);

struct FaceEffects {
    int dealtPercent = 0, takenPercent = 0; // change of the hero's and the monster's damage
    FightSteps steps;
    bool heroHasLastWord = false; // a defeated monster does not strike back
    bool heroHeals = false, monsterHeals = false;
    bool givesEnergy = false;
    int coins = 0, skillPoints = 0;
    int action = 0; // that the hero gets into his slot, 0 none
};
FaceEffects EffectsOf(const ThrownFaces& faces, int monsterKind);

// Picks the monster's dice for a fight, an index of BoardTables::MonsterDice. tier: that of the monster.
int DrawMonsterDice(Game& game, int tier);
