// A week of play in a few seconds: somebody presses whatever comes to hand, in all scenes. He leaves and
// comes back, his disk fills up, and his machine loses its power. Nothing fails or piles up, and nothing is
// lost that he was told is saved.
#include "board/random_presses.h"
#include "data/state/game_state.h"
#include "engine/base/clock.h"
#include "engine/drawing/drawing.h"
#include "save/progress_store.h"
#include "save/save_folder.h"
#include "ui/panels.h"

#include <atomic>
#include <new>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

constexpr const char* scenes[] = {"MainMenu",       "PuzzleMap",   "JourneyMap1",
                                  "JourneyMap3",    "RecordList",  "CampaignBrowser",
                                  "CampaignEditor", "BoardEditor", "StageSelect"};

// What the two sides of a killed game both know.
struct Shared {
    std::atomic<int> wins = 0;        // as last said to be saved
    std::atomic<int> acts = 0;        // of the killed game
    std::atomic<bool> failed = false; // there
};

// Collects what fails, with what led to it. It tells at its end: on a full disk nobody could read it.
class Watch {
public:
    explicit Watch(const List<std::string>& trail)
        : log([this, &trail](const std::string& text, const std::string& details, LogKind kind) {
              const bool isSaving = text.find("was not ") != std::string::npos || text.starts_with("no copy");
              if (kind != LogKind::Exception && (kind != LogKind::Error || isSaving)) return;
              faults += text + " " + details + "\n";
              for (int act = std::max(trail.Count() - 15, 0); act < trail.Count(); ++act)
                  faults += "  " + trail[act] + "\n";
          }) {}
    ~Watch() { EXPECT_EQ(faults, ""); }

private:
    std::string faults;
    Log::Listener log;
};

class Week : public SaveFolderTest {
protected:
    Week() {
        options.data = folder;
        Log::SetQuiet(false);
        void* memory =
            mmap(nullptr, sizeof(Shared), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
        shared = new (memory) Shared;
    }
    ~Week() override {
        GameState = {};
        munmap(shared, sizeof(Shared));
    }

    // Whoever has won much finds everything open.
    void OpenEverything() {
        Play play("MainMenu", options);
        GameState.LevelsReached = {32, 126, 60, 126, 0};
        GameState.LastOpenCampaign = 2;
        GameState.HeroLoadout[0] = {0, 0, 0, 0, 0};
        GameState.HeroLoadout[1] = {1, 1, 1, 1, 1};
        ASSERT_TRUE(ProgressStore::SaveProgress());
    }

    // From one start of the program to its end; what he has won is still there.
    void Sit(int acts) {
        const std::string scene = scenes[random.Below(std::size(scenes))];
        SCOPED_TRACE(scene);
        Play play(scene, options);
        CheckWins();
        const Watch watch(trail);
        for (int act = 0; act < acts && !play.HasEnded() && !testing::Test::HasFailure(); ++act) {
            Act(play);
            ++shared->acts;
            if (random.Below(30) == 0) Win();
        }
    }

    void SitUntilThePowerFails() {
        shared->acts = 0;
        const int last = random.Range(1, 200);
        const pid_t game = fork();
        if (game == 0) {
            Sit(1'000'000);
            shared->failed = HasFailure();
            _exit(0);
        }
        int status = 0;
        while (shared->acts < last && waitpid(game, &status, WNOHANG) == 0) usleep(500);
        usleep(random.Below(5000));
        kill(game, SIGKILL);
        waitpid(game, &status, 0);
        EXPECT_FALSE(shared->failed);
        EXPECT_TRUE(WIFEXITED(status) || WTERMSIG(status) == SIGKILL) << status;
    }

    void SitWithAFullDisk() {
        Play play("MainMenu", options);
        play.ExpectFailures();
        Log::SetQuiet(true);
        const Watch watch(trail);
        {
            FullDisk disk(100);
            for (int act = 0; act < 60 && !play.HasEnded(); ++act) Act(play);
            Win();
        }
        for (int act = 0; act < 30 && !play.HasEnded(); ++act) Act(play);
        Win();
        Log::SetQuiet(false);
    }

    void CheckWins() {
        EXPECT_GE(GameState.UnusedProgressValue, shared->wins) << "he was told that it is saved";
        for (const std::string& file : Files::ListFiles(folder)) {
            EXPECT_EQ(file.find(".damaged"), std::string::npos) << file;
        }
    }

    void Win() {
        ++GameState.UnusedProgressValue;
        const int wins = GameState.UnusedProgressValue;
        if (ProgressStore::SaveProgress()) shared->wins = wins;
    }

    void Act(Play& play) {
        static constexpr const char* keys[] = {"Left", "Right", "Up",   "Down", "1",      "2",        "3",
                                               "4",    "F",     "Q",    "E",    "Return", "Escape",   "Tab",
                                               "F1",   "F5",    "Home", "B",    "-",      "Backspace"};
        static constexpr const char* texts[] = {"a", "|~^`", "../", "12", "ß€", "player_0"};
        const int what = random.Below(100);
        std::string act;
        if (FindObject("ForgetButton")) {
            act = "key Escape"; // nobody begins all over by chance
        } else if (what < 45) {
            act = TapOnAnyButton(random);
        } else if (what < 60) {
            act = TapAt({static_cast<float>(random.Below(960)), static_cast<float>(random.Below(640))});
        } else if (what < 92) {
            act = std::string("key ") + keys[random.Below(std::size(keys))];
        } else if (what < 95) {
            act = std::string("type ") + texts[random.Below(std::size(texts))];
        } else {
            act = random.Below(2) ? "wheel 1" : "wheel -1";
        }
        trail.Add(CurrentScene() + " " + act);
        play.Do(act);
        play.Frames(random.Below(30));
    }

    AppOptions options;
    Shared* shared;
    List<std::string> trail;
    RandomSource random{22};
};

TEST_F(Week, LosesAndBreaksNothing) {
    OpenEverything();
    Pile pile;
    const int sittings = Amount(8, 500);
    for (int sitting = 0; sitting < sittings && !HasFailure(); ++sitting) {
        SCOPED_TRACE("sitting " + ToText(sitting));
        if (sitting % 4 == 1)
            SitUntilThePowerFails();
        else if (sitting % 8 == 6)
            SitWithAFullDisk();
        else
            Sit(random.Range(20, 300));
        if (sitting != sittings / 2 && sitting != sittings - 1) continue;
        Play play("MainMenu", options);
        play.Frames(100);
        pile.IsWeighed() ? pile.ExpectNoMore() : pile.Weigh();
    }
}

} // namespace
