// Finds and marks the way to the selected cell. If a monster is there, also marks the last stretch, over
// which it comes to meet the hero.
#pragma once

#include "data/state/grid_point.h"
#include "engine/base/containers.h"

class Board;

class BoardPath {
public:
    explicit BoardPath(Board& board) : board(board) {}

    List<GridPoint> cells; // the last way that was found, from the hero's cell on

    // Marks the way from the hero to ViewState.pointedAt. Marks nothing while InputLocks::PathLocked, for a
    // covered cell or for the hero's own. Call RemoveMarkers() first, or the last way stays visible.
    void Request();
    void RemoveMarkers();

private:
    int DirectionAt(int step) const;
    const char* EndMarker(bool monster) const;
    // Red if coming there would kill the hero. heroComes: false if the monster crosses the cell to meet him.
    void ShowMarker(const char* prefab, int step, bool heroComes);

    Board& board;
};
