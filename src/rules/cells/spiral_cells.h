// The cells of a board from one of them outwards: what is scattered at random lies so in the order of the
// hero's way.
#pragma once

#include "rules/cells/path_finder.h"

// All cells of a board of this size but the first, ring after ring around it.
List<GridPoint> SpiralCells(GridPoint first, int columns, int rows);
