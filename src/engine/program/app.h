// The program from the first frame to the last: options, the loop, input files. main.cpp and the tests start
// it.
#pragma once

#include "engine/base/containers.h"

#include <cstdint>
#include <functional>
#include <map>
#include <optional>
#include <string>

struct AppOptions {
    bool headless = false; // no window; as fast as the machine can, clocks follow the frames
    bool check = false;    // reads all assets, reports mistakes and ends
    std::string scene;     // opened when the start-up has ended; empty: the game goes its own way
    int frames = -1;       // the program ends after so many frames, the start-up not counted
    std::optional<std::uint64_t> seed;
    std::string screenshot, sound;           // files, written at the end
    std::string data;                        // where it saves; headless: nowhere unless it is given
    std::string input;                       // a file of commands, see input_script.h
    std::map<std::string, std::string> game; // the game's own options
};

namespace App {

// The game adds these in static initialisers:
//   static bool added = App::AddOption("level", "NAME", "plays this level", PlayLevel);
//
// It is called once before the first scene. An option without a value has an empty placeholder.
bool AddOption(const std::string& name, const std::string& placeholder, const std::string& help,
               std::function<void(const std::string& value)> use);
// A command of input files, such as "state FILE".
bool AddCommand(const std::string& name, std::function<void(const std::string& argument)> run);
// A part of --check: adds a line for each mistake and returns what it looked at, like "207 prefabs".
bool AddCheck(std::function<std::string(List<std::string>& mistakes)> check);
// Before the first scene of every run: statics get their first values, so that one test leaves nothing to the
// next.
bool AtStart(std::function<void()> call);
// Runs before the updates of every frame, in all scenes.
bool EachFrame(std::function<void()> call);
// Every few seconds while the game is minimised, when there are no frames.
bool WhileMinimised(std::function<void()> call);
// Runs when the program ends, while the last scene still exists: to save what must not be lost.
bool AtExit(std::function<void()> call);

// The whole program; returns its exit status: 1 when a handler failed.
int Run(int argumentCount, char** arguments);

void Quit();     // after this frame
bool IsEnding(); // the calls of AtExit run
bool IsHeadless();
const std::string& OrderedScene(); // of --scene; may be empty

// The steps of Run, for tests.
bool Start(const AppOptions& options);                            // false: it could not; the log says why
bool RunFrame();                                                  // false: the program has ended
void AddScript(const std::string& text, const std::string& name); // throws ScriptError
bool IsScriptDone();                                              // and the game has seen all of it
void Stop();

} // namespace App
