// A level as people draw it: some lines about it, then its cells, two signs for each. Files of it lie in
// tools/levels/puzzle; the game reads the level texts that are made of them.
//
//   title: The Old Well
//   note: Something drips.
//   world: 1a
//   sign 1: Rats are quick, but weak.
//   map:
//   .. .. ## 01          floor, floor, wall, a monster of kind 0 and level 1
//
// The outer ring is not drawn; the upper line is the upper row. `levels signs` prints what the signs mean.
#pragma once

#include "rules/cells/path_finder.h"

#include <string>
#include <string_view>
#include <vector>

struct BadDrawing : Failure {
    explicit BadDrawing(const std::string& why) : Failure(why) {}
};

class LevelDrawing {
public:
    std::vector<std::string> about; // the lines before the map, notes of the author included
    int columns = 0, rows = 0;      // within the ring

    static LevelDrawing Read(const std::string& text); // throws BadDrawing
    static LevelDrawing Empty(int sizeCode);           // all wall
    std::string Print() const;

    // Cells as the board counts them: (1, 1) is the lower left one within the ring.
    std::string_view At(GridPoint cell) const;
    void Put(GridPoint cell, std::string_view sign);
    bool Has(GridPoint cell) const {
        return cell.x >= 1 && cell.y >= 1 && cell.x <= columns && cell.y <= rows;
    }

    // The level into the game's state. Throws BadDrawing.
    void Open() const;
    std::string LevelText() const; // opens it too

    static std::string Legend();

private:
    std::string signs; // from the upper left
    std::size_t Place(GridPoint cell) const;
};
