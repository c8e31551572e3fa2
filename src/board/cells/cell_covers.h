// Covers the board at the start, and shows how it opens around the hero.
#pragma once

#include "engine/objects/ref.h"
#include "rules/cells/uncover.h"

class Board;
class GameObject;

class CellCovers {
public:
    static constexpr float Above = -5.5f; // depth of figures and items that are shown above the covers

    explicit CellCovers(Board& board) : board(board) {}

    void PlaceCovers();
    void OpenBlock(GridPoint cell);        // the cell and the eight around it, without effects or healing
    void Show(const Uncovered& uncovered); // without sound
    void FallAway();                       // shows the remaining covers flying off a won board
    static void PlaySound(const List<OpenedCell>& opened);

private:
    float Delay(const OpenedCell& opened) const;
    void FlyAway(const Ref<GameObject>& cover, const OpenedCell& opened);
    void ShowHealing(const OpenedCell& opened);

    Board& board;
};
