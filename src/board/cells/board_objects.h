// Builds what stands on the board from the texts of its cells: monsters, items, the hero.
#pragma once

#include "data/state/grid_point.h"
#include "engine/base/containers.h"
#include "engine/base/maths.h"
#include "engine/objects/ref.h"

class Board;
class GameObject;
struct Piece;

// The figure of a monster and the picture of an item, as the cell's text says; not yet part of any board.
Ref<GameObject> MakeMonster(const Piece& monster, Vector3 place, bool boss = false);
Ref<GameObject> MakeItem(const Piece& item, Vector3 place);

class BoardObjects {
public:
    explicit BoardObjects(Board& board) : board(board) {}

    void Build();
    // What the cell's text says, also for what appears during the game. It is found in board.cellObjects.
    void PlaceMonster(GridPoint cell);
    void PlaceItem(GridPoint cell);
    void TakeAway(GridPoint cell); // lifted to the front, gone after a second; also what nobody saw

private:
    void PlaceHero();

    Board& board;
};
