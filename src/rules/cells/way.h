// The way that the hero takes to a cell, step by step from side to side.
#pragma once

#include "rules/cells/path_finder.h"

#include "data/state/game.h"

bool CanWalkOn(const Game& game, GridPoint cell);
PathGrid WaysOf(const Game& game); // of all cells

List<GridPoint> FindWay(const Game& game, GridPoint goal); // his own cell first; empty: there is none

// The place in the way where he stops before the monster at its end: as far away as the two can reach each
// other in a straight line.
int StopBefore(const Game& game, const List<GridPoint>& way);

// Where monsters stand still he reaches them over a wall, too, and does not go the way that leads round it.
bool StrikesOver(const Game& game, const List<GridPoint>& way);

// The cells over which it comes nearer to him from there, the next one first.
List<GridPoint> GroundBetween(const Game& game, const List<GridPoint>& way);
