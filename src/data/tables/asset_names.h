// How what lies on a board is called in assets, and what the state of the game adds to names there.
#pragma once

#include <string>

struct Game;

// Whose tiles and covers the level has: special boards borrow those of the fifth world.
std::string TileWorld(const Game& game);

// A wall (0) or one of Terrains, as the board shows it: "wall-world-2", "fire".
std::string NameOfGround(const Game& game, int ground, const std::string& world);

// The shapes of corner tiles, in the order in which they are numbered.
inline constexpr const char* tileShapes[15] = {
    "-lower-right",
    "-upper-right",
    "-upper-left",
    "-lower-left",
    "-no-lower-right",
    "-no-lower-left",
    "-no-upper-left",
    "-no-upper-right",
    "-left",
    "-upper",
    "-right",
    "-lower",
    "-diagonal-rising",
    "-diagonal-falling",
    "-full",
};

namespace PathEndings {
std::string Full(const Game& game); // "-full" in the hard course and on the puzzle board, else nothing
std::string
Points(const Game& game); // "-mode-3" where found items of attack and defence are worth points, else nothing
} // namespace PathEndings
