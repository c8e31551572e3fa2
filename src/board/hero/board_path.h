// The way to the cell that the player points at, with its markers, and the last stretch before a monster,
// over which the two can reach each other.
#pragma once

#include "data/state/grid_point.h"
#include "engine/base/containers.h"
#include "rules/cells/path_finder.h"

class Board;

class BoardPath {
public:
    explicit BoardPath(Board& board) : board(board) {}

    // Of the last way that was found.
    List<GridPoint> cells; // the hero's first
    List<int> directions;  // how each cell is entered: 0 start, 1 right, 2 down, 3 left, 4 up
    List<GridPoint> reach; // before a monster, nearest to it first: it comes nearer over these
    int stepCount = 0;

    // From the hero to BoardLook.pointedAt. There is none while InputLocks::PathLocked, to a
    // covered cell and to his own. RemoveMarkers first, or two ways show.
    void Request();
    void RemoveMarkers();
    void Clear();

private:
    bool Search(); // true: there is one
    void Append(GridPoint cell);
    void ShowMarkers(bool monster);
    const char* EndMarker(bool monster) const;
    void ShowMarker(const char* prefab, int step);
    bool WouldKillHeroAt(int step) const;

    Board& board;
};
