// A week of play in a few seconds: presses at random in all scenes, restarts the program, fills the disk and
// cuts the power. Nothing may fail or use more and more memory, and nothing may be lost that the game has
// called saved. tools/play_for_hours repeats this with other random choices.
#include "board/open_board.h"
#include "board/random_presses.h"
#include "board/run_hands.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "levels/seasoned_player.h"
#include "levels/whole_game.h"
#include "save/kept.h"
#include "save/save_folder.h"
#include "save/seen_board.h"
#include "save/told_saved.h"

#include <climits>
#include <execinfo.h>
#include <new>
#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

constexpr const char* scenes[] = {"MainMenu",       "PuzzleMap",   "JourneyMap1",
                                  "JourneyMap3",    "RecordList",  "CampaignBrowser",
                                  "CampaignEditor", "BoardEditor", "StageSelect"};

constexpr const RuleSet* kinds[] = {&PuzzleRules, &JourneyRules, &QuestRules, &CampaignRules};

// Memory that the test shares with the game that it kills.
struct Shared {
    ToldSaved told;
    SeenBoard seen;
    std::atomic<int> acts = 0;        // done by the killed game
    std::atomic<bool> failed = false; // in the killed game
};

// The last actions of the player, to find the cause of a fault.
class Trail {
public:
    // Call it before the action. Ends the program if the action takes longer than any player would wait.
    static void Add(const std::string& act) {
        constexpr int patience = 600; // seconds
        alarm(patience);
        text += "  " + act + "\n";
        if (++acts > 15) text.erase(0, text.find('\n') + 1);
    }
    static const std::string& Text() { return text; }
    static void ShowAtCrash() {
        backtrace(calls, 1); // allocates memory, which is not possible after a crash
        for (const int signal : {SIGALRM, SIGSEGV, SIGBUS, SIGFPE, SIGABRT}) {
            const auto old = std::signal(signal, Show);
            if (old != SIG_DFL) std::signal(signal, old); // a sanitizer's own handler shows more
        }
    }

private:
    static void Show(int signal) {
        dprintf(STDERR_FILENO, "\nEnded by signal %d after:\n%s", signal, text.c_str());
        // For a function shown as PROGRAM(+0x123), addr2line -Cfe PROGRAM 0x123 prints the name.
        backtrace_symbols_fd(calls, backtrace(calls, std::size(calls)), STDERR_FILENO);
        std::signal(signal, SIG_DFL);
        raise(signal);
    }

    static inline std::string text;
    static inline int acts = 0;
    static inline void* calls[50];
};

