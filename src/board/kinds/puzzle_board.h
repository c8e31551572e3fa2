// The puzzle board: monsters stand still and are fought without dice, level after level.
#pragma once

#include "board/board.h"
#include "board/fight/plain_fight.h"

class PuzzleBoard : public Board {
public:
    PlainFight plainFight{*this};

    PuzzleBoard() : Board(PuzzleRules) {}

    void Start() override;
    void ShowOwn(const TurnEvent& turnEvent) override;
    void OpenNextLevel() override;
    void LeaveToLevels();
};
