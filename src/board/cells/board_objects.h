// Places monsters, items and the hero on the board.
#pragma once

#include "data/state/grid_point.h"
#include "engine/base/containers.h"
#include "engine/base/maths.h"
#include "engine/objects/ref.h"

class Board;
class GameObject;
struct MonsterNature;
struct Thing;

// Create the figure of the hero or of a monster, or the picture of an item, without adding it to a board.
Ref<GameObject> MakeHero(Vector3 place);
Ref<GameObject> MakeMonster(const MonsterNature& monster, Vector3 place);
Ref<GameObject> MakeItem(const Thing& thing, Vector3 place);

class BoardObjects {
public:
    explicit BoardObjects(Board& board) : board(board) {}

    void Build();
    // Also for what appears during the game. Adds it to board.figures or board.cellObjects.
    void PlaceMonster(GridPoint cell);
    void PlaceItem(GridPoint cell);
    void TakeAway(GridPoint cell); // the item fades out within a second, even if it was hidden

private:
    void PlaceHero();

    Board& board;
};
