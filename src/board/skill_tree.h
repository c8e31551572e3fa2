// Twenty skills paid with skill points: hero class x branch x tier.
#pragma once

class BoardController;

class SkillTree {
public:
    explicit SkillTree(BoardController& board) : board(board) {}

    void ChooseTree(int tree); // 1 or 2
    void Learn(int skill);     // 0 to 19
    void BuyCure();

private:
    BoardController& board;
};
