// The three skills paid with energy: 0 break, 1 cure, 2 strike.
#pragma once

class BoardController;

class EnergySkills {
public:
    explicit EnergySkills(BoardController& board) : board(board) {}

    void Press(int skill);               // arms it or takes it back; the cure works at once
    void ClearCell(int column, int row); // an armed break on something that lies there
    void BlastCell(int column, int row); // an armed strike on burning ground
    void Spend(int skill);               // the armed skill was used: its marks go
    void RemoveEffect(int skill);

private:
    BoardController& board;
};
