// Fills a board with random monsters and items: weak monsters near the hero, strong ones far away, and items
// in between.
#pragma once

#include "editor/piece_stock.h"
#include "engine/base/random.h"
#include "rules/cells/path_finder.h"

struct ScatteredPiece {
    GridPoint cell;
    Piece piece;
};

struct FillingRules {
    int sizeCode = 1;
    int monsterKinds = 10; // on the palette; the last four are never used here
    int badge = 0;         // for all pieces: 1 lets them change their cells at each start
};

// cells: in order of their distance from the hero. Ends when there are no more cells or pieces.
List<ScatteredPiece> ScatterPieces(List<GridPoint> cells, const FillingRules& rules, RandomSource& random);
