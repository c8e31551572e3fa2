// Moves the hero's figure from cell to cell.
#pragma once

#include "data/state/grid_point.h"
#include "engine/base/containers.h"
#include "engine/objects/ref.h"

class Board;
class GameObject;

class HeroMover {
public:
    explicit HeroMover(Board& board) : board(board) {}

    static constexpr float StepSeconds = 0.1f;

    Ref<GameObject> heroBase;   // what moves from cell to cell
    Ref<GameObject> heroFigure; // rides on it: hops, shivers, carries the numbers

    void Walk(const List<GridPoint>& way); // beginning with the next cell; then the turn is shown to its end
    // Ends what is still moving, and shows all that follows. Call it before a new action looks at the board.
    void Settle();
    bool IsWalking() const { return walking; } // farther than to the next cell
    void PlaceAt(GridPoint cell);              // at once
    void JumpTo(GridPoint cell);               // through a portal or by other magic

    void ShowEffect(const char* prefab); // travels with him
    void Fall();                         // a grave is left
    void LeaveBoard();                   // through the exit that he stands on
    void Shake();                        // something hurts him

private:
    void Hop(float height, float seconds, int times);

    Board& board;
    bool walking = false;
};
