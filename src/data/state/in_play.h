// The running game, kept while the program runs. Boards and panels show it. Rules don't use it: they take a
// Game as a parameter.
#pragma once

#include "data/state/courses.h"
#include "data/state/game.h"

extern Game& InPlay;

inline int CourseInPlay() { // one of Courses
    return CourseOf(InPlay.mode, InPlay.hard);
}

inline Piece PieceAt(GridPoint cell) {
    return InPlay.PieceAt(cell);
}
