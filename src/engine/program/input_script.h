// Plays the game by a list of commands: actions of a player, and screenshots in between. One command in each
// line. Places are measured from the upper left corner of the screen, as in a screenshot:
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
// The game adds more commands. A command starts when the game has reacted to the ones before. "tap", "key"
// and the press of a finger also wait as a person would, until a panel that has just opened takes them;
// "press" and "keydown" don't.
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
    // Throws ScriptError with name and line, and adds nothing.
    void Add(const std::string& text, const std::string& name);
    // Call it before a frame reads its input. Carries out the commands for this frame.
    void RunFrame();
    bool IsDone() const { return steps.empty() && waits == 0; }
    void Clear();

    // Adds a command of the game. Its argument is the rest of the line.
    static void AddCommand(const std::string& name, std::function<void(const std::string& argument)> run);

private:
    struct Step {
        std::function<void()> run;
        int frames = 0; // to wait before the next step
        int times = 1;
        std::function<bool()> isTooSoon = nullptr; // true: the step still has to wait
    };
    static Step Read(const std::string& line);

    std::deque<Step> steps;
    int waits = 0;
};
