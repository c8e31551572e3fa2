// The puzzle board: monsters stand still and are fought without dice, level after level.
#pragma once

#include "board/board.h"
#include "board/fight/plain_fight.h"

class PuzzleBoard : public Board {
public:
    PlainFight plainFight{*this};

    PuzzleBoard() : Board(PuzzleRules) {}

    void ActOnTap(GridPoint cell) override;
    void ResolveFight(GridPoint cell) override { plainFight.ResolveFight(cell); }
    void ReplayLevel() override;
    void NextLevel() override;
    void LeaveToLevels();

private:
    void Wait();
    void Attack(GridPoint cell);
};
