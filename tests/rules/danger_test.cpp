// What would be the hero's end is foretold by the rules themselves.
#include "board/drawn_level.h"
#include "data/levels/level_grids.h"
#include "data/levels/level_text.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "rules/cells/way.h"
#include "rules/turn/turn.h"

#include <gtest/gtest.h>

namespace {

class Danger : public testing::Test {
protected:
    // The hero, one thing beside him, and covered ground behind it.
    void Meet(const std::string& thing) {
        GameState = {};
        OpenDrawnLevel({"....", "@x..", "...."}, {{'x', thing}});
        OpenLevel(InPlay, ToOpen.levelText);
        CoverBoard(InPlay);
        OpenAround(InPlay, InPlay.hero.cell);
        InPlay.hero.healthMax = InPlay.hero.ownHealth = 500;
    }
    // The health up to which it is his end.
    int Deadly() {
        for (int health = 1; health < 400; ++health) {
            InPlay.hero.health = static_cast<float>(health);
            if (!WouldKillHero(InPlay, thing)) return health - 1;
        }
        return 400;
    }
    const GridPoint thing = {2, 2};
};

TEST_F(Danger, IsWhatTheCellTakesLessWhatHeUncovers) {
    const auto item = [](int kind) { return TextOf(Piece::OfItem(kind, 0, 0)); };
    const int seen = 3 * 3; // three new cells, each heals 3
    const struct {
        std::string thing;
        int poisonInHim, deadly;
    } cases[] = {
        {item(ItemKinds::Coins), 0, 0},
        {item(ItemKinds::Spikes), 0, 15 - seen},
        {item(ItemKinds::Poison), 0, 0},
        {item(ItemKinds::FireSource), 0, 10 + 5 - seen},
        {item(ItemKinds::Coins), 20, 20 - seen},  // the step itself
        {item(ItemKinds::Spikes), 20, 35 - seen}, // and both
        {"mon_0_1_0", 20, 20},                    // a fight begins with what ails him
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.thing);
        Meet(each.thing);
        InPlay.hero.poisonDoses = each.poisonInHim > 0;
        InPlay.hero.poisonStrength = each.poisonInHim;
        InPlay.hero.poisonTurns = 9;
        EXPECT_EQ(Deadly(), each.deadly);
    }
}

TEST_F(Danger, ChangesNothing) {
    for (const char* thing : {"item_33_0_0", "item_10_0_0", "item_12_0_0", "mon_4_3_0"}) {
        Meet(thing);
        InPlay.hero.health = 5;
        const std::string before = GameState.Describe(), level = LevelTextOf(InPlay);
        WouldKillHero(InPlay, {2, 2});
        EXPECT_EQ(GameState.Describe(), before);
        EXPECT_EQ(LevelTextOf(InPlay), level);
        EXPECT_TRUE(InPlay.cells.covered[3][2]);
        EXPECT_FALSE(WaysOf(InPlay).IsFree({3, 2}));
    }
}

} // namespace
