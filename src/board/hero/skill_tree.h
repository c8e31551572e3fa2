// Buys what the page of skills offers for skill points.
#pragma once

class Board;

class SkillTree {
public:
    explicit SkillTree(Board& board) : board(board) {}

    void ChooseTree(int tree); // 1 or 2
    void Learn(int skill);     // 0 to 19, four for each class
    void BuyCure();

private:
    void ShowCure();

    Board& board;
};
