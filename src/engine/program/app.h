// The program from start to end: options, main loop, input files. main.cpp and the tests start it.
#pragma once

#include "engine/base/containers.h"

#include <cstdint>
#include <functional>
#include <map>
#include <optional>
#include <string>

struct AppOptions {
    bool headless = false; // no window; runs as fast as possible, and time follows the frames
    bool check = false;    // reads all assets, reports mistakes and ends
    std::string scene;     // opens after the start-up; empty: the game decides
    int frames = -1;       // ends the program after this number of frames, without the start-up
    std::optional<std::uint64_t> seed;
    std::string screenshot, sound; // files that are written at the end
    std::string data;              // folder for saved files; headless: empty means that nothing is saved
    std::string input;             // a file of commands, see input_script.h
    std::map<std::string, std::string> game; // the game's own options
};

namespace App {

// The game adds these in static initialisers:
//   static bool added = App::AddOption("level", "NAME", "plays this level", PlayLevel);
//
// The function is called once before the first scene. For an option without a value, leave the second text
// empty.
bool AddOption(const std::string& name, const std::string& placeholder, const std::string& help,
               std::function<void(const std::string& value)> use);
// A command of input files, such as "state FILE".
bool AddCommand(const std::string& name, std::function<void(const std::string& argument)> run);
// Adds a part of --check. It adds a line for each mistake and returns what was checked, such as "207
// prefabs".
bool AddCheck(std::function<std::string(List<std::string>& mistakes)> check);
// Called before the first scene of each run. Resets static variables, so that one test does not affect the
// next.
bool AtStart(std::function<void()> call);
// Called before the updates of each frame, in all scenes.
bool EachFrame(std::function<void()> call);
// Called every few seconds while the game is minimised and has no frames.
bool WhileMinimised(std::function<void()> call);
// Called when the program ends, while the last scene still exists. For saving.
bool AtExit(std::function<void()> call);

// Runs the whole program. Returns its exit status; 1: a handler has failed.
int Run(int argumentCount, char** arguments);

void Quit();     // after this frame
bool IsEnding(); // true during the calls of AtExit
bool IsHeadless();
const std::string& OrderedScene(); // from --scene; may be empty

// The steps of Run, for tests.
bool Start(const AppOptions& options);                            // false: it could not; the log says why
bool RunFrame();                                                  // false: the program has ended
void AddScript(const std::string& text, const std::string& name); // throws ScriptError
bool IsScriptDone(); // true: the game has also reacted to the last command
void Stop();

} // namespace App
