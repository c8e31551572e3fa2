// Searches for a solution of a puzzle board, and lets simple players try it, who take the next best move. A
// good puzzle has a solution that they don't find.
#pragma once

#include "engine/base/random.h"
#include "puzzle_moves.h"

#include <optional>

struct PuzzlePosition {
    Game game;
    bool won = false;
    List<PuzzleMove> moves; // moves from the start to this position
};

PuzzlePosition BeginPuzzle(const std::string& levelText, int heroClass);
void MakeMove(PuzzlePosition& position, const PuzzleMove& move);

// Tries the most promising positions first, and gives up after this number.
std::optional<PuzzlePosition> FindWin(const PuzzlePosition& start, int mostPositions = 8000);

// Simple players fight each monster that they can defeat. Portals, potions and walls come last. Returns the
// position at the end.
enum class SimplePlayer { AnyOrder, NearestFirst };
PuzzlePosition PlaySimply(const PuzzlePosition& start, SimplePlayer player, RandomSource& random);
