// The quest: one run of a hero through shuffled levels, with special ones on the way and worlds that follow
// one another.
#pragma once

namespace QuestRun {

void Begin();     // a new deck, the first world, nothing done yet
void GoOn();      // to the next level, after one was won
void PickLevel(); // names the present one for whoever opens it
int Level();      // its number
bool IsSpecial(); // a level that only strong heroes see
bool IsLast();

} // namespace QuestRun
