// Plays the game as players do: the automatic player goes from the menu to a board and on to the next one, on
// all four kinds of boards.
#include "levels/whole_game.h"

#include "data/state/game_state.h"
#include "levels/seasoned_player.h"

namespace {

class WholeGameTest : public testing::TestWithParam<const RuleSet*> {
protected:
    static void BeSeasoned(int heroClass) {
        GameState = {};
        ComeTo(48, heroClass);
        Progress.levelsReached[Courses::Puzzles] = 9;
        Progress.firstVisits = List<bool>(4);
        Settings.throwsDice = false;
    }
    Play play{"MainMenu"};
};

TEST_P(WholeGameTest, LeadsFromBoardToBoard) {
    const int games = Amount(1, 4), mostBoards = 6; // long quests would take hours
    const int turns = Amount(60, AutoPlayer::LongestGame);
    const RuleSet& rules = *GetParam();
    int won = 0;
    for (int number = 1; number <= games && !HasFatalFailure(); ++number) {
        SCOPED_TRACE(number);
        BeSeasoned(number % HeroClasses);
        play.Open("MainMenu");
        WholeGame game(play, rules, static_cast<Device>(number % 3), static_cast<std::uint64_t>(number));
        game.Begin();
        for (int board = 1; board <= mostBoards && !HasFatalFailure(); ++board) {
            SCOPED_TRACE(InPlay.level.title);
            const std::size_t runs = Progress.recordsNormal.size();
            const WholeGame::End end = game.PlayBoard(turns);
            if (end == WholeGame::End::TurnsAreOver) break;
            // Only a puzzle can become impossible to win. Where monsters move, there is always something left
            // to do.
            if (end == WholeGame::End::GaveUp) {
                EXPECT_EQ(&rules, &PuzzleRules);
                game.StartAgain();
                continue;
            }
            const std::string title = InPlay.level.title;
            game.GoOn();
            if (end == WholeGame::End::Won) {
                EXPECT_NE(InPlay.level.title, title);
                ++won;
            } else if (rules.fallEndsRun) {
                EXPECT_EQ(Progress.recordsNormal.size(), std::min<std::size_t>(runs + 1, 15));
                EXPECT_EQ(InPlay.run.place, 0);
            } else {
                EXPECT_EQ(InPlay.level.title, title);
            }
        }
    }
    // The automatic player is too simple for most puzzles.
    const int enough = &rules == &PuzzleRules ? 1 : games;
    EXPECT_GE(won, Amount(0, enough)) << "fewer games were won than before";
}

INSTANTIATE_TEST_SUITE_P(Kinds, WholeGameTest,
                         testing::Values(&PuzzleRules, &JourneyRules, &QuestRules, &CampaignRules));

} // namespace
