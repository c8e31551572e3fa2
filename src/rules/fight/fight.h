// How a fight begins, how the monster comes nearer, and how it ends when nobody falls. game.fight and
// game.foe are the fight; what is won is in victory.h.
#pragma once

#include "data/state/game.h"

int ReachOfHero(const Game& game); // how many cells farther than the next one
// In a straight line, as far as the hero reaches.
bool InReach(const Game& game, GridPoint hero, GridPoint monster);

// The monster there is engaged, and comes nearer over this way. False: there is none.
bool BeginFight(Game& game, GridPoint cell, const List<GridPoint>& way = {});
// Instead of striking. False: it stands beside him, or does not move.
bool ComeNearer(Game& game);
void MoveFoe(Game& game, GridPoint to);

void EndFight(Game& game);      // the monster, if it is still there, stays with what health it has
void BreakOffFight(Game& game); // and goes home

// A saved board is that of a fight broken off, which is all that older games know. These numbers bring the fight
// back, before the same throw; without a fight there are none.
List<int> SaveFight(const Game& game);
void ResumeFight(Game& game, const List<int>& saved);
