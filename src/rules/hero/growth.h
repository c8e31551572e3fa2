// The hero's own values: how he begins, and what new levels bring him.
#pragma once

#include "data/state/game.h"

// What grows most with a new level, where the player may choose.
enum class Growth { None, Health, Energy, Attack, Defence };

struct LevelGains {
    float health, energy, attack, defence;
};
LevelGains GainsOfLevel(const Game& game, Growth choice);

void StartHero(Game& game); // a new one, as his level says
void GrowByLevel(Game& game);
int ExperienceFor(const Game& game, int level); // that leads from this level to the next
int ExperienceNeeded(const Game& game);         // by the hero, for his next one
bool RaiseLevel(Game& game);                    // false: he has not gathered enough
void GrowMostIn(Game& game, Growth choice);
