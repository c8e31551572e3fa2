// The three skills paid with energy: 0 break, 1 cure, 2 strike.
#pragma once

class Board;
struct SkillBlow;
struct SkillUsed;

class EnergySkills {
public:
    explicit EnergySkills(Board& board) : board(board) {}

    void Press(int skill); // arms or disarms it; the cure works at once
    void Show(const SkillUsed& used);
    void Show(const SkillBlow& blow); // on the monster of the fight
    void ShowArmed();                 // after a saved board was loaded

private:
    void ShowSpent(int skill); // removes the marks of a skill that is no longer armed

    Board& board;
};
