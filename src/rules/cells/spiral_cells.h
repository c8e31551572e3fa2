// Lists the cells of a board by their distance from one of them, for placing things at random near or far
// from the hero.
#pragma once

#include "rules/cells/path_finder.h"

// All cells of a board of this size except `first`, ring by ring around it.
List<GridPoint> SpiralCells(GridPoint first, int columns, int rows);
