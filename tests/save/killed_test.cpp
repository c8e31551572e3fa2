// Kills the game while it saves. Afterwards the file must hold the old progress or the new one, complete.
#include "data/state/game_state.h"
#include "play.h"
#include "save/kept.h"
#include "save/progress_store.h"
#include "save/save_folder.h"

#include <atomic>
#include <chrono>
#include <new>
#include <random>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

class KilledTest : public SaveFolderTest {};

int LevelIn(int number) {
    return 1 + number % 30;
}

// Fills the progress with values that depend on the number. The file has a different length for each number.
void Play(int number) {
    Progress.unusedValue = number;
    Progress.levelsReached.assign(5, LevelIn(number));
    ToOpen.campaignText = std::string(1000 * (number % 50), 'x') + std::to_string(number);
    Progress.heroNames[1][4] = std::to_string(number);
}

void ExpectWhole(int number) {
    EXPECT_EQ(Progress.levelsReached, List<int>(5, LevelIn(number)));
    EXPECT_TRUE(ToOpen.campaignText.ends_with("x" + std::to_string(number)) || number % 50 == 0);
    EXPECT_EQ(Progress.heroNames[1][4], std::to_string(number));
}

// Saves again and again until the process is killed.
struct Saving {
    std::atomic<int> last = 0; // number of the last save that has ended
    std::atomic<bool> failed = false;

    [[noreturn]] void Run() {
        for (int number = last + 1; !failed; ++number) {
            Play(number);
            if (ProgressStore::SaveProgress())
                last = number;
            else
                failed = true;
        }
        _exit(1);
    }
};

TEST_F(KilledTest, AKilledGameLeavesACompleteProgress) {
    GameState = {};
    Play(0);
    auto begin = std::chrono::steady_clock::now();
    ASSERT_TRUE(ProgressStore::SaveProgress());
    std::chrono::duration<double, std::micro> oneSave = std::chrono::steady_clock::now() - begin;

    void* shared = mmap(nullptr, sizeof(Saving), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    ASSERT_NE(shared, MAP_FAILED);
    auto& saving = *new (shared) Saving;
    std::minstd_rand random(7);
    const int rounds = Amount(50, 1000);
    for (int round = 0; round < rounds && !HasFailure(); ++round) {
        const int before = saving.last;
        pid_t child = fork();
        if (child == 0) saving.Run();
        // Waits for at least one complete save, then for a random time within the next ones.
        while (saving.last == before && !saving.failed) usleep(100);
        usleep(static_cast<useconds_t>(oneSave.count() * 2 * (random() % 1000) / 1000));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        ASSERT_FALSE(saving.failed);

        GameState = {};
        ASSERT_TRUE(ProgressStore::LoadProgress());
        int found = Progress.unusedValue;
        EXPECT_TRUE(found == saving.last || found == saving.last + 1)
            << found << " instead of " << saving.last;
        ExpectWhole(found);
        saving.last = found;
    }
    Play(saving.last + 1);
    EXPECT_TRUE(ProgressStore::SaveProgress());
    EXPECT_EQ(Files::ListFiles(folder), (List<std::string>{"Guest.progress", "current.player"}));
    munmap(shared, sizeof(Saving));
}

// The victory must not be saved without deleting the board, nor the other way round.
TEST_F(KilledTest, AVictoryAndTheEndOfItsBoardAreSavedTogether) {
    std::minstd_rand random(3);
    int wins = 0;
    const int rounds = Amount(100, 2000);
    for (int round = 1; round <= rounds && !HasFailure(); ++round) {
        GameState = {};
        InPlay.hero.coins = round;
        ASSERT_TRUE(KeepBoard(Modes::Quest, GameEvent::Saves));
        const pid_t child = fork();
        if (child == 0) {
            Progress.unusedValue = 1;
            KeepBoard(Modes::Quest, GameEvent::Ends);
            _exit(0);
        }
        usleep(static_cast<useconds_t>(random() % 10'000));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);

        GameState = {};
        ASSERT_TRUE(ProgressStore::LoadProgress());
        EXPECT_EQ(KeptGames::HasAny({Modes::Quest}), Progress.unusedValue == 0);
        wins += Progress.unusedValue;
    }
    EXPECT_GT(wins, 0);
    EXPECT_LT(wins, rounds);
}

} // namespace
