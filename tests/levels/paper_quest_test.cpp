#include "levels/paper_quest.h"

#include "data/state/game_state.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"

#include <gtest/gtest.h>

namespace {

// On some boards of these quests the only way leads through a monster that looks like a wall, or the boss
// looks like coins.
TEST(PaperQuest, EndsWithAVictoryOrWithTheDeathOfTheHero) {
    for (const std::uint64_t seed : {13, 32, 46}) {
        GameState = {};
        const std::vector<PlayedBoard> boards = PlayQuest(HeroKinds::Warrior, PlayStyle::Sensible, seed);
        EXPECT_TRUE(boards.back().won || InPlay.hero.health <= 0) << "level " << boards.back().level;
    }
}

} // namespace
