// A list of commands that plays the game: what a player does, and pictures and states taken on the way. One a
// line; places count from the upper left corner of the screen, as in a screenshot:
//
//   wait 30                  frames
//   tap 480 320              press 480 320, move 500 320, release
//   finger 2 press 300 200   finger 2 move 320 200, finger 2 release
//   wheel 1
//   key Left                 keydown Left, keyup Left
//   type hello
//   screenshot FILE
//   film FILE 200 100 160 160    one second of this part of the screen: its left, top, width, height
//   quit
//
// and the commands that the game adds. A command is carried out when the game has seen what the ones before
// did.
#pragma once

#include "engine/base/failures.h"

#include <deque>
#include <functional>
#include <string>

struct ScriptError : Failure {
    using Failure::Failure;
};

class InputScript {
public:
    // Throws ScriptError with name and line; then nothing was added.
    void Add(const std::string& text, const std::string& name);
    // Before a frame takes in its input: carries out what is due in it.
    void RunFrame();
    bool IsDone() const { return steps.empty() && waits == 0; }
    void Clear();

    // A command of the game's own; the rest of the line is its argument.
    static void AddCommand(const std::string& name, std::function<void(const std::string& argument)> run);

private:
    struct Step {
        std::function<void()> run;
        int frames = 0; // that pass before the next step
        int times = 1;
    };
    static Step Read(const std::string& line);

    std::deque<Step> steps;
    int waits = 0;
};
