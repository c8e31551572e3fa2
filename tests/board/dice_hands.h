// The same on boards with dice, where he also has a bag, actions, and a choice at each new level.
#pragma once

#include "board/kinds/dice_board.h"
#include "hud/bag/bag_panel.h"
#include "levels/board_hands.h"

class DiceHands : public BoardHands {
public:
    using BoardHands::BoardHands;

    void Grow(Growth choice) override {
        // It is offered when nothing is seen of the fight any more.
        for (int frames = 0; !Panels::AnyOpen(); ++frames) {
            ASSERT_LT(frames, 600) << "nobody asks him what grows";
            play.Frames(1);
        }
        const std::string press = "wait 20\nkey " + ToText(static_cast<int>(choice)) + "\n";
        play.Do(press + press + "wait 2");
    }
    void UseAction(int place) override {
        As<DiceBoard>(Board::Instance)->actions.Press(place);
        Settle();
    }
    void Aim(GridPoint cell) override {
        PressCell(cell);
        Settle();
    }
    void UseThing(int place) override { InBag(place, "key 1"); }
    void SellThing(int place) override { InBag(place, "key 4"); }
    void BuyThing(int item) override { Board().shop.BuyGear(item); }
    // The choice of what grows waits for an answer.
    void LeavePanel() override {
        if (GameState.Experience < GameState.ExperienceNeeded) BoardHands::LeavePanel();
    }

private:
    void InBag(int place, const std::string& key) {
        play.Do("key B\nwait 20");
        BagPanel::Instance->TapPlace(place);
        play.Do(key + "\nwait 70"); // he reads what it is
        BoardHands::LeavePanel();
        Settle();
    }
};
