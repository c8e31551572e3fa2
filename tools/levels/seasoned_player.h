// Sets what a player usually has and knows at a level of the journey: dice, heroes, and known flasks and
// scrolls. His bag is empty.
#pragma once

inline constexpr int HeroClasses = 5;

void ComeTo(int level, int heroClass, bool hard = false); // hard: a level of the hard journey
bool IsOpenBy(int level, int heroClass);                  // assumes that puzzles were played on the way
int BestDice(int heroClass); // the best one that the player owns, an index into BoardTables::HeroDice
