// The program from the first frame to the last: options, the loop, input files. main.cpp and the tests start
// it.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

struct AppOptions {
    bool headless = false; // no window; as fast as the machine can, clocks follow the frames
    bool check = false;    // reads all assets, reports mistakes and ends
    std::string scene;     // opened after the start-up
    int frames = -1;       // the program ends after so many frames of that scene
    std::optional<std::uint64_t> seed;
    std::string screenshot, sound; // files, written at the end
    std::string data;              // where it saves, instead of the player's own folder
    std::string input;             // a list of commands: see docs/engine.md
};

namespace App {

// The game adds what it needs in a static initialiser or before Run:
//   static bool added = App::AddOption("level", "NAME", "plays this level", [](const std::string& name)
//   {...});
// It is called once before the first scene. An option without a value has an empty placeholder.
bool AddOption(const std::string& name, const std::string& placeholder, const std::string& help,
               std::function<void(const std::string& value)> use);
// A command of input files, such as "state FILE".
bool AddCommand(const std::string& name, std::function<void(const std::string& argument)> run);
// A check of `--check`: adds a line for each mistake, returns a line like "207 prefabs".
bool AddCheck(std::function<std::string(std::vector<std::string>& mistakes)> check);
// Called when the program ends properly, before the last scene is taken down: saves what must not be lost.
bool AtExit(std::function<void()> call);

// The whole program; returns its exit status: 1 when a handler failed.
int Run(int argumentCount, char** arguments);

// Ends the program after this frame.
void Quit();
bool IsHeadless();

// The steps of Run, for tests.
void Start(const AppOptions& options,
           const std::vector<std::pair<std::string, std::string>>& gameOptions = {});
bool RunFrame(); // false: it has been asked to end
void RunCommand(const std::string& line);
void Stop();

} // namespace App
