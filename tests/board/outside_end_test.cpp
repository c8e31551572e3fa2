// Ends the game from outside in several ways. The board in play, or what was saved of it, must be there at
// the next start.
#include "board/drawn_level.h"
#include "data/state/board_to_open.h"
#include "engine/base/files.h"
#include "engine/base/text.h"
#include "play.h"
#include "save/save_folder.h"

#include <csignal>
#include <random>
#include <sys/wait.h>
#include <unistd.h>

namespace {

class ExternalShutdown : public SaveFolderTest {
protected:
    // Starts the whole game as another process.
    pid_t Begin(const std::string& scene, const std::string& moves, const std::string& level,
                rlim_t roomOnDisk = RLIM_INFINITY) {
        Files::Replace(folder + "/moves", moves);
        const pid_t game = fork();
        if (game != 0) return game;
        std::signal(SIGHUP, SIG_DFL); // the program that started the tests may ignore this signal
        const FullDisk disk(roomOnDisk);
        std::vector<std::string> words = {"game", "--headless", "--data",          folder,    "--scene",
                                          scene,  "--input",    folder + "/moves", "--level", level};
        std::vector<char*> arguments;
        for (std::string& word : words) arguments.push_back(word.data());
        _exit(App::Run(static_cast<int>(arguments.size()), arguments.data()));
    }
    static int End(pid_t game, int signal = 0) {
        if (signal != 0) kill(game, signal);
        int status = 0;
        waitpid(game, &status, 0);
        return status;
    }
    template<class Condition> static void WaitUntil(Condition condition) {
        constexpr int patience = 60'000; // milliseconds
        for (int i = 0; i < patience && !condition(); ++i) usleep(1000);
    }
};

TEST_F(ExternalShutdown, AClosedTerminalKeepsTheBoardInPlay) {
    const std::string begun = folder + "/begun";
    const pid_t game = Begin("PuzzleBoard", "wait 70\nstate " + begun + "\nwait 1000000000\n", "3");
    WaitUntil([&] { return Files::Exists(begun); });
    kill(game, SIGHUP); // the signal that a closing terminal sends, sometimes twice
    usleep(2000);
    const int status = End(game, SIGHUP);
    EXPECT_TRUE(WIFEXITED(status)) << status;
    EXPECT_TRUE(Files::Exists(folder + "/puzzle.board"));
}

// A power cut must not cost an hour of work in an editor.
TEST_F(ExternalShutdown, BothEditorsSaveTheirWorkRegularly) {
    for (const auto& [editor, work] :
         {std::pair{"BoardEditor", "/work.level"}, {"CampaignEditor", "/work.campaign"}}) {
        const pid_t game = Begin(editor, "wait 1000000000\n", "1");
        WaitUntil([&] { return Files::Exists(folder + work); });
        End(game, SIGKILL);
        EXPECT_TRUE(Files::Exists(folder + work));
    }
}

// The hero walks over the whole board, row by row, and saves after each step.
constexpr int columns = 14, rows = 10;

int StepsUntil(GridPoint cell) {
    return columns * (cell.y - 1) + (cell.y % 2 == 1 ? cell.x - 1 : columns - cell.x);
}

std::string WalkWithSaves(const std::string& told) {
    std::string moves = "wait 70\n";
    for (int step = 1; step < columns * rows; ++step) {
        const char* key = step % columns == 0 ? "Up" : step / columns % 2 == 0 ? "Right" : "Left";
        moves += std::string("key ") + key + "\nwait 8\nkey F5\nwait 2\nstate " + told + "\n";
    }
    return moves + "wait 1000000000\n";
}

// -1: the file does not exist yet.
int StepsIn(const std::string& state) {
    if (!Files::Exists(state)) return -1;
    const std::string text = Files::Read(state), name = "\ngame.hero.cell = ";
    GridPoint cell;
    std::sscanf(text.c_str() + text.find(name) + name.size(), "%d,%d", &cell.x, &cell.y);
    return StepsUntil(cell);
}

TEST_F(ExternalShutdown, SavesOutliveKillsAndFullDisks) {
    std::vector<std::string> drawn(rows, std::string(columns, '.'));
    drawn.back()[0] = '@';
    OpenDrawnLevel(drawn);
    const std::string level = folder + "/level", told = folder + "/told", found = folder + "/found";
    Files::Replace(level, ToOpen.levelText);
    const std::string goOn = "wait 60\ntap 860 32\nwait 80\n";

    std::minstd_rand random(5);
    for (int round = Amount(1, 10); round > 0 && !HasFailure(); --round) {
        const int enough = static_cast<int>(random() % 100);
        const pid_t game = Begin("PuzzleBoard", "wait 20\nkey Escape\n" + WalkWithSaves(told), level);
        WaitUntil([&] { return StepsIn(told) >= enough; });
        usleep(random() % 20'000);
        End(game, SIGKILL);
        const int saved = StepsIn(told);
        ASSERT_GE(saved, enough);

        // With a full disk the hero can go on, but none of that is saved.
        End(Begin("PuzzleMap", goOn + "key Down\nwait 10\nkey F5\nwait 10\n", level, 1000));
        End(Begin("PuzzleMap", goOn + "state " + found + "\n", level));
        const int kept = StepsIn(found);
        EXPECT_TRUE(kept == saved || kept == saved + 1) << kept << " instead of " << saved;
        Files::Delete(told);
    }
}

} // namespace
