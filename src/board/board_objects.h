// Builds what stands on the board from the texts of its cells: monsters, items, the hero.
#pragma once

#include "data/cell.h"
#include "engine/containers.h"
#include "engine/ref.h"

#include <string>

class BoardController;
class GameObject;

class BoardObjects {
public:
    explicit BoardObjects(BoardController& board) : board(board) {}

    // Where the portals lie, by item kind - 17.
    struct Portal {
        int column = 0, row = 0;
        bool present = false;
    };
    Array<Portal, 6> portals;

    void Build();
    void Clear();
    // What the cell's text says, also for things that appear during the game. The object is in
    // board.cellObjects.
    Ref<GameObject> PlaceMonster(int column, int row);
    Ref<GameObject> PlaceItem(int column, int row);
    void PlaceHero(int column, int row);
    void RememberPortal(int kind, int column, int row);

    // Lifted to the front and gone after a second.
    void TakeAway(int column, int row);

    // A monster's place in the prefabs of the level; a hero sees these levels as that of a boss.
    static int MonsterSlot(const CellRecord& monster);
    static int ItemSlot(int kind) { return kind >= 28 ? kind - 4 : kind; }
    static std::string MonsterName(int column, int row);

private:
    BoardController& board;
};
