// Fills a board with monsters and items by chance: the weak monsters near the hero, the strong ones far away,
// things to find in between.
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
    int monsterKinds = 10; // on the palette; the last four are never scattered
    int badge = 0;         // of all pieces
};

// On these cells, the nearest to the hero first. It ends when the cells or the pieces do.
List<ScatteredPiece> ScatterPieces(List<GridPoint> cells, const FillingRules& rules, RandomSource& random);
