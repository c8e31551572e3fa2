// Plays a quest without the real board: one hero plays the shuffled levels until he dies.
#pragma once

#include "auto_player.h"

#include <vector>

struct PlayedBoard {
    int level = 0, world = 0;
    bool isSpecial = false; // the last one of its world
    bool won = false;       // false: the hero died or gave up
};

// All boards of one quest. Only the last one can be lost.
std::vector<PlayedBoard> PlayQuest(int heroClass, PlayStyle (*style)(RandomSource&), std::uint64_t seed);

// How far each hero comes, and where he is defeated.
void PrintQuests(int runs, bool hardCourse);
// Which levels are the hardest as the first one, starting with the worst.
void PrintFirstBoards(int runs, bool hardCourse);
