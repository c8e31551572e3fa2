// Checks what persons give on boards with a bag: flasks, scrolls and events.
#include "board/drawn_level.h"
#include "board/kinds/journey_board.h"
#include "data/levels/choice_records.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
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

} // namespace
