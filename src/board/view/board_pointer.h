// Tracks the pointer on the board, and the cell that a press has selected. A second press on the same cell
// acts on it.
#pragma once

#include "engine/base/maths.h"
#include "engine/objects/ref.h"
#include "rules/cells/path_finder.h"

class Board;
class Camera;
class GameObject;
class KitTextLabel;

// The cell at the pointer, which may lie outside the board; and the cell that a press there means: the
// nearest one within the ring of barriers.
GridPoint CellAtPointer(const Camera& camera);
GridPoint NearestInnerCell(GridPoint cell);

class BoardPointer {
public:
    explicit BoardPointer(Board& board) : board(board) {}

    // Set by scenes.
    Ref<GameObject> cursor;
    Ref<KitTextLabel> positionLabel; // for development; left empty otherwise

    void Start();
    bool InTapArea() const; // false: the pointer is over the panels around the board
    // The part of the screen that shows the board.
    Rect TapArea() const;
    // Call it for each press on the board. True: the selected cell was pressed again. False: selects the new
    // cell, and shows what is there and the way to it.
    bool PressesAgain();
    void PointAt(GridPoint cell); // selects the cell, as a first press does
    bool HasSelectedCell() const { return lastCell.x >= 0; }
    bool HasSelected(GridPoint cell) const { return lastCell == cell; }
    void FollowFinger(); // a finger that moves on is scrolling, not choosing a cell
    void Hover();        // describes the cell under the pointer when it moves
    void HideCursor();
    void ShowPosition();
    void Forget(); // selects no cell; the next press is a first one

private:
    void ShowCursor(GridPoint cell);

    Board& board;
    GridPoint lastCell = {-1, -1}, lookedAt = {-1, -1}, touchedCell;
    Vector2 lastPlace, touchedAt;
    int tapRight = 0, tapTop = 0, tapBottom = 0;
};