// Collects failures and the actions before them. Reports them in its destructor, because with a full disk the
// report could not be written.
class Watch {
public:
    Watch()
        : log([this](const std::string& text, const std::string& details, LogKind kind) {
              const bool isSaving = text.find("was not ") != std::string::npos || text.starts_with("no copy");
              if (kind != LogKind::Exception && (kind != LogKind::Error || isSaving)) return;
              faults += text + " " + details + "\n" + Trail::Text();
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
        Trail::ShowAtCrash();
        void* memory =
            mmap(nullptr, sizeof(Shared), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
        shared = new (memory) Shared;
    }
    ~Week() override {
        alarm(0);
        munmap(shared, sizeof(Shared));
    }

    // Sets a progress with which all scenes are open and much can still be won.
    void BeFarOn() {
        Play play("MainMenu", options);
        ComeTo(random.Range(5, 100), random.Below(HeroClasses));
        Progress.levelsReached = {12, 70, 60, 1, 0};
        Progress.loadout[0] = {0, 0, 0, 0, 0};
        Progress.loadout[1] = {1, 1, 1, 1, 1};
        ASSERT_TRUE(ProgressStore::SaveProgress());
    }

    // Starts the program, plays and ends it. First checks that everything called saved is there.
    void Sit(bool playsWell, int acts) {
        Play play("MainMenu", options);
        shared->told.Check();
        const Watch watch;
        if (playsWell)
            PlayWell(play, acts);
        else
            PressAnything(play, acts);
    }

    // Plays to win, from board to board.
    void PlayWell(Play& play, int acts) {
        const RuleSet& rules = *kinds[random.Below(std::size(kinds))];
        Trail::Add(std::string("plays ") + rules.scene);
        WholeGame game(play, rules, static_cast<Device>(random.Below(3)), random.Next());
        game.Begin();
        ExpectAsLeft();
        for (; acts > 0 && !HasFailure(); --acts, ++shared->acts) {
            const WholeGame::End end = game.PlayBoard(random.Range(1, 30));
            Trail::Add(InPlay.level.title + ", " + ToText(static_cast<int>(end)));

            if (end == WholeGame::End::TurnsAreOver) {
                if (random.Below(3) == 0) Save(play);
                continue;
            }
            shared->told.ForgetBoard(rules.mode);
            if (end == WholeGame::End::GaveUp)
                game.StartAgain();
            else
                game.GoOn();
        }
        if (!Panels::AnyOpen() && !InPlay.fight.on) left = {InPlay.mode, BoardFacts()};
    }

    // In the second quest there is nothing new to win. The last board must not lead on to another one.
    void FinishTwoQuests() {
        Play play("MainMenu", options);
        shared->told.Check();
        shared->told.ForgetBoard(Modes::Quest);
        KeepBoard(Modes::Quest, GameEvent::Ends);
        const Watch watch;
        Trail::Add("finishes two quests");
        WholeGame game(play, QuestRules, Device::Keys, random.Next());
        game.Begin();
        for (int quest = 1; quest <= 2 && !HasFailure(); ++quest) {
            SCOPED_TRACE("quest " + ToText(quest));
            InPlay.hero.level = 100; // makes the next board the last one
            WinAndLeave(play);
            if (Board::Instance->IsWon()) game.GoOn(); // otherwise the next board has opened automatically
            WinAndLeave(play);
            for (int press = 0; press < 5 && !FindObject("EndNewRunButton"); ++press)
                play.Do("key Return\nwait 60");
            ASSERT_TRUE(FindObject("EndNewRunButton")) << "the result of the run did not appear";
            game.GoOn();
            EXPECT_EQ(InPlay.run.place, 0);
            EXPECT_GT(InPlay.hero.health, 0);
        }
        left = {};
    }

    // Presses at random, in any scene.
    void PressAnything(Play& play, int acts) {
        for (int kind = Modes::Puzzle; kind <= Modes::Campaign; ++kind) shared->told.ForgetBoard(kind);
        left = {};
        play.Open(scenes[random.Below(std::size(scenes))]);
        for (; acts > 0 && !play.HasEnded() && !HasFailure(); --acts, ++shared->acts) {
            Act(play);
            if (random.Below(30) == 0) Win();
        }
    }

    void SitUntilThePowerFails(bool playsWell) {
        // The power fails between two frames, where it is known what the player has seen, or at any moment,
        // also during a save.
        const bool afterFrame = random.Below(2) == 0;
        const int frames = afterFrame ? random.Range(500, 10'000) : 0;
        const int last = afterFrame ? INT_MAX : random.Range(1, playsWell ? 20 : 200);
        shared->acts = 0;
        alarm(0); // the other process sets its own alarm
        const pid_t game = fork();
        if (game == 0) {
            prctl(PR_SET_PDEATHSIG, SIGKILL); // otherwise the game would run on if the test is ended
            shared->seen.WatchUntilPowerCut(frames);
            Sit(playsWell, 1'000'000);
            shared->failed = HasFailure();
            _exit(0);
        }
        int status = 0;
        pid_t ended = 0;
        for (; shared->acts < last && ended == 0; usleep(500)) ended = waitpid(game, &status, WNOHANG);
        if (ended == 0) {
            usleep(random.Below(5000));
            kill(game, SIGKILL);
            waitpid(game, &status, 0);
        }
        EXPECT_FALSE(shared->failed);
        EXPECT_TRUE(WIFEXITED(status) || WTERMSIG(status) == SIGKILL) << status;
        left = {};
        ++powerCuts;
        if (shared->seen.Kind() != 0) ExpectAsSeen();
    }

    // Opens the board on which the power failed, and compares it with the last states that the player has
    // seen.
    void ExpectAsSeen() {
        Play play("MainMenu", options);
        OpenBoard(*kinds[shared->seen.Kind() - 1], BoardStart::AsLeft);
        play.Frames(70);
        mostLost = std::max(mostLost, shared->seen.Check());
        ++boards;
    }

    void SitWithAFullDisk(bool playsWell) {
        Play play("MainMenu", options);
        shared->told.Check();
        play.ExpectFailures();
        Log::SetQuiet(true);
        const Watch watch;
        {
            // In many cases there is room for the progress, but not for a board.
            FullDisk disk(static_cast<rlim_t>(random.Range(100, 50'000)));
            if (playsWell)
                PlayWell(play, 10);
            else
                PressAnything(play, 60);
            Win();
        }
        if (!playsWell && !play.HasEnded()) PressAnything(play, 30);
        Win();
        Log::SetQuiet(false);
        left = {};
        ++fullDisks;
    }

    // Compares a board with the state in which the player left it.
    void ExpectAsLeft() {
        const auto [kind, facts] = std::exchange(left, {});
        if (kind != InPlay.mode) return;
        EXPECT_EQ(Difference(facts, BoardFacts()), "") << "the board is different from how it was left";
    }

    void Save(Play& play) {
        shared->told.BeforeSave();
        play.Do("key F5\nwait 5");
        if (Reads("Saved. You can come back here")) shared->told.Board();
    }

    void Win() {
        const int wins = ++Progress.unusedValue;
        if (ProgressStore::SaveProgress()) shared->told.Progress(wins);
    }

    void Act(Play& play) {
        static constexpr const char* keys[] = {"Left", "Right", "Up",   "Down", "1",      "2",        "3",
                                               "4",    "F",     "Q",    "E",    "Return", "Escape",   "Tab",
                                               "F1",   "F5",    "Home", "B",    "-",      "Backspace"};
        static constexpr const char* texts[] = {"a", "|~^`", "../", "12", "ß€", "player_0"};
        const int what = random.Below(100);
        std::string act;
        if (FindObject("ForgetButton")) {
            act = "key Escape"; // closes the question, so that the progress is never deleted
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
        Trail::Add(CurrentScene() + " " + act);
        play.Do(act);
        play.Frames(random.Below(30));
    }

    AppOptions options;
    Shared* shared;
    int powerCuts = 0, fullDisks = 0;           // so far
    int boards = 0;                             // compared after power cuts
    double mostLost = 0;                        // seconds of play
    std::pair<int, std::set<std::string>> left; // the kind of the last board, and its state
    // Use --gtest_random_seed=7 for other random choices.
    RandomSource random{22 + static_cast<std::uint64_t>(GTEST_FLAG_GET(random_seed))};
};

TEST_F(Week, LosesAndBreaksNothing) {
    BeFarOn();
    Pile pile;
    const int sittings = Amount(8, 100);
    int sitting = 0;
    for (; sitting < sittings && !HasFailure(); ++sitting) {
        SCOPED_TRACE("sitting " + ToText(sitting));
        const bool playsWell = sitting % 3 == 0;
        if (sitting % 4 == 1)
            SitUntilThePowerFails(playsWell);
        else if (sitting % 8 == 6)
            SitWithAFullDisk(playsWell);
        else if (sitting % 8 == 4)
            FinishTwoQuests();
        else
            Sit(playsWell, playsWell ? random.Range(1, 15) : random.Range(20, 300));
        if (sitting != sittings / 2 && sitting != sittings - 1) continue;
        Play play("MainMenu", options);
        play.Frames(100);
        if (pile.IsWeighed())
            pile.ExpectNoMore();
        else
            pile.Weigh();
    }
    EXPECT_EQ(Files::ListFiles(folder, "*.damaged*"), List<std::string>())
        << "the game took one of its own files for damaged or foreign";
    // tools/play_for_hours reads and adds these numbers.
    std::printf("sittings %d cuts %d disks %d boards %d lost %.1f\n", sitting, powerCuts, fullDisks, boards,
                mostLost);
}

} // namespace
