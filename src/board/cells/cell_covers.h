// Covers the board at the start and opens it around the hero, who recovers a little with each cell.
#pragma once

#include "data/state/grid_point.h"

class Board;

class CellCovers {
public:
    explicit CellCovers(Board& board) : board(board) {}

    bool gainSoundOn = true; // off: the next reveal heals without a sound

    void PlaceCovers();
    void OpenBlock(GridPoint cell); // the nine cells around the start: no effect, no healing
    void RevealAroundHero();        // also takes the first hit of a fire that caught him
    void RevealAround(GridPoint cell);
    void RevealAlongPath();

private:
    void FlyAway(GridPoint cell, GridPoint from);
    void Open(GridPoint cell);
    void Recover(GridPoint cell);

    Board& board;
};
