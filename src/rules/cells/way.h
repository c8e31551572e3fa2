// Finds the way that the hero takes to a cell, in steps to side neighbours.
#pragma once

#include "rules/cells/path_finder.h"

#include "data/state/game.h"

bool CanWalkOn(const Game& game, GridPoint cell);
PathGrid WaysOf(const Game& game); // the cells that can be walked on

// Starts with the hero's cell; empty: there is no way.
List<GridPoint> FindWay(const Game& game, GridPoint goal);

// Index in the way of the cell where the hero stops to fight the monster at its end: as far away as he can
// reach it in a straight line.
int StopBefore(const Game& game, const List<GridPoint>& way);

// True if monsters stand still and the hero can strike this one over a wall instead of walking round it.
bool StrikesOver(const Game& game, const List<GridPoint>& way);

// The cells between that place and the monster, over which the monster comes nearer; the one next to it
// first.
List<GridPoint> GroundBetween(const Game& game, const List<GridPoint>& way);
