// Plays a quest without the real board: one hero plays the shuffled levels until he dies.
#pragma once

#include "auto_player.h"

struct QuestEnd {
    int boards = 0; // number of boards that were won
    int world = 1, heroLevel = 1;
    bool finished = false; // false: the hero died or gave up
};

QuestEnd PlayQuest(int heroClass, PlayStyle (*style)(RandomSource&), std::uint64_t seed);
void PrintQuests(int runs, bool hardCourse); // how far each hero comes
void PrintFirstBoards(
    int runs,
    bool hardCourse); // which levels are the hardest as the first one, starting with the worst
