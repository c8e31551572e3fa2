// The game may be killed at any moment, also while it saves: the player finds either the old progress or the
// new one.
#include "data/game_state.h"
#include "play.h"
#include "save/progress_store.h"
#include "save/save_folder.h"

#include <random>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

class KilledTest : public SaveFolderTest {};

// A progress in which everything tells its number, and whose length differs from the one before.
void Play(int number) {
    GameState.UnusedProgressValue = number;
    GameState.LevelsReached.assign(5, number);
    GameState.CatalogText = std::string(1000 * (number % 50), 'x') + std::to_string(number);
    GameState.HeroNames[1][4] = std::to_string(number);
}

void ExpectWhole(int number) {
    EXPECT_EQ(GameState.LevelsReached, List<int>(5, number));
    EXPECT_TRUE(GameState.CatalogText.ends_with("x" + std::to_string(number)) || number % 50 == 0);
    EXPECT_EQ(GameState.HeroNames[1][4], std::to_string(number));
}

TEST_F(KilledTest, TheProgressIsWhole) {
    GameState = {};
    Play(0);
    ASSERT_TRUE(ProgressStore::SaveProgress());
    auto* saved = static_cast<int*>(
        mmap(nullptr, sizeof(int), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    *saved = 0;
    std::minstd_rand random(7);
    for (int round = 0; round < Amount(50, 1000) && !HasFailure(); ++round) {
        pid_t child = fork();
        if (child == 0) {
            for (int number = *saved + 1;; ++number) {
                Play(number);
                if (!ProgressStore::SaveProgress()) _exit(1);
                *saved = number;
            }
        }
        // On a busy machine the first save may be long in coming. Every other round waits for it.
        const int before = *saved;
        for (int wait = 0; round % 2 == 1 && *static_cast<volatile int*>(saved) == before && wait < 5000;
             ++wait)
            usleep(1000);
        usleep(random() % 20'000);
        kill(child, SIGKILL);
        int status;
        waitpid(child, &status, 0);
        EXPECT_TRUE(WIFSIGNALED(status));

        GameState = {};
        ASSERT_TRUE(ProgressStore::LoadProgress());
        int found = GameState.UnusedProgressValue;
        EXPECT_TRUE(found == *saved || found == *saved + 1) << found << " instead of " << *saved;
        ExpectWhole(found);
        *saved = found;
    }
    EXPECT_GT(*saved, 10);
    Play(*saved + 1);
    EXPECT_TRUE(ProgressStore::SaveProgress());
    EXPECT_EQ(Files::ListFiles(folder), (List<std::string>{"Guest.progress", "current.player"}));
    munmap(saved, sizeof(int));
    GameState = {};
}

} // namespace
