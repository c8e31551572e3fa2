// The three skills paid with energy: 0 break, 1 cure, 2 strike.
#pragma once

class Board;
struct SkillBlow;
struct SkillUsed;

class EnergySkills {
public:
    explicit EnergySkills(Board& board) : board(board) {}

    void Press(int skill); // arms it or takes it back; the cure works at once
    void Show(const SkillUsed& used);
    void Show(const SkillBlow& blow); // on the monster of the fight
    void ShowArmed();                 // on a board that goes on

private:
    void ShowSpent(int skill); // it is not armed any more: its marks go

    Board& board;
};
