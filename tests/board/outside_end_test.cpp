// Whoever ends the game from outside, the board in play is there again.
#include "engine/base/files.h"
#include "engine/program/app.h"

#include <gtest/gtest.h>

#include <chrono>
#include <csignal>
#include <sys/wait.h>
#include <unistd.h>

namespace {

TEST(OutsideEnd, KeepsTheBoardInPlay) {
    for (int signal : {SIGHUP, SIGTERM}) {
        const std::string data = testing::TempDir() + "coverfell-outside-end";
        const pid_t game = fork();
        if (game == 0) {
            std::vector<std::string> words = {"game",    "--headless",  "--data",  data,        "--scene",
                                              "PuzzleBoard", "--level", "3", "--frames", "100000000"};
            std::vector<char*> arguments;
            for (std::string& word : words) arguments.push_back(word.data());
            _exit(App::Run(static_cast<int>(arguments.size()), arguments.data()));
        }
        // The copy of the level is there when the game has begun; soon after that the board is, too.
        const auto end = std::chrono::steady_clock::now() + std::chrono::minutes(2);
        while (!Files::Exists(data + "/bundled/level-3.level") && std::chrono::steady_clock::now() < end)
            usleep(10'000);
        sleep(3);
        kill(game, signal);
        int status = 0;
        waitpid(game, &status, 0);
        EXPECT_TRUE(WIFEXITED(status)) << status;
        EXPECT_TRUE(Files::Exists(data + "/puzzle.board"));
        Files::Delete(data);
    }
}

} // namespace
