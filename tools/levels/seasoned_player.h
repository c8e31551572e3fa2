// What a player has and knows who comes to a level of the journey: the dice won by then, the heroes, the
// flasks and scrolls he has tried. His bag is empty.
#pragma once

inline constexpr int HeroClasses = 5;

void ComeTo(int level, int heroClass);
bool IsOpenBy(int level, int heroClass); // puzzle boards played on the way
int BestDice(int heroClass);             // of those that he owns, a number into BoardTables::HeroDice
