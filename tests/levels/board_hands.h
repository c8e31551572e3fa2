// Lets the automatic player of tools/levels play the real board.
#pragma once

#include "board/board_scene.h"
#include "levels/auto_player.h"
#include "play.h"
#include "ui/input_locks.h"

#include <gtest/gtest.h>

class BoardHands : public Hands {
public:
    explicit BoardHands(Play& play) : play(play) { Settle(); }

    void Act(GridPoint neighbour) override {
        Board().ActOnStepKey(neighbour.x, neighbour.y);
        Settle();
    }
    void Drink() override { Board().potions.Use(Potion::Health); }
    void DrinkEnergy() override { Board().potions.Use(Potion::Energy); }
    void Press(int skill) override { Board().skills.Press(skill); }
    void Choose(int option) override { Board().choices.Choose(option); }
    void BuyUpgrade(int upgrade) override { Board().shop.BuyUpgrade(static_cast<Upgrade>(upgrade)); }
    void BuyPotion() override { Board().shop.Buy(Potion::Health); }
    void Learn() override { Board().tree.Learn(4 * GameState.HeroClass + 2); }
    void BuyCure() override { Board().tree.BuyCure(); }
    void LeavePanel() override {
        if (GameState.PanelOpen) Board().ClosePanel();
        if (GameState.PanelOpen) Board().HideMessagePanel();
    }
    bool IsWon() const override { return Board().IsWon(); }

private:
    static BoardScene& Board() { return *As<BoardScene>(BoardController::Instance); }
    void Settle() {
        const auto busy = [] {
            return Board().mover.IsWalking() || InputLocks::TapLocked ||
                   (InputLocks::PathLocked && !Board().inFight);
        };
        int frames = 0;
        do play.Frames(1);
        while (busy() && !IsWon() && GameState.Health > 0 && ++frames < 600);
        EXPECT_LT(frames, 600) << "the board takes no more input";
        play.Frames(7); // a single step is a tween of its own
    }

    Play& play;
};
