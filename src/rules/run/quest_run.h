// The quest: one run through shuffled levels, with special levels that lead from world to world.
#pragma once

#include "data/state/game.h"

namespace QuestRun {

void Begin(Game& game);                             // shuffles the levels and starts in the first world
void GoOn(Game& game, bool onlyFirstWorld = false); // to the next level, after one was won
void PickLevel(Game& game);                         // sets number and tiles of the present level
const char* TilesAt(int place);                     // the tiles change after every two boards
int Level(const Game& game);                        // number of the present level in the journey
bool IsSpecial(const Game& game);                   // a level that only strong heroes get to
// True if monsters keep their kinds: on a special level and the one before it.
bool KeepsKinds(const Game& game);
bool IsLast(const Game& game, bool onlyFirstWorld = false);

} // namespace QuestRun
