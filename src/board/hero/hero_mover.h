// Moves the hero from cell to cell and, when a move ends, carries out what the rules left for that moment.
#pragma once

#include "data/state/grid_point.h"
#include "engine/base/containers.h"
#include "engine/base/maths.h"
#include "engine/objects/ref.h"

#include <functional>

class Board;
class GameObject;

class HeroMover {
public:
    explicit HeroMover(Board& board) : board(board) {}

    static constexpr float StepSeconds = 0.1f;

    Ref<GameObject> heroBase;   // what moves from cell to cell
    Ref<GameObject> heroFigure; // rides on it: hops, shivers, carries the numbers

    bool longPath = false; // the way has more than two cells: steps add up until Walk starts

    // Left for the end of the move; -1 and empty for nothing.
    bool hurtShakePending = false;
    std::function<void()> onArrival; // what the cell does to him
    std::function<void()> afterMove; // and what follows if he is still alive: a panel, a portal, a fight

    void Clear();

    // Ends what is still moving, with all that belongs to the end of a move. Call it before a new action
    // looks at the board.
    void Settle();
    // One cell, with all that leaving and entering means for the two cells. On a long way it only adds the
    // cell; Walk then goes them all.
    void StepTo(GridPoint cell);
    // The cells of the requested way up to this place in it; 0 is his own.
    void StepAlongPath(int last);
    // The same and off he goes. Without a step only the end of the move happens.
    void FollowPath(int last);
    void Walk();
    void PlaceAt(GridPoint cell); // at once
    void FinishMove();
    bool IsWalking() const { return walking; }

    void BreakInto(GridPoint cell); // a wall: he pays with health, unless the skill is armed
    void OpenWall(GridPoint cell);
    void JumpTo(GridPoint goal); // through a portal or by other magic

    void ShowEffect(int effect); // travels with him
    void Fall();                 // a grave is left
    void LeaveBoard();           // through the exit that he stands on
    void Shake();                // something hurts him

private:
    void Hop(float height, float seconds, int times);
    void ShowLoss(int loss, int icon);
    void FinishBreak();

    Board& board;
    List<Vector3> walkPoints;
    bool walking = false;
    bool breakPending = false; // he is on his way onto a wall
    GridPoint breakCell;
    int breakLoss = 0;
};
