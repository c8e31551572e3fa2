#include "board/drawn_level.h"
#include "board/kinds/journey_board.h"
#include "data/tables/new_game.h"
#include "hud/panel/status_panel.h"
#include "play.h"
#include "ui/panels.h"

#include <gtest/gtest.h>

namespace {

// The hero picks things up on his way, and uses them out of his bag, by keys and taps.
class BagOnTheBoard : public testing::Test {
protected:
    BagOnTheBoard() {
        GameState = {};
        BeginNewGame();
        GameState.FirstVisitFlags = List<bool>(4);
        OpenDrawnLevel({"......", "@wfs..", "......", ".....b"},
                       {{'w', "item_24_0"}, {'f', "item_25_3"}, {'s', "item_26_1"}, {'b', "mon_0_9_0"}});
        play.Open("JourneyBoard");
        play.Frames(65);
    }
    Bag& TheBag() { return Board::Instance->bag; }
    void TakeAll() { play.Do("key Right\nwait 30\nkey Right\nwait 30\nkey Right\nwait 30"); }
    Play play{""};
};

TEST_F(BagOnTheBoard, ThingsAreFoundWornDrunkAndRead) {
    TakeAll();
    ASSERT_EQ(TheBag().items.Count(), 3);
    TheBag().items[0].Cursed = false;
    play.Do("key B\nwait 30\ntap 53 130\nwait 10\ntap 53 378\nwait 30");
    EXPECT_EQ(GameState.WornItemA, 0);
    EXPECT_EQ(GameState.Attack, 8);
    GameState.Energy = 1;
    play.Do("tap 99 130\nwait 10\nkey 1\nwait 30");
    EXPECT_EQ(GameState.Energy, GameState.EnergyMax);
    EXPECT_FALSE(Panels::AnyOpen());
    play.Do("key B\nwait 30\ntap 145 130\nwait 10\nkey 1\nwait 30");
    EXPECT_EQ(GameState.ActionCode, ActionOfScroll(1));
    EXPECT_EQ(TheBag().items.Count(), 1);
}

TEST_F(BagOnTheBoard, WhatFindsNoRoomStaysWhereItIs) {
    while (TheBag().Add(BoughtItem(1))) {
    }
    const GridPoint before = GameState.HeroCell;
    play.Do("key Right\nwait 30");
    EXPECT_EQ(GameState.HeroCell, before);
    EXPECT_EQ(ParseCell(GridPoint{before.x + 1, before.y}).Kind, CellKinds::Item);
}

// What he has found once is sold at the stands of that world from then on.
TEST_F(BagOnTheBoard, StandsSellWhatHeFound) {
    GameState.Coins = 1000;
    const int sword = 0, knightsSword = 5;
    GameState.ItemsFoundNormal[sword][0] = true;
    StatusPanel::Instance->upgrades.Open();
    play.Do("wait 30");
    Board::Instance->shop.BuyGear(sword);
    EXPECT_EQ(GameState.Coins, 900);
    EXPECT_EQ(GameState.WornItemA, sword);
    Board::Instance->shop.BuyGear(knightsSword);
    EXPECT_EQ(GameState.Coins, 900);
    play.Do("wait 30\nkey B\nwait 30\nkey Escape\nwait 30\nkey Escape\nwait 30");
    EXPECT_FALSE(Panels::AnyOpen());
}

// He has it as it was before the board when he falls, and as it is now once he has won.
TEST_F(BagOnTheBoard, IsKeptByAVictoryOnly) {
    GameState.PlayModeText = PlayModes::Course;
    TakeAll();
    EXPECT_TRUE(GameState.BagTextsNormal[GameState.HeroClass].empty());
    Board::Instance->Win();
    EXPECT_EQ(GameState.BagTextsNormal[GameState.HeroClass], GameState.BagText);
}

} // namespace
