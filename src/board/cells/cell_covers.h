// Covers the board at the start and opens it around the hero, who recovers a little with each cell.
#pragma once

class Board;

class CellCovers {
public:
    explicit CellCovers(Board& board) : board(board) {}

    bool gainSoundOn = true; // off: the next reveal heals without a sound

    void PlaceCovers();                  // also blocks the cells that nobody can enter
    void OpenBlock(int column, int row); // the nine cells around the start: no effect, no healing
    void RevealAroundHero();             // also takes the first hit of a fire that caught him
    void RevealAround(int column, int row);
    void RevealAlongPath();

    // Uncovered, and still nobody can enter it.
    bool IsBlocked(int column, int row) const;

private:
    void Open(int column, int row);
    void Recover(int column, int row);

    Board& board;
};
