#include "board/drawn_level.h"
#include "data/state/game_state.h"
#include "data/tables/thing_catalogue.h"
#include "rules/cells/things.h"

#include <gtest/gtest.h>

// A new kind of item must also get an effect.
TEST(Things, ChangeTheHeroWhoTakesThem) {
    for (int kind = 0; kind < ItemKinds::Count; ++kind) {
        if (!IsUsedUp(kind)) continue;
        GameState = {};
        OpenDrawnLevel({"@i.."}, {{'i', TextOf(Piece::OfItem(kind))}});
        InPlay.hero.keys = {1, 1, 1};
        InPlay.hero.health = InPlay.hero.energy = 5; // of 10
        const std::string before = GameState.Describe();
        EXPECT_NO_THROW(UseThing(InPlay, {2, 1}, kind)) << NameOfThing(kind);
        EXPECT_TRUE(GameState.Describe() != before) << NameOfThing(kind) << " does nothing";
        EXPECT_TRUE(InPlay.cells.things[2][1].IsNothing()) << NameOfThing(kind);
    }
}
