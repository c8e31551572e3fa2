// Several players share a computer. Its disk is sometimes full, and its power fails. Everything that the game
// called saved must still be there for each player.
#include "data/levels/level_text.h"
#include "data/state/game_state.h"
#include "data/tables/new_game.h"
#include "play.h"
#include "save/game_data.h"
#include "save/kept.h"
#include "save/progress_store.h"
#include "save/save_folder.h"
#include "screens/online/player_account.h"

#include <map>
#include <optional>
#include <random>

namespace {

class AccountsTest : public SaveFolderTest {
protected:
    struct Saved {
        int wins = 1, experience = 0; // the hero on the saved board; 0: no board
    };
    std::map<std::string, Saved> told;

    int& Wins() { return Progress.levelsReached[Courses::Journey]; }

    void Start() {
        GuardedFiles::ForgetAll();
        GameState = {};
        BeginNewGame();
        ProgressStore::FindPlayer();
        ProgressStore::LoadProgress();
        InPlay.mode = Modes::Puzzle;
        OpenLevel(InPlay, level);
    }
    const std::string level = GameData::BundledLevel(Modes::Puzzle, "level-1");
    void ExpectOwn() {
        const Saved& own = told[Player.account];
        EXPECT_GE(Wins(), own.wins) << Player.account;
        const auto board = KeptGames::Find({Modes::Puzzle}); // as the menu does
        if (own.experience == 0) return;
        ASSERT_TRUE(board) << Player.account;
        EXPECT_GE(board->game.hero.experience, own.experience) << Player.account;
    }
};

TEST_F(AccountsTest, EachPlayerKeepsEverythingThatWasSaved) {
    std::minstd_rand random(5);
    const auto below = [&](int end) { return static_cast<int>(random() % static_cast<unsigned>(end)); };
    const char* const accounts[] = {"mira", "tomas", "lea"};
    int switches = 0, refusals = 0;
    Start();
    for (int step = 1; step <= Amount(400, 20'000) && !HasFailure(); ++step) {
        SCOPED_TRACE(step);
        std::optional<FullDisk> disk;
        if (below(3) == 0) disk.emplace(static_cast<rlim_t>(below(2) == 0 ? 0 : below(6'000)));
        const std::string before = Player.account;
        const int wins = Wins();
        switch (below(5)) {
        case 0: { // signs in
            const std::string account = accounts[below(3)];
            const bool isNew = !Files::Exists(folder + "/" + account + ".progress");
            const std::string problem = PlayerAccount::TakeAccount(account, {"Name"});
            if (problem.empty() && isNew && before == DefaultFileText) told[account] = told[before];
            (problem.empty() ? switches : refusals) += 1;
            EXPECT_EQ(Player.account, problem.empty() ? account : before);
            EXPECT_TRUE(problem.empty() || Wins() == wins);
            break;
        }
        case 1: {
            const std::string problem = PlayerAccount::SignOut();
            EXPECT_TRUE(problem.empty() || Wins() == wins);
            break;
        }
        case 2:
            if (Wins() < JourneyLevels) ++Wins();
            if (ProgressStore::SaveProgress()) told[Player.account].wins = Wins();
            break;
        case 3:
            InPlay.hero.experience = step;
            if (KeepBoard(Modes::Puzzle, GameEvent::Saves)) told[Player.account].experience = step;
            break;
        case 4: Start(); break; // after a power cut
        }
        ExpectOwn();
    }
    EXPECT_GT(switches, 20);
    EXPECT_GT(refusals, 5);
    EXPECT_EQ(Files::ListFiles(folder, "*.damaged*"), List<std::string>());
}

} // namespace
