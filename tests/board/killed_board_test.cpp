// The power may fail at any moment. The board is there again as it was a few seconds before at most, also in the
// middle of a fight.
#include "board/drawn_level.h"
#include "board/open_board.h"
#include "data/levels/level_text.h"
#include "data/state/player_settings.h"
#include "engine/base/text.h"
#include "restarts.h"

#include <atomic>
#include <new>
#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

std::string Facts() {
    const Hero& hero = InPlay.hero;
    std::string facts = LevelTextOf(InPlay) + TextOf(hero.bag) + ToText(InPlay.fight.on ? InPlay.foe.health : -1);
    for (const int value : {hero.cell.x, hero.cell.y, FloorToInt(hero.health), hero.experience, hero.coins})
        facts += " " + ToText(value);
    return facts + " " + std::to_string(InPlay.luck.State());
}

// What the killed game has shown, frame by frame. Holds no pointers: both programs read it.
struct Shown {
    static constexpr int most = 100'000;
    std::atomic<int> frames = 0;
    std::size_t facts[most];
};

class KilledBoard : public RestartTest, public testing::WithParamInterface<const RuleSet*> {
protected:
    KilledBoard() {
        void* memory = mmap(nullptr, sizeof(Shown), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
        shown = new (memory) Shown;
    }
    ~KilledBoard() override { munmap(shown, sizeof(Shown)); }

    void OpenBoardAgain() {
        StartProgram();
        OpenBoard(*GetParam(), BoardStart::AsLeft);
        play->Frames(70);
    }
    void Begin() {
        StartProgram();
        InPlay.mode = GetParam()->mode;
        // Nobody comes to the boss, who would end it.
        OpenDrawnLevel({"..m...m..####", ".........#~~~", "m..@..c.h#~~~", ".........#~~b", "..h...m..#~~~"},
                       {{'m', "mon_0_1_0"}, {'h', "mon_2_3_0"}, {'c', "item_17_0_0"}, {'b', "mon_3_9_0"}});
        play->Open(GetParam()->scene);
        play->Frames(65);
        InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 5000;
    }

    [[noreturn]] void PlayOn(bool first) {
        prctl(PR_SET_PDEATHSIG, SIGKILL);
        first ? Begin() : OpenBoardAgain();
        Settings.throwsDice = false;
        static constexpr const char* keys[] = {"Left", "Right", "Up", "Down", "Return"};
        while (shown->frames < Shown::most) {
            play->Do(std::string("key ") + keys[random.Below(std::size(keys))]);
            for (int frame = random.Range(5, 40); frame > 0 && shown->frames < Shown::most; --frame) {
                play->Frames(1);
                usleep(500); // the disk has no more time in a game without a window
                shown->facts[shown->frames] = std::hash<std::string>()(Facts());
                ++shown->frames;
            }
        }
        _exit(0);
    }

    Shown* shown;
    RandomSource random{22 + static_cast<std::uint64_t>(GTEST_FLAG_GET(random_seed))};
};

TEST_P(KilledBoard, IsThereAsItWasSecondsBefore) {
    constexpr int framesAtLeast = 300, secondsLost = 6;
    for (int round = 0; round < Amount(2, 40) && !HasFailure(); ++round) {
        shown->frames = 0;
        const int last = framesAtLeast + random.Below(600);
        const pid_t game = fork();
        if (game == 0) PlayOn(round == 0);
        int status = 0;
        while (shown->frames < last && waitpid(game, &status, WNOHANG) == 0) usleep(300);
        kill(game, SIGKILL);
        waitpid(game, &status, 0);
        ASSERT_GE(shown->frames, last) << "the game has ended by itself: " << status;

        OpenBoardAgain();
        const std::size_t found = std::hash<std::string>()(Facts());
        int frame = shown->frames - 1;
        while (frame >= 0 && shown->facts[frame] != found) --frame;
        EXPECT_GE(frame, shown->frames - 60 * secondsLost) << "of " << shown->frames << ": " << Facts();
        play.reset();
    }
}

INSTANTIATE_TEST_SUITE_P(Boards, KilledBoard, testing::Values(&PuzzleRules, &JourneyRules),
                         [](const auto& tested) { return std::string(tested.param->scene); });

} // namespace
