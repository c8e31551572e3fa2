// A quest on paper: one hero through the shuffled levels, by the game's own rules, to his fall.
#pragma once

#include "auto_player.h"

struct QuestEnd {
    int boards = 0; // that he has left behind
    int world = 1, heroLevel = 1;
    bool finished = false; // else he fell, or gave up with his last strength
};

QuestEnd PlayQuest(int heroClass, PlayStyle (*style)(RandomSource&), std::uint64_t seed);
void PrintQuests(int runs, bool hardCourse); // how far each hero comes
void PrintFirstBoards(int runs,
                      bool hardCourse); // which levels he would rather not begin on, the worst first
