// A level as people draw it: some lines about it, then its cells, two signs for each. Files of it lie in
// tools/levels/puzzle and journey; the game reads the level texts that are made of them.
//
//   course: journey                            else a puzzle board
//   title: The Old Well
//   note: Something drips.
//   world: 1a
//   sign 1: Rats are quick, but weak.          prices by name: {cure}, {skill}, {gear}
//   strength: 80                               in percent: makes all monsters weaker or stronger at once
//   people: 11 13                              looks of those who are foes, in turn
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

    // The journey sets what is loose anew whenever the level starts.
    void Loosen(GridPoint cell) { loose.push_back(Place(cell)); }

    std::string Line(const std::string& name) const; // what it says of the level, or nothing

    // The level into the game's state. Throws BadDrawing.
    void Open() const;
    std::string LevelText() const; // opens it too

    static std::string Legend();

private:
    std::string signs; // from the upper left
    std::vector<std::size_t> loose;
    std::size_t Place(GridPoint cell) const;
    std::optional<Piece> PieceOf(std::string_view sign) const;
    void OpenCells() const;
    void ScaleMonsters() const;
};
