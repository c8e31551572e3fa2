// The game as players live it: the automatic player goes from the menu to a board, and from there on to the
// next one, on all four kinds of boards.
#include "levels/whole_game.h"

#include "data/state/stories_told.h"
#include "levels/seasoned_player.h"
#include "rules/run/run_record.h"

namespace {

class WholeGameTest : public testing::TestWithParam<const RuleSet*> {
protected:
    static void BeSeasoned(int heroClass) {
        GameState = {};
        ComeTo(48, heroClass);
        GameState.HeroLoadout[0] = GameState.HeroLoadout[1] = {GameState.DiceRecordIndex, 0, 0, 0, 0};
        GameState.LevelsReached[0] = 12;
        GameState.FirstVisitFlags = List<bool>(4);
        GameState.PhysicsThrowOn = false;
    }
    Play play{"MainMenu"};
};

TEST_P(WholeGameTest, LeadsFromBoardToBoard) {
    const int games = Amount(1, 10), mostBoards = Amount(1, 6); // far runs would take hours
    for (int number = 1; number <= games; ++number) {
        SCOPED_TRACE(number);
        BeSeasoned(number % HeroClasses);
        play.Open("MainMenu");
        WholeGame game(play, *GetParam(), static_cast<Device>(number % 3), static_cast<std::uint64_t>(number));
        game.Begin();
        for (int board = 0; board < mostBoards; ++board) {
            const WholeGame::End end = game.PlayBoard();
            std::printf("%s %d: board %d %s %s, end %d, level %d\n", GetParam()->BoardKind, number, board, GameState.LevelRecordName.c_str(), GameState.LevelTitle.c_str(), (int)end, GameState.HeroLevel);
            fflush(stdout);
            EXPECT_NE(end, WholeGame::End::GaveUp) << GameState.LevelTitle;
            if (HasFatalFailure()) return;
            game.GoOn();
        }
    }
}

INSTANTIATE_TEST_SUITE_P(Kinds, WholeGameTest,
                         testing::Values(&PuzzleRules, &JourneyRules, &QuestRules, &CampaignRules));

} // namespace
