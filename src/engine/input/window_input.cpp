#include "engine/input/window_input.h"

#include "engine/drawing/screen.h"
#include "engine/input/input_events.h"

#include <SDL.h>

#include <map>

namespace {

std::map<SDL_FingerID, int> fingerNumbers;

// A number for each finger, the same until the finger is lifted.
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

// Mouse events use the window's points, which can be larger than pixels.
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
    if (event.which == SDL_TOUCH_MOUSEID) return; // the finger sends its own events
    InputEvents::PointerMoved(
        FromPoints(event.windowID, static_cast<float>(event.x), static_cast<float>(event.y)));
    bool down = event.type == SDL_MOUSEBUTTONDOWN;
    if (event.button == SDL_BUTTON_LEFT) InputEvents::MouseButtonChanged(MouseButton::Left, down);
    if (event.button == SDL_BUTTON_MIDDLE) InputEvents::MouseButtonChanged(MouseButton::Middle, down);
    if (event.button == SDL_BUTTON_RIGHT) InputEvents::MouseButtonChanged(MouseButton::Right, down);
}

bool IsLatinLetter(SDL_Keycode sign) {
    return sign >= SDLK_a && sign <= SDLK_z;
}

// Letters and digits are named by their place, so that W A S D always form a cross and all keys work on
// keyboards for other alphabets. A place has the name of its key on an American keyboard.
std::string NameOfKey(const SDL_Keysym& key) {
    const std::string printed = SDL_GetKeyName(key.sym), place = SDL_GetScancodeName(key.scancode);
    const bool hasSign = key.sym > SDLK_SPACE && !(key.sym & SDLK_SCANCODE_MASK) && key.sym != SDLK_DELETE;
    if (!hasSign || place.empty()) return printed;
    if (Input::IsTyping() && IsLatinLetter(key.sym)) return printed; // Ctrl+A is the key with the letter A
    const bool isLetterOrDigit =
        IsLatinLetter(key.sym) || (key.scancode >= SDL_SCANCODE_A && key.scancode <= SDL_SCANCODE_0);
    return isLetterOrDigit || !InputEvents::IsBound(printed) ? place : printed;
}

void TakeKey(const SDL_KeyboardEvent& event) {
    static std::map<SDL_Scancode, std::string>
        held; // the name with which each key was pressed, for its release
    const SDL_Keysym& key = event.keysym;
    if (event.type == SDL_KEYUP) {
        const auto found = held.find(key.scancode);
        if (found == held.end()) return;
        InputEvents::KeyChanged(found->second, false);
        held.erase(found);
        return;
    }
    // Alt+Return and the like are for the desktop.
    if (key.mod & (KMOD_ALT | KMOD_GUI)) return;
    const std::string& name = held.try_emplace(key.scancode, NameOfKey(key)).first->second;
    InputEvents::KeyChanged(name, true, key.mod & KMOD_SHIFT, key.mod & KMOD_CTRL);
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
    case SDL_KEYUP: TakeKey(event.key); break;
    case SDL_TEXTINPUT:
        // Some keyboards also write a letter when Ctrl is held.
        if (!(SDL_GetModState() & KMOD_CTRL)) InputEvents::TextTyped(event.text.text);
        break;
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
