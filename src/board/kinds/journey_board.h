// The journey board: the long course, one level after the other, each with a fresh hero who keeps his dice
// and his bag.
#pragma once

#include "board/kinds/dice_board.h"

class JourneyBoard : public DiceBoard {
public:
    JourneyBoard() : DiceBoard(JourneyRules) {}

    void LoadBoard() override;
    void Start() override;
    void OpenNextLevel() override;
    void ChooseDiceForNextLevel(); // which begins when the player leaves the dice
    void LeaveToLevels();
    void Win() override;
    void TakeHeroAway() override;
    bool UpdateFiles(GameEvent event) override;
    std::string BagAtStart() const override;

private:
    void KeepBag();   // for the next board
    void Introduce(); // what is new in this level
};
