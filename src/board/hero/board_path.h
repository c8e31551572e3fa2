// Finds and marks the way to the selected cell. If a monster is there, also marks the last stretch, over
// which it comes to meet the hero.
#pragma once

#include "data/state/grid_point.h"
#include "engine/base/containers.h"
#include "rules/cells/path_finder.h"

class Board;

class BoardPath {
public:
    explicit BoardPath(Board& board) : board(board) {}

    // The last way that was found.
    List<GridPoint> cells; // from the hero's cell on
    List<int> directions;  // how each cell is entered: 0 start, 1 right, 2 down, 3 left, 4 up
    List<GridPoint> reach; // the cells over which the monster comes to the hero, the one beside it first
    int stepCount = 0;

    // Marks the way from the hero to ViewState.pointedAt. Marks nothing while InputLocks::PathLocked, for a
    // covered cell or for the hero's own. Call RemoveMarkers() first, or the last way stays visible.
    void Request();
    void RemoveMarkers();
    void Clear();

private:
    void Append(GridPoint cell);
    void ShowMarkers(bool monster);
    const char* EndMarker(bool monster) const;
    void ShowMarker(const char* prefab, int step);
    bool WouldKillHeroAt(int step) const;

    Board& board;
};
