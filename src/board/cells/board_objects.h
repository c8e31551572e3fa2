// Builds what stands and lies on the board: monsters, things, the hero.
#pragma once

#include "data/state/grid_point.h"
#include "engine/base/containers.h"
#include "engine/base/maths.h"
#include "engine/objects/ref.h"

class Board;
class GameObject;
struct MonsterNature;
struct Thing;

// The figures of the hero and of a monster, and the picture of a thing, not yet part of any board.
Ref<GameObject> MakeHero(Vector3 place);
Ref<GameObject> MakeMonster(const MonsterNature& monster, Vector3 place);
Ref<GameObject> MakeItem(const Thing& thing, Vector3 place);

class BoardObjects {
public:
    explicit BoardObjects(Board& board) : board(board) {}

    void Build();
    // Also what appears during the game. They are found in board.figures and board.cellObjects.
    void PlaceMonster(GridPoint cell);
    void PlaceItem(GridPoint cell);
    void TakeAway(GridPoint cell); // lifted to the front, gone after a second; also what nobody saw

private:
    void PlaceHero();

    Board& board;
};
