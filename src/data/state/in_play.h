// The game in play, kept for the life of the program. Boards and panels show it; rules take a Game instead.
#pragma once

#include "data/state/game.h"

extern Game& InPlay;

inline Piece PieceAt(GridPoint cell) {
    return InPlay.PieceAt(cell);
}
