// Checks what persons give on boards with a bag: flasks, scrolls and events.
#include "board/drawn_level.h"
#include "board/kinds/journey_board.h"
#include "data/levels/choice_records.h"
#include "data/state/cell_place.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/scene.h"
#include "play.h"
#include "rules/actions/events.h"
#include "rules/cells/choices.h"

#include <gtest/gtest.h>

namespace {

class Gifts : public testing::Test {
protected:
    void Take(const char* scene, const std::string& reward) {
        GameState = {};
        Progress.firstVisits = List<bool>(4);
        InPlay.level.givers[0] = "Take it!{Thank you{" + reward + "{No{none{npc3";
        OpenDrawnLevel({"@t..m"}, {{'t', "talker-a 1"}, {'m', "blob 5"}});
        play.Open(scene);
        play.Frames(65);
        InPlay.hero.coins = 70;
        play.Do("key Right\nwait 30\nkey 1\nwait 30");
        EXPECT_TRUE(InPlay.hero.health > 0);
    }
    Piece Left() { return PieceAt({2, 1}); }
    static std::string Reward(int kind, int number) { return TextOf(Piece::OfItem(kind, number), 3); }
    Play play{""};
};

TEST_F(Gifts, CanBeAFlaskAScrollOrAnEvent) {
    Take("JourneyBoard", Reward(ItemKinds::Flask, 4));
    EXPECT_EQ(Left().kind, ItemKinds::Flask);
    EXPECT_EQ(Left().number, 4);
    EXPECT_TRUE(InPlay.run.knownFlasks[3]) << "the hero knows this flask now";

    Take("JourneyBoard", Reward(ItemKinds::Scroll, 30));
    EXPECT_EQ(Left().kind, ItemKinds::Scroll);
    EXPECT_TRUE(InPlay.run.knownScrolls[29]);

    Take("JourneyBoard", EventReward(Events::Poverty));
    EXPECT_TRUE(Left().IsFree());
    EXPECT_EQ(InPlay.hero.coins, 0);

    for (const std::string& reward : {Reward(ItemKinds::Flask, 4), EventReward(Events::Poverty)}) {
        Take("PuzzleBoard", reward);
        EXPECT_EQ(Left().kind, ItemKinds::HealPotion) << "puzzle boards have no bag, so a potion replaces it";
        EXPECT_EQ(InPlay.hero.coins, 70);
    }
}

TEST_F(Gifts, SomeBoardsTakeATollForNothing) {
    for (const char* scene : {"JourneyBoard", "PuzzleBoard"}) {
        GameState = {};
        Progress.firstVisits = List<bool>(4);
        InPlay.level.merchants[0] = "Pay the toll!{{20{none{{0{none{npc3";
        OpenDrawnLevel({"@t..m"}, {{'t', Piece::OfItem(ItemKinds::Merchant, 1)}, {'m', "blob 5"}});
        play.Open(scene);
        play.Frames(65);
        InPlay.hero.coins = 70;
        play.Do("key Right\nwait 30\nkey 1\nwait 30");
        const bool takesIt = scene == std::string("JourneyBoard");
        EXPECT_EQ(InPlay.hero.coins, takesIt ? 50 : 70);
        EXPECT_EQ(Left().IsFree(), takesIt);
    }
}

// The hunter may appear where the stranger stood.
TEST_F(Gifts, AnAmbushIsOneMonster) {
    GameState = {};
    Progress.firstVisits = List<bool>(4);
    InPlay.level.givers[0] = "Take it!{Thank you{" + EventReward(Events::Hunter) + "{No{none{npc3";
    OpenDrawnLevel({"##..m", "@t...", "##..."}, {{'t', "talker-a 1"}, {'m', "blob 5"}});
    play.Open("JourneyBoard");
    play.Do("wait 65\nkey Right\nwait 30\nkey 1\nwait 30");
    ASSERT_TRUE(InPlay.MonsterAt({2, 2}));
    int figures = 0;
    FindComponentWhere([&](Component& each) {
        const Transform& place = each.gameObject->transform;
        figures += dynamic_cast<KitSprite*>(&each) && !place.Parent() &&
                   each.gameObject->Name().find("monster") != std::string::npos &&
                   NearestCell(place.Position()) == GridPoint{2, 2};
        return false;
    });
    EXPECT_EQ(figures, 1);
}

} // namespace
