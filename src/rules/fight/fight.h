// Begins and ends fights, and moves the monster during them. Their state is in game.fight and game.foe;
// victories are in victory.h.
#pragma once

#include "data/state/game.h"

int ReachOfHero(const Game& game); // how many cells beyond the neighbouring one
// True if the monster is in a straight line from the hero and near enough.
bool InReach(const Game& game, GridPoint hero, GridPoint monster);

// Begins a fight with the monster on this cell. It comes nearer over the cells of `way`. False: no monster is
// there.
bool BeginFight(Game& game, GridPoint cell, const List<GridPoint>& way = {});
// The monster comes a cell nearer instead of striking. False: it has no way left to go and strikes.
bool ComeNearer(Game& game);
void MoveFoe(Game& game, GridPoint to);

void EndFight(Game& game);      // a monster that survived keeps its present health
void BreakOffFight(Game& game); // nobody has won: the monster also goes back to its home

// Boards are saved as if the fight had been broken off. The lists `fight`, `fightDice` and `fightBonuses`
// bring it back, just before the same throw, or just after it if the dice have landed. All are empty if there
// is no fight.
void SaveFight(const Game& game, SavedMonsters& saved);
void ResumeFight(Game& game, const SavedMonsters& saved);
