// The levels of the journey and the stories between them.
#include "board/dice_hands.h"
#include "data/levels/level_grids.h"
#include "data/levels/level_text.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "engine/base/files.h"
#include "engine/pictures/pictures.h"
#include "levels/auto_player.h"
#include "levels/level_filler.h"
#include "levels/level_walk.h"
#include "levels/seasoned_player.h"
#include "levels/simulated_board.h"
#include "levels/story_packs.h"
#include "project_folder.h"
#include "save/game_data.h"

namespace {

constexpr int levelCount = 125;
const std::string assets = PROJECT_FOLDER "/assets/", drawings = PROJECT_FOLDER "/tools/levels/journey/";

TEST(Journey, MatchesItsDrawingsAndEverythingCanBeReached) {
    for (int level = 1; level <= levelCount; ++level) {
        SCOPED_TRACE(level);
        GameState = {};
        InPlay.mode = Modes::Journey;
        const std::string text = Files::Read(assets + "levels/journey/level-" + ToText(level) + ".txt");
        const LevelDrawing drawing = LevelDrawing::Read(Files::Read(drawings + ToText(level) + ".txt"));
        EXPECT_TRUE(Filled(drawing).LevelText() == text)
            << "run ninja -C build/play levels && build/play/levels write journey/" << level;
        OpenLevel(InPlay, text);
        CoverBoard(InPlay);
        ExpectNothingLockedAway(Walk(false).FindsBook(), true);
    }
}

TEST(Journey, TheStoriesMatchTheirText) {
    if (!Pictures::HasTexture("looks/none")) Pictures::Load(PROJECT_FOLDER "/assets");
    const std::map<int, std::string> packs = StoryPacks(Files::Read(drawings + "stories.txt"));
    EXPECT_EQ(packs.size(), 42u);
    for (const auto& [level, pack] : packs) {
        SCOPED_TRACE(level);
        EXPECT_TRUE(Files::Read(assets + "packs/" + ToText(level) + ".txt") == pack)
            << "run ninja -C build/play levels && build/play/levels stories";
        const std::vector<std::string> pages = Split(Split(pack, '>').back(), ']');
        for (std::size_t page = 0; page + 1 < pages.size(); ++page) {
            const std::vector<std::string> parts = Split(pages[page], '[');
            ASSERT_EQ(parts.size(), 3u);
            for (const std::string& look : {parts[0], parts[1]}) {
                EXPECT_TRUE(look == "hero" || look == "herob" || Pictures::HasTexture("looks/" + look))
                    << look;
            }
        }
    }
}

// Plays without the real board, with heroes who are unlocked at that level.
TEST(Journey, EachLevelCanBeWonByASensiblePlayer) {
    for (int level = 1; level <= levelCount; level += Amount(12, 1)) {
        const std::string text = Files::Read(assets + "levels/journey/level-" + ToText(level) + ".txt");
        bool won = false;
        for (std::uint64_t attempt = 1; attempt <= 5 && !won; ++attempt) {
            int hero = static_cast<int>(attempt) % HeroClasses;
            while (!IsOpenBy(level, hero)) --hero;
            ComeTo(level, hero);
            RandomSource random(attempt);
            SimulatedBoard board(text, JourneyRules);
            won = AutoPlayer(board, PlayStyle::Sensible(random), attempt).Play();
        }
        EXPECT_TRUE(won) << "level " << level;
    }
}

// A way ends at a tent, even if its goal is behind the tent.
TEST(Journey, ATentInANarrowPassageStopsNoSensiblePlayer) {
    std::string drawing = "course: journey\nworld: 2a\nmap:\n@@ .. at de SK .. .. SH .. .. .. .. .. 02\n";
    for (int row = 1; row < 10; ++row) drawing += "== == == == == == == == == == == == == ==\n";
    ComeTo(40, HeroKinds::Warrior);
    RandomSource random(1);
    SimulatedBoard board(LevelDrawing::Read(drawing).LevelText(), JourneyRules);
    EXPECT_TRUE(AutoPlayer(board, PlayStyle::Sensible(random), 1).Play());
}

// Plays each level on the real board, with a hero who is unlocked there.
class JourneyCourse : public testing::TestWithParam<int> {};

TEST_P(JourneyCourse, CanBeWonOnTheBoard) {
    const int level = GetParam();
    if (Amount(0, 1) == 0) GTEST_SKIP() << "only with --long";
    Play play("");
    for (std::uint64_t attempt = 1; attempt <= 5; ++attempt) {
        GameState = {};
        int hero = level % HeroClasses;
        while (!IsOpenBy(level, hero)) --hero;
        ComeTo(level, hero);
        InPlay.mode = JourneyRules.mode;
        Progress.firstVisits = List<bool>(4);
        Settings.throwsDice = false;
        ToOpen.levelText = GameData::BundledLevel(InPlay.mode, "level-" + ToText(level));
        play.Open("JourneyBoard");
        DiceHands hands(play, static_cast<Device>(level % 3));
        hands.LeavePanel(); // the notice about new items
        RandomSource random(attempt);
        if (AutoPlayer(hands, PlayStyle::Sensible(random), attempt).Play()) return;
    }
    ADD_FAILURE() << "no attempt won the board";
}

INSTANTIATE_TEST_SUITE_P(Levels, JourneyCourse,
                         testing::Values(1, 14, 31, 32, 47, 62, 70, 93, 94, 109, 124, 125));

} // namespace
