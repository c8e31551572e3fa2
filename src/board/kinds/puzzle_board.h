// The puzzle board: monsters stand still and are fought without dice, level after level.
#pragma once

#include "board/board.h"
#include "board/fight/plain_fight.h"

class PuzzleBoard : public Board {
public:
    PlainFight plainFight{*this};

    // Set by scenes: shown on a board under test.
    Ref<KitTextLabel> modeLabel;
    Ref<KitSprite> modeSprite;

    PuzzleBoard() : Board(PuzzleRules) {}

    void LoadBoard() override;
    void ActOnTap(int column, int row) override;
    void ActOnStepKey(int column, int row) override;
    void ResolveFight(int column, int row) override { plainFight.ResolveFight(column, row); }
    void ReplayLevel() override;
    void NextLevel() override;
    void LeaveToLevels();

private:
    void Wait();
    void WalkIntoFire();
    void Attack(int column, int row, int kind);
    void UseItem(int column, int row, int kind);
    void BreakIn(int column, int row);
};
