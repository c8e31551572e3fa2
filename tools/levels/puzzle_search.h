// Tells whether a puzzle board is a puzzle: looks for a way to win it, and lets players loose on it who take
// whatever comes next.
#pragma once

#include "engine/base/random.h"
#include "puzzle_moves.h"

#include <optional>

struct PuzzlePosition {
    Game game;
    bool won = false;
    List<PuzzleMove> moves; // that led here
};

PuzzlePosition BeginPuzzle(const std::string& levelText, int heroClass);
void MakeMove(PuzzlePosition& position, const PuzzleMove& move);

// Looks at the most promising positions first, and gives up after this many.
std::optional<PuzzlePosition> FindWin(const PuzzlePosition& start, int mostPositions = 8000);

// They fight whom they can beat, one fight at a time. Portals, potions and walls come last. Returns where the
// game ended.
enum class SimplePlayer { AnyOrder, NearestFirst };
PuzzlePosition PlaySimply(const PuzzlePosition& start, SimplePlayer player, RandomSource& random);
