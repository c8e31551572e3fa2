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

    Ref<GameObject> heroBase;   // moves from cell to cell
    Ref<GameObject> heroFigure; // its child: hops, shakes, carries the numbers; null after a defeat

    // `way` begins with the next cell. When the hero arrives, the rest of the turn is shown.
    void Walk(const List<GridPoint>& way);
    // Ends the hero's move at once and shows the rest of the turn. Call it before any new action.
    void Settle();
    void PlaceAt(GridPoint cell); // at once
    void JumpTo(GridPoint cell);  // through a portal or by other magic

    void ShowEffect(const char* prefab); // moves with the hero
    void Fall();                         // leaves a grave
    void LeaveBoard();                   // through the exit on the hero's cell
    void Shake();                        // the hero is hurt

private:
    void Hop(float height, float seconds, int times);

    Board& board;
};
