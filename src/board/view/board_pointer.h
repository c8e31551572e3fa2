// Where the pointer is on the board, and whether a press meant the same cell as the one before.
#pragma once

#include "engine/base/maths.h"
#include "engine/objects/ref.h"
#include "rules/cells/path_finder.h"

class Board;
class Camera;
class GameObject;
class KitTextLabel;

// The cell that the camera shows at the pointer, also outside the board, and the cell within the ring that a
// press there means.
GridPoint CellAtPointer(const Camera& camera);
GridPoint NearestInnerCell(GridPoint cell);

class BoardPointer {
public:
    explicit BoardPointer(Board& board) : board(board) {}

    // Set by scenes.
    Ref<GameObject> cursor;
    Ref<KitTextLabel> positionLabel; // for development; left empty otherwise

    void Start();
    bool InTapArea() const; // the panels around the board take the rest
    // The part of the screen that shows the board.
    Rect TapArea() const;
    // BoardLook.pointedAt follows the pointer. True: it is the same cell again. Another cell:
    // shows what is there and the way to it.
    bool PressesAgain();
    void PointAt(GridPoint cell); // as the first press there does
    bool Marks() const { return lastCell.x >= 0; }
    void RestartLookTimer();     // a step has brought something else into sight
    float SecondsToLook() const; // that he had since then
    void FollowFinger();         // who slides it on wants to push the board, and meant no cell
    void Hover();                // shows what lies under the pointer as it moves
    void HideCursor();
    void ShowPosition();
    void Forget(); // the next press counts as the first on its cell

private:
    void ShowCursor(GridPoint cell);

    Board& board;
    GridPoint lastCell = {-1, -1}, lookedAt = {-1, -1};
    Vector2 lastPlace, touchedAt;
    float shownSince = 0;
    int tapRight = 0, tapTop = 0, tapBottom = 0;
};
