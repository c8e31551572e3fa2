// Builds the names of assets for a board's cells, and the endings that depend on the state of the game.
#pragma once

#include <string>

struct Game;

// The world whose tiles and covers the level shows. Special boards use those of the fifth world.
std::string TileWorld(const Game& game);

// The asset name of a wall (0) or one of Terrains: "wall-world-2", "fire".
std::string NameOfGround(const Game& game, int ground, const std::string& world);

// The hero's face in the collection "portraits". `figure` is one of the two figure suffixes.
std::string FaceOf(int heroClass, const std::string& figure);

// The shapes of corner tiles, in the order of their numbers.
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
std::string Full(const Game& game); // "-full" in the hard course and on the puzzle board, otherwise empty
std::string
Points(const Game& game); // "-mode-3" where found attack and defence items give points, otherwise empty
} // namespace PathEndings
