// Ends the program during a board, as a power cut would. At most a few seconds of play may be lost, also in a
// fight.
#include "board/drawn_level.h"
#include "board/open_board.h"
#include "data/state/player_settings.h"
#include "restarts.h"
#include "save/seen_board.h"

#include <new>
#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

class KilledBoard : public RestartTest, public testing::WithParamInterface<const RuleSet*> {
protected:
    KilledBoard() {
        void* memory =
            mmap(nullptr, sizeof(SeenBoard), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
        seen = new (memory) SeenBoard;
    }
    ~KilledBoard() override { munmap(seen, sizeof(SeenBoard)); }

    void OpenBoardAgain() {
        StartProgram();
        OpenBoard(*GetParam(), BoardStart::AsLeft);
        play->Frames(70);
    }
    void Begin() {
        StartProgram();
        InPlay.mode = GetParam()->mode;
        // The hero can't reach the boss, whose defeat would end the board.
        OpenDrawnLevel({"..m...m..####", ".........#~~~", "m..@..c.h#~~~", ".........#~~b", "..h...m..#~~~"},
                       {{'m', "blob 1"}, {'h', "leech 3"}, {'c', "portal-1"}, {'b', "beetle 9"}});
        play->Open(GetParam()->scene);
        play->Frames(65);
        InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 5000;
    }

    [[noreturn]] void PlayUntilPowerCut(bool first, int frames) {
        prctl(PR_SET_PDEATHSIG, SIGKILL);
        first ? Begin() : OpenBoardAgain();
        Settings.throwsDice = false;
        static constexpr const char* keys[] = {"Left", "Right", "Up", "Down", "Return"};
        seen->WatchUntilPowerCut(frames);
        while (true) {
            play->Do(std::string("key ") + keys[random.Below(std::size(keys))]);
            play->Frames(random.Range(5, 40));
        }
    }

    SeenBoard* seen;
    RandomSource random{22 + static_cast<std::uint64_t>(GTEST_FLAG_GET(random_seed))};
};

TEST_P(KilledBoard, IsKeptExceptForTheLastSeconds) {
    for (int round = 0; round < Amount(2, 40) && !HasFailure(); ++round) {
        const int frames = random.Range(300, 900);
        const pid_t game = fork();
        if (game == 0) PlayUntilPowerCut(round == 0, frames);
        int status = 0;
        waitpid(game, &status, 0);
        ASSERT_EQ(seen->Kind(), GetParam()->mode) << "the game ended before it was killed: " << status;

        OpenBoardAgain();
        seen->Check();
        play.reset();
    }
}

INSTANTIATE_TEST_SUITE_P(Boards, KilledBoard, testing::Values(&PuzzleRules, &JourneyRules),
                         [](const auto& tested) { return std::string(tested.param->scene); });

} // namespace
