#include "board/drawn_level.h"
#include "data/state/game_state.h"
#include "data/tables/thing_catalogue.h"
#include "rules/bag/finds.h"
#include "rules/cells/things.h"
#include "rules/hero/hero_strength.h"

#include <gtest/gtest.h>

// A new kind of item must also get an effect.
TEST(Things, ChangeTheHeroWhoTakesThem) {
    for (int kind = 0; kind < ItemKinds::Count; ++kind) {
        if (!IsUsedUp(kind)) continue;
        GameState = {};
        OpenDrawnLevel({"@i.."}, {{'i', Piece::OfItem(kind)}});
        InPlay.hero.keys = {1, 1, 1};
        InPlay.hero.health = InPlay.hero.energy = 5; // of 10
        const std::string before = GameState.Describe();
        EXPECT_NO_THROW(UseThing(InPlay, {2, 1}, kind)) << NameOfThing(kind);
        EXPECT_TRUE(GameState.Describe() != before) << NameOfThing(kind) << " does nothing";
        EXPECT_TRUE(InPlay.cells.things[2][1].IsNothing()) << NameOfThing(kind);
    }
}

TEST(Things, DoorsUseUpAKeyUnlessTheHeroWearsTheSkeletonKey) {
    constexpr int skeletonKey = 39;
    const struct {
        bool wearsIt;
        int keys;
        bool opens;
        int left;
    } cases[] = {{false, 0, false, 0}, {false, 2, true, 1}, {true, 0, true, 0}, {true, 2, true, 2}};
    for (const auto& each : cases) {
        GameState = {};
        OpenDrawnLevel({"@d"}, {{'d', "door-1"}});
        InPlay.hero.keys[0] = each.keys;
        if (each.wearsIt) {
            HeldItem key = BoughtItem(InPlay, skeletonKey);
            key.cell = key.WornPlace();
            InPlay.hero.bag.items = {key};
            RecomputeHero(InPlay);
        }
        EXPECT_EQ(LetsIn(InPlay, {2, 1}), each.opens);
        if (each.opens) UseThing(InPlay, {2, 1}, ItemKinds::FirstDoor);
        EXPECT_EQ(InPlay.hero.keys[0], each.left) << each.wearsIt << each.keys;
    }
}

TEST(Things, APotionBeyondTheLimitIsDrunkAtOnceExceptOnThePuzzleBoard) {
    for (const int mode : {Modes::Puzzle, Modes::Journey, Modes::Quest, Modes::Campaign}) {
        GameState = {};
        InPlay.mode = mode;
        OpenDrawnLevel({"@h"}, {{'h', "heal-potion"}});
        InPlay.hero.healthMax = InPlay.hero.ownHealth = 1000;
        InPlay.hero.health = 1;
        InPlay.hero.healPotions = 20;
        UseThing(InPlay, {2, 1}, ItemKinds::HealPotion);
        EXPECT_EQ(InPlay.hero.healPotions, 20);
        EXPECT_EQ(InPlay.hero.health > 1, mode != Modes::Puzzle) << mode;
    }
}
