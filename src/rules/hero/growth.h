// The hero's own values: at the start and with each new level.
#pragma once

#include "data/state/game.h"

// The value that grows most with each level, on boards where the player may choose it.
enum class Growth { None, Health, Energy, Attack, Defence };

struct LevelGains {
    float health, energy, attack, defence;
};
LevelGains GainsOfLevel(const Game& game, Growth choice);
// The part of GainsOfLevel that counts at once: less while a value is halved or gear takes all of it.
LevelGains GainsAtOnce(const Game& game, Growth choice);

void StartHero(Game& game); // sets the values of a new hero by his class and level
void GrowByLevel(Game& game);
int ExperienceFor(const Game& game, int level); // needed to get from this level to the next
int ExperienceNeeded(const Game& game);         // for the hero's next level
// True: the hero has the experience. A level earned by the victory that ends the board waits for the next
// one.
bool IsLevelDue(const Game& game);
bool RaiseLevel(Game& game); // false: not enough experience
void GrowMostIn(Game& game, Growth choice);
