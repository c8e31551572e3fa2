// Covers the board at the start, and shows how it opens around the hero.
#pragma once

#include "engine/objects/ref.h"
#include "rules/cells/uncover.h"

class Board;
class GameObject;

class CellCovers {
public:
    static constexpr float Above = -5.5f; // the depth of what is held over them

    explicit CellCovers(Board& board) : board(board) {}

    void PlaceCovers();
    void OpenBlock(GridPoint cell); // the nine cells around it: no effect, no healing
    void RevealAround(GridPoint cell);
    void Show(const Look& look); // silently
    void FallAway();             // all that are left, for the eye: the board is won
    static void PlaySound(const List<OpenedCell>& opened);

private:
    float Delay(const OpenedCell& opened) const;
    void FlyAway(const Ref<GameObject>& cover, const OpenedCell& opened);
    void ShowHealing(const OpenedCell& opened);

    Board& board;
};
