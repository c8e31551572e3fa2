// The quest: one run of a hero through shuffled levels, with special ones on the way and worlds that follow
// one another.
#pragma once

#include "data/state/game.h"

namespace QuestRun {

void Begin(Game& game);                             // a new deck, the first world, nothing done yet
void GoOn(Game& game, bool onlyFirstWorld = false); // to the next level, after one was won
void PickLevel(Game& game);                         // the look of the present one
const char* TilesAt(int place);                     // two boards of each variant in turn
int Level(const Game& game);                        // its number
bool IsSpecial(const Game& game);                   // a level that only strong heroes see
bool KeepsKinds(const Game& game);                  // of its monsters: a special level and the one before it
bool IsLast(const Game& game, bool onlyFirstWorld = false);

} // namespace QuestRun
