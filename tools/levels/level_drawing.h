// Reads a drawn level: some lines about it, then its cells with two signs each. The drawings are in
// tools/levels/puzzle and journey. The game reads the level texts that are made from them.
//
//   course: journey                            otherwise a puzzle board
//   title: The Old Well
//   note: Something drips.
//   world: 1a
//   sign 1: Rats are quick, but weak.          prices by name: {cure}, {skill}, {gear}
//   strength: 80                               in percent: makes all monsters weaker or stronger at once
//   boss: 7                                    level of the boss, whatever the strength of the others
//   people: 11 13                              looks of hostile persons, in turn
//   map:
//   .. .. ## 01          floor, floor, wall, a monster of kind 0 and level 1
//
// The outer ring is not drawn; the upper line is the upper row. `levels signs` prints what the signs mean.
#pragma once

#include "data/state/cell.h"
#include "rules/cells/path_finder.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

struct BadDrawing : Failure {
    explicit BadDrawing(const std::string& why) : Failure(why) {}
};

class LevelDrawing {
public:
    std::vector<std::string> about; // lines before the map, including notes of the author
    int columns = 0, rows = 0;      // without the ring

    static LevelDrawing Read(const std::string& text); // throws BadDrawing
    static LevelDrawing Empty(int sizeCode);           // only walls
    std::string Print() const;

    // Cells are counted as on the board: (1, 1) is the lower left one inside the ring.
    std::string_view At(GridPoint cell) const;
    void Put(GridPoint cell, std::string_view sign);
    bool Has(GridPoint cell) const {
        return cell.x >= 1 && cell.y >= 1 && cell.x <= columns && cell.y <= rows;
    }

    // Loose pieces get a new place each time when the journey opens the level.
    void Loosen(GridPoint cell) { loose.push_back(Place(cell)); }

    std::string Line(const std::string& name) const; // value of the line with this name; empty: there is none

    // Loads the level into the game's state. Throws BadDrawing.
    void Open() const;
    std::string LevelText() const; // also opens the level

    static std::string Legend();

private:
    std::string signs; // starting in the upper left corner
    std::vector<std::size_t> loose;
    std::size_t Place(GridPoint cell) const;
    std::optional<Piece> PieceOf(std::string_view sign) const;
    void OpenCells() const;
    void ScaleMonsters() const;
};
