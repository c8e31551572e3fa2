#include "engine/program/input_script.h"

#include "engine/base/text.h"
#include "engine/drawing/drawing.h"
#include "engine/drawing/screen.h"
#include "engine/input/input_events.h"
#include "engine/objects/world.h"
#include "engine/pictures/pixel_image.h"
#include "engine/program/app.h"

#include <SDL_keyboard.h>

#include <climits>
#include <map>
#include <sstream>

namespace {

constexpr int filmPictures = 10, filmFrames = 6; // number of pictures; frames between two of them

std::map<std::string, std::function<void(const std::string&)>>& GameCommands() {
    static std::map<std::string, std::function<void(const std::string&)>> commands;
    return commands;
}

int Number(const std::string& text, int least, int most) {
    const int number = ParseInt(text);
    if (number < least || number > most)
        throw ScriptError("'" + text + "' is not between " + ToText(least) + " and " + ToText(most));
    return number;
}

Vector2 Place(const std::string& x, const std::string& y) {
    return {ParseFloat(x), static_cast<float>(Screen::Height()) - ParseFloat(y)};
}

// Like a keyboard: a key with a letter also writes that letter.
void PressKey(const std::string& key) {
    InputEvents::KeyChanged(key, true);
    if (key.size() == 1) InputEvents::TextTyped(std::string(1, static_cast<char>(std::tolower(key[0]))));
    if (key == "Space") InputEvents::TextTyped(" ");
}

void LiftFinger(int finger) {
    for (const Touch& touch : Input::Touches()) {
        if (touch.finger == finger) InputEvents::FingerMoved(finger, touch.position, TouchPhase::Ended);
    }
}

// A film of one second: ten pictures of a part of the screen, in two rows.
std::function<void()> Film(const std::string& path, int left, int above, int width, int height) {
    constexpr int perRow = 5;
    return [=, film = PixelImage(perRow * width, filmPictures / perRow * height), taken = 0]() mutable {
        PixelImage picture(width, height);
        picture.Blend(Drawing::Snapshot(), -left, -above);
        film.Blend(picture, taken % perRow * width, taken / perRow * height);
        if (++taken == filmPictures) film.WritePng(path);
    };
}

std::string KeyNamed(const std::string& name) {
    SDL_Keycode key = SDL_GetKeyFromName(name.c_str());
    if (key == SDLK_UNKNOWN) throw ScriptError("there is no key '" + name + "'");
    return SDL_GetKeyName(key);
}

} // namespace

void InputScript::AddCommand(const std::string& name, std::function<void(const std::string&)> run) {
    GameCommands()[name] = std::move(run);
}

InputScript::Step InputScript::Read(const std::string& line) {
    std::istringstream words(line);
    std::string name, word;
    words >> name;
    std::string argument = line.size() > name.size() ? line.substr(name.size() + 1) : "";
    std::vector<std::string> given;
    while (words >> word) given.push_back(word);
    auto takes = [&](std::size_t count) {
        if (given.size() != count)
            throw ScriptError("'" + name + "' takes " + std::to_string(count) + " values");
    };

    if (name == "wait") {
        takes(1);
        return {nullptr, Number(given[0], 0, INT_MAX)};
    }
    if (name == "tap" || name == "press") {
        takes(2);
        const Vector2 place = Place(given[0], given[1]);
        const auto press = [place, tap = name == "tap"] {
            InputEvents::PointerMoved(place);
            InputEvents::MouseButtonChanged(MouseButton::Left, true);
            if (tap) InputEvents::MouseButtonChanged(MouseButton::Left, false);
        };
        if (name == "press") return {press};
        return {press, 0, 1, [place] { return InputEvents::IsTooSoonForClick(place); }};
    }
    if (name == "move") {
        takes(2);
        return {[place = Place(given[0], given[1])] { InputEvents::PointerMoved(place); }};
    }
    if (name == "release") {
        takes(0);
        return {[] { InputEvents::MouseButtonChanged(MouseButton::Left, false); }};
    }
    if (name == "finger") {
        if (given.size() == 2 && given[1] == "release") {
            return {[finger = ParseInt(given[0])] { LiftFinger(finger); }};
        }
        takes(4);
        if (given[1] != "press" && given[1] != "move")
            throw ScriptError("a finger can press, move and release");
        const Vector2 place = Place(given[2], given[3]);
        const bool presses = given[1] == "press";
        return {[finger = ParseInt(given[0]), place, presses] {
                    InputEvents::FingerMoved(finger, place, presses ? TouchPhase::Began : TouchPhase::Moved);
                },
                0, 1, [=] { return presses && InputEvents::IsTooSoonForClick(place); }};
    }
    if (name == "wheel") {
        takes(1);
        return {[notches = ParseFloat(given[0])] { InputEvents::WheelTurned(notches); }};
    }
    if (name == "keydown") return {[key = KeyNamed(argument)] { PressKey(key); }};
    if (name == "key") {
        return {[key = KeyNamed(argument)] {
                    PressKey(key);
                    InputEvents::KeyChanged(key, false);
                },
                0, 1, InputEvents::IsTooSoon};
    }
    if (name == "keyup") {
        return {[key = KeyNamed(argument)] { InputEvents::KeyChanged(key, false); }};
    }
    if (name == "type") {
        return {[argument] { InputEvents::TextTyped(argument); }};
    }
    if (name == "screenshot") {
        if (argument.empty()) throw ScriptError("'screenshot' takes a file name");
        // The picture is taken at the end of this frame, so the next command has to wait for it.
        return {[argument] { Drawing::SaveScreenshot(argument); }, 1};
    }
    if (name == "film") {
        takes(5);
        const int width = Screen::Width(), height = Screen::Height();
        return {Film(given[0], Number(given[1], 0, width), Number(given[2], 0, height),
                     Number(given[3], 1, width), Number(given[4], 1, height)),
                filmFrames, filmPictures};
    }
    if (name == "quit") {
        takes(0);
        return {[] { App::Quit(); }};
    }
    auto found = GameCommands().find(name);
    if (found == GameCommands().end()) throw ScriptError("there is no command '" + name + "'");
    return {[&run = found->second, argument] { run(argument); }};
}

void InputScript::Add(const std::string& text, const std::string& name) {
    std::deque<Step> read;
    int number = 0;
    for (std::string line : Split(text, '\n')) {
        ++number;
        if (line.ends_with('\r')) line.pop_back();
        if (line.empty() || line[0] == '#') continue;
        try {
            read.push_back(Read(line));
        } catch (const Failure& failure) {
            throw ScriptError(name + ":" + std::to_string(number) + ": " + failure.what());
        }
    }
    steps.insert(steps.end(), read.begin(), read.end());
}

void InputScript::RunFrame() {
    if (waits > 0) --waits;
    while (waits == 0 && !steps.empty() && !InputEvents::AreWaiting()) {
        if (steps.front().isTooSoon && steps.front().isTooSoon()) return;
        Step step = steps.front();
        steps.pop_front();
        if (step.run) World::Guard([] { return std::string("input file"); }, step.run);
        waits = step.frames;
        if (--step.times > 0) steps.push_front(std::move(step));
    }
}

void InputScript::Clear() {
    steps.clear();
    waits = 0;
}
