// Lets the automatic player of tools/levels play the real board, with the mouse, the keys or a finger.
#pragma once

#include "board/board.h"
#include "engine/base/text.h"
#include "engine/drawing/camera.h"
#include "levels/auto_player.h"
#include "play.h"
#include "ui/input_locks.h"
#include "ui/panels.h"

#include <gtest/gtest.h>

enum class Device { Mouse, Keys, Finger };

class BoardHands : public Hands {
public:
    BoardHands(Play& play, Device device) : play(play), device(device) {
        play.Frames(65); // until the board takes input
    }

    void Act(GridPoint cell) override {
        const GridPoint step = cell - GameState.HeroCell;
        const bool beside = std::abs(step.x) + std::abs(step.y) == 1;
        if (device == Device::Keys && (GameState.Fight.On || (beside && !IsHisEnd(Cells(), cell)))) {
            play.Do(std::string("key ") + (step.x > 0   ? "Right"
                                           : step.x < 0 ? "Left"
                                           : step.y > 0 ? "Up"
                                                        : "Down"));
        } else {
            // The first press shows the way; in a fight each is a blow.
            if (!GameState.Fight.On) PressCell(cell);
            PressCell(cell);
        }
        Settle();
    }
    void Drink(Potion potion) override { Board().potions.Use(potion); }
    void Press(int skill) override { Board().skills.Press(skill); }
    void Choose(int option) override { play.Do("key " + ToText(option) + "\nwait 2"); }
    void BuyUpgrade(int upgrade) override { Board().shop.BuyUpgrade(static_cast<Upgrade>(upgrade)); }
    void BuyPotion() override { Board().shop.Buy(Potion::Health); }
    void Learn(int skill) override { Board().tree.Learn(skill); }
    void BuyCure() override { Board().tree.BuyCure(); }
    void LeavePanel() override {
        if (IsWon()) return; // what is open then leads on
        for (int open = 0; open < 3 && Panels::AnyOpen(); ++open) play.Do("key Escape\nwait 20");
        EXPECT_FALSE(Panels::AnyOpen());
    }
    bool IsWon() const override { return Board().IsWon(); }
    BoardCells& Cells() override { return Board().cells; }

protected:
    static ::Board& Board() { return *::Board::Instance; }
    void PressCell(GridPoint cell) {
        const auto find = [&] {
            return Vector2(Board().view.camera->WorldToScreen({64.0f * cell.x, 64.0f * cell.y, 0}));
        };
        Vector2 place = find();
        if (!Board().pointer.TapArea().Contains(place.x, place.y)) { // he moves the view there first
            Board().view.CentreOnCell(cell);
            play.Frames(10);
            place = find();
        }
        EXPECT_TRUE(Board().pointer.TapArea().Contains(place.x, place.y)) << "it lies under a panel";
        const std::string at = ToText(place.x) + " " + ToText(640 - place.y);
        play.Do(device == Device::Mouse ? "tap " + at : "finger 1 press " + at + "\nfinger 1 release");
    }
    void Settle() {
        const auto busy = [] {
            return Board().mover.IsWalking() || InputLocks::TapLocked || !Board().turnReady ||
                   (InputLocks::PathLocked && !GameState.Fight.On);
        };
        int frames = 0;
        do play.Frames(1);
        while (busy() && !IsWon() && GameState.Health > 0 && ++frames < 600);
        EXPECT_LT(frames, 600) << "the board takes no more input";
        play.Frames(7); // a single step is a tween of its own
    }

    Play& play;
    Device device;
};
