// Plays boards with dice. The hero has a bag and actions there, and chooses what grows at each new level.
#pragma once

#include "board/kinds/dice_board.h"
#include "data/state/in_play.h"
#include "hud/bag/bag_panel.h"
#include "levels/board_hands.h"
#include "rules/actions/actions.h"
#include "rules/hero/growth.h"

class DiceHands : public BoardHands {
public:
    using BoardHands::BoardHands;

    void Grow(Growth choice) override {
        // The choice appears when the fight is no longer shown.
        for (int frames = 0; !Panels::AnyOpen(); ++frames) {
            ASSERT_LT(frames, 600) << "the choice of the new level did not open";
            play.Frames(1);
        }
        const std::string press = "key " + ToText(static_cast<int>(choice)) + "\n";
        play.Do("wait 50\n" + press + "wait 20\n" + press + "wait 2"); // the first press only shows a card
    }
    void Drink(Potion potion) override {
        if (IsLevelDue(InPlay)) Grow(Growth::Attack); // after a fight on the way; its panel takes all presses
        BoardHands::Drink(potion);
    }
    void UseAction(int place) override {
        // The first press prepares a found action.
        const bool twice = place == Actions::Slot && InPlay.hero.action != Actions::None;
        for (int press = 0; press < 1 + twice; ++press) Use(" FQER789"[place], "ActionItems.Press", place);
    }
    void Aim(GridPoint cell) override {
        for (int press = 0; press < 2; ++press) PressCell(cell); // the first press shows the effect
        Settle();
    }
    void UseThing(int place) override { InBag(place, '1', "Use"); }
    void SellThing(int place) override { InBag(place, '4', "Sell"); }
    // Drinking from the bag at a stand closes the stand.
    void BuyPotion() override {
        if (Panels::AnyOpen()) Use(' ', "BoardShop.Buy", Potion::Health);
    }
    void BuyThing(int item) override {
        if (Panels::AnyOpen()) Use(' ', "BoardShop.BuyGear", item);
    }
    // The choice of what grows can't be left.
    void LeavePanel() override {
        if (!IsLevelDue(InPlay)) BoardHands::LeavePanel();
    }

private:
    void InBag(int place, char key, const char* call) {
        play.Do("key B\nwait 20");
        Use(' ', "TapPlace", place);
        Use(key, call);
        play.Frames(70); // until the notice can be read
        // The first press puts back an item that was refused.
        for (int press = 0; press < 2 && Panels::Shows(BagPanel::Instance->panel); ++press)
            play.Do("key B\nwait 20");
        Settle();
    }
};

inline std::unique_ptr<BoardHands> HandsFor(const RuleSet& rules, Play& play, Device device) {
    if (rules.diceFights) return std::make_unique<DiceHands>(play, device);
    return std::make_unique<BoardHands>(play, device);
}
