// The first board: monsters stand still and are fought without dice, level after level.
#pragma once

#include "board/board_controller.h"
#include "board/plain_fight.h"

class BoardScene : public BoardController {
public:
    PlainFight plainFight{*this};

    // Set by scenes: shown on a board under test.
    Ref<KitTextLabel> modeLabel;
    Ref<KitSprite> modeSprite;

    BoardScene() : BoardController(PuzzleRules) {}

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
