// Twenty skills paid with skill points. Each hero class has four: two branches of a first and a second tier.
#pragma once

class Board;

class SkillTree {
public:
    explicit SkillTree(Board& board) : board(board) {}

    void ChooseTree(int tree); // 1 or 2
    void Learn(int skill);     // 0 to 19, four for each class
    void BuyCure();

private:
    void Apply(int skill);
    void LearnToResistPoison();
    void ResistWeakening(bool resists);

    Board& board;
};
