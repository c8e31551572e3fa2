// Whoever ends the game from outside, the board in play is there again.
#include "engine/base/files.h"
#include "engine/program/app.h"

#include <gtest/gtest.h>

#include <csignal>
#include <sys/wait.h>
#include <unistd.h>

namespace {

TEST(OutsideEnd, KeepsTheBoardInPlay) {
    const std::string data = testing::TempDir() + "coverfell-outside-end", begun = data + "/begun";
    Files::Replace(data + "/moves", "wait 70\nstate " + begun + "\nwait 1000000000\n");
    const pid_t game = fork();
    if (game == 0) {
        signal(SIGHUP, SIG_DFL); // these tests may outlive their terminal, and then it is ignored
        std::vector<std::string> words = {"game",        "--headless", "--data", data,      "--scene",
                                          "PuzzleBoard", "--level",    "3",      "--input", data + "/moves"};
        std::vector<char*> arguments;
        for (std::string& word : words) arguments.push_back(word.data());
        _exit(App::Run(static_cast<int>(arguments.size()), arguments.data()));
    }
    constexpr int patience = 6000; // hundredths of a second
    for (int i = 0; i < patience && !Files::Exists(begun); ++i) usleep(10'000);
    kill(game, SIGHUP); // its terminal was closed
    int status = 0;
    waitpid(game, &status, 0);
    EXPECT_TRUE(WIFEXITED(status)) << status;
    EXPECT_TRUE(Files::Exists(data + "/puzzle.board"));
    Files::Delete(data);
}

} // namespace
