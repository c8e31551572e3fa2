// The game may be killed at any moment, also while it saves: the player finds either the old progress or the
// new one.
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

// A progress in which everything tells its number, and whose length differs from the one before.
void Play(int number) {
    Progress.unusedValue = number;
    Progress.levelsReached.assign(5, number);
    ToOpen.campaignText = std::string(1000 * (number % 50), 'x') + std::to_string(number);
    Progress.heroNames[1][4] = std::to_string(number);
}

void ExpectWhole(int number) {
    EXPECT_EQ(Progress.levelsReached, List<int>(5, number));
    EXPECT_TRUE(ToOpen.campaignText.ends_with("x" + std::to_string(number)) || number % 50 == 0);
    EXPECT_EQ(Progress.heroNames[1][4], std::to_string(number));
}

// Saves one progress after the other until it is killed.
struct Saving {
    std::atomic<int> last = 0; // the newest progress that was saved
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

TEST_F(KilledTest, TheProgressIsWhole) {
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
        // However slow the machine is: after at least one whole save, anywhere within the next ones.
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
    GameState = {};
}

// Either he has won and his board is over, or both are still to come.
TEST_F(KilledTest, AVictoryAndTheEndOfItsBoardAreOneChange) {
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
    GameState = {};
}

} // namespace
