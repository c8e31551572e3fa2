// Quests as players live them: the automatic player goes from board to board until he falls.
#include "board/dice_hands.h"
#include "data/state/kinds.h"
#include "levels/seasoned_player.h"
#include "rules/cells/way.h"
#include "rules/run/run_record.h"

namespace {

class QuestHands : public DiceHands {
public:
    using DiceHands::DiceHands;

    bool IsWon() const override { return Exit().has_value(); }

    // Whoever stands on his way is fought.
    void GoToExit() {
        for (int turns = 0; !Board().IsWon() && GameState.Health > 0; ++turns) {
            ASSERT_LT(turns, 500) << "he does not reach the exit";
            const std::optional<GridPoint> exit = Exit();
            const List<GridPoint> way =
                exit && !GameState.Fight.On ? FindWay(Cells(), *exit) : List<GridPoint>();
            Act(way.Count() > 1 ? way[1] : GameState.Foe.Cell);
            if (Panels::AnyOpen() && GameState.Experience >= GameState.ExperienceNeeded) Grow(Growth::Attack);
        }
    }

private:
    static std::optional<GridPoint> Exit() {
        for (int column = 0; column < GameState.BoardWidth; ++column) {
            for (int row = 0; row < GameState.BoardHeight; ++row) {
                const CellRecord there = ParseCell({column, row});
                if (there.Kind == CellKinds::Item && there.Value[1] == ItemKinds::Exit)
                    return GridPoint{column, row};
            }
        }
        return std::nullopt;
    }
};

TEST(QuestRun, IsPlayedToItsEnd) {
    const int runs = Amount(0, 10), mostBoards = 6; // far runs would take hours
    if (runs == 0) GTEST_SKIP() << "only with --long";
    int farthest = 0;
    Play play("");
    for (int run = 1; run <= runs; ++run) {
        SCOPED_TRACE(run);
        GameState = {};
        ComeTo(48, run % HeroClasses);
        GameState.FirstVisitFlags = List<bool>(4);
        GameState.PlayModeText = PlayModes::Course;
        GameState.Mode3Unlocked = true;
        GameState.PhysicsThrowOn = false;
        play.Open("RecordList");
        play.Do("wait 30\nkey Return\nwait 70\nkey Return\nwait 70");
        RandomSource random(static_cast<std::uint64_t>(run));
        const PlayStyle style = PlayStyle::Sensible(random);
        int boards = 0;
        for (; boards < mostBoards; ++boards) {
            QuestHands hands(play, static_cast<Device>(run % 3));
            AutoPlayer(hands, style, random.Next()).Play();
            if (!hands.IsWon()) break; // he fell, or knows no way
            hands.GoToExit();
            if (GameState.Health <= 0) break;
            play.Frames(240);
            if (Panels::AnyOpen()) play.Do("key Return\nwait 70"); // dice won
            ASSERT_EQ(GameState.DeckPosition, boards + 1);
        }
        farthest = std::max(farthest, boards);
        if (GameState.Health > 0) continue;
        ASSERT_EQ(GameState.RunRecordsNormal.Count(), 1);
        EXPECT_EQ(RunRecord::Parse(GameState.RunRecordsNormal[0])->board, boards + 1);
        play.Frames(400);
        EXPECT_TRUE(play.Object("EndNewRunButton"));
    }
    EXPECT_GE(farthest, 2);
}

} // namespace
