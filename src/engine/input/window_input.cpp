#include "engine/input/window_input.h"

#include "engine/drawing/screen.h"
#include "engine/input/input_events.h"

#include <SDL.h>

#include <map>

namespace {

std::map<SDL_FingerID, int> fingerNumbers;

// Small numbers that stay with their finger until it is lifted.
int NumberOf(SDL_FingerID finger, bool lifted) {
    auto found = fingerNumbers.find(finger);
    if (found != fingerNumbers.end()) {
        int number = found->second;
        if (lifted) fingerNumbers.erase(found);
        return number;
    }
    int number = 0;
    while (std::any_of(fingerNumbers.begin(), fingerNumbers.end(),
                       [&](auto& each) { return each.second == number; })) {
        ++number;
    }
    if (!lifted) fingerNumbers[finger] = number;
    return number;
}

// The mouse is counted in the window's points, which may be larger than its pixels.
Vector2 FromPoints(Uint32 windowId, float x, float y) {
    SDL_Window* window = SDL_GetWindowFromID(windowId);
    int points = 0, pixels = 0;
    if (window) {
        SDL_GetWindowSize(window, &points, nullptr);
        SDL_GetWindowSizeInPixels(window, &pixels, nullptr);
    }
    float scale = points > 0 ? static_cast<float>(pixels) / static_cast<float>(points) : 1;
    return Screen::FromWindow(x * scale, y * scale);
}

void TakeFinger(const SDL_TouchFingerEvent& event) {
    TouchPhase phase = event.type == SDL_FINGERDOWN ? TouchPhase::Began
                       : event.type == SDL_FINGERUP ? TouchPhase::Ended
                                                    : TouchPhase::Moved;
    int number = NumberOf(event.fingerId, phase == TouchPhase::Ended);
    if (SDL_GetTouchDeviceType(event.touchId) == SDL_TOUCH_DEVICE_DIRECT) {
        int width = 0, height = 0;
        if (SDL_Window* window = SDL_GetWindowFromID(event.windowID)) {
            SDL_GetWindowSizeInPixels(window, &width, &height);
        }
        Vector2 place =
            Screen::FromWindow(event.x * static_cast<float>(width), event.y * static_cast<float>(height));
        InputEvents::FingerMoved(number, place, phase);
    } else {
        Vector2 place = {event.x * static_cast<float>(Screen::Width()),
                         (1 - event.y) * static_cast<float>(Screen::Height())};
        InputEvents::PadFingerMoved(number, place, phase);
    }
}

void TakeMouseButton(const SDL_MouseButtonEvent& event) {
    if (event.which == SDL_TOUCH_MOUSEID) return; // the finger itself is reported too
    InputEvents::PointerMoved(
        FromPoints(event.windowID, static_cast<float>(event.x), static_cast<float>(event.y)));
    bool down = event.type == SDL_MOUSEBUTTONDOWN;
    if (event.button == SDL_BUTTON_LEFT) InputEvents::MouseButtonChanged(MouseButton::Left, down);
    if (event.button == SDL_BUTTON_MIDDLE) InputEvents::MouseButtonChanged(MouseButton::Middle, down);
    if (event.button == SDL_BUTTON_RIGHT) InputEvents::MouseButtonChanged(MouseButton::Right, down);
}

} // namespace

namespace WindowInput {

void Take(const SDL_Event& event) {
    switch (event.type) {
    case SDL_MOUSEMOTION:
        if (event.motion.which != SDL_TOUCH_MOUSEID) {
            InputEvents::PointerMoved(FromPoints(event.motion.windowID, static_cast<float>(event.motion.x),
                                                 static_cast<float>(event.motion.y)));
        }
        break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP: TakeMouseButton(event.button); break;
    case SDL_MOUSEWHEEL: InputEvents::WheelTurned(event.wheel.preciseY); break;
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP: TakeFinger(event.tfinger); break;
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        InputEvents::KeyChanged(SDL_GetKeyName(event.key.keysym.sym), event.type == SDL_KEYDOWN,
                                event.key.keysym.mod & KMOD_SHIFT, event.key.keysym.mod & KMOD_CTRL);
        break;
    case SDL_TEXTINPUT: InputEvents::TextTyped(event.text.text); break;
    case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) InputEvents::FocusLost();
        break;
    default: break;
    }
}

void Refresh() {
    if (Input::IsTyping() == static_cast<bool>(SDL_IsTextInputActive())) return;
    if (Input::IsTyping())
        SDL_StartTextInput();
    else
        SDL_StopTextInput();
}

} // namespace WindowInput
