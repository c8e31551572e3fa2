// A board on paper: its rules without pictures, sounds and time, so that a whole level is played in some
// milliseconds. Dice are drawn, and what a new level gives goes into attack.
#pragma once

#include "rules/cells/board_cells.h"

#include <string>

// What a player can do, one thing at a time; the real board has the same.
class Hands {
public:
    virtual ~Hands() = default;
    virtual void Act(GridPoint neighbour) = 0; // a step, a blow, a thing taken, a wall broken
    virtual void Drink() = 0;                  // a healing potion
    virtual void Press(int skill) = 0;         // 0 break, 1 cure, 2 strike
    virtual void Choose(int option) = 0;       // of the figure that is talking
    virtual void BuyUpgrade(int upgrade) = 0;
    virtual void BuyPotion() = 0;
    virtual void Learn() = 0; // the skill that opens the second branch of his class
    virtual void BuyCure() = 0;
    virtual void LeavePanel() = 0;
    virtual bool IsWon() const = 0;
    virtual BoardCells& Cells() = 0;
};

class PaperBoard : public Hands {
public:
    explicit PaperBoard(const std::string& levelText, const RuleSet& rules = PuzzleRules);

    void Act(GridPoint neighbour) override;
    void Drink() override;
    void Press(int skill) override;
    void Choose(int option) override;
    void BuyUpgrade(int upgrade) override;
    void BuyPotion() override;
    void Learn() override;
    void BuyCure() override;
    void LeavePanel() override {}
    bool IsWon() const override;
    BoardCells& Cells() override { return cells; }

private:
    void Fight(); // one exchange
    void FightWithDice();
    void Grow();
    void LetMonstersAct();

    const RuleSet& rules;
    BoardCells cells{rules};
    GridPoint talker;
    bool won = false;
};
