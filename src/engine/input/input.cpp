#include "engine/input/input.h"

#include "engine/base/clock.h"
#include "engine/base/failures.h"
#include "engine/input/input_events.h"

#include <SDL_keyboard.h>

#include <cmath>
#include <deque>
#include <map>
#include <variant>

namespace {

template<class T> using ByName = std::map<std::string, T, std::less<>>;

// The state of a key or button, and its changes in this frame.
struct Switch {
    bool held = false, pressed = false, released = false;
    bool HasChanged() const { return pressed || released; }
    void Set(bool down) {
        if (held == down) return;
        held = down;
        (down ? pressed : released) = true;
    }
    void Forget() { held = pressed = released = false; }
};
struct Key : Switch {
    bool isUsedUp = false; // the player still holds it, but only its next press counts
};
struct Button : Switch {
    std::vector<std::string> keys;
};
enum class AxisSource { Wheel, MouseX, MouseY };

const std::string mouseNames[] = {"Left mouse button", "Middle mouse button", "Right mouse button"};

// Keys and mouse buttons; the first finger presses the left mouse button.
ByName<Key> keys;
ByName<Button> buttons;
ByName<AxisSource> axes;

Vector2 pointer, pointerBefore;
List<Vector2> pointerPath;
float wheel = 0, wheelRest = 0;
int wholeNotches = 0;
List<Touch> touches, padTouches;
int firstFinger = -1;
bool hasPointer = true;
List<TypedKey> typed;
const void* keyboardOwner = nullptr;
bool ownerUsesReturn = false;

// The last change of what the player sees.
struct ScreenChange {
    static constexpr double longAgo = -100;
    double time = longAgo;
    int framesToDraw = 0;   // until the player can see it; the first ones may be slow
    bool surprises = false; // a player who is busy pressing keys or buttons did not expect it
    bool cameByItself = false;
    bool byClick = false;
    Vector2 place; // of the click
};
ScreenChange change;
double lastPress = ScreenChange::longAgo, lastClick = ScreenChange::longAgo;
double lastTooSoon = ScreenChange::longAgo; // when a press was ignored because of the last change

struct Moved {
    Vector2 position;
};
struct KeyEvent {
    std::string key;
    bool down = false, shift = false, control = false;
};
struct Turned {
    float notches;
};
struct Text {
    std::string text;
};
struct PadTouch {
    Touch touch;
};
struct LostFocus {};
using Event = std::variant<Moved, KeyEvent, Turned, Text, Touch, PadTouch, LostFocus>;
std::deque<Event> waiting;

bool IsHeldWith(const Button& button, const std::string& key, bool down) {
    for (const std::string& each : button.keys) {
        if (each == key ? down : keys[each].held) return true;
    }
    return false;
}

// False: the key, or a button that uses it, has already changed in this frame. Then the event waits for the
// next frame.
bool ChangeKey(const std::string& key, bool down) {
    Key& state = keys[key];
    if (state.held == down) return true;
    if (state.HasChanged()) return false;
    for (const auto& [name, button] : buttons) {
        if (button.HasChanged() && IsHeldWith(button, key, down) != button.held) return false;
    }
    for (auto& [name, button] : buttons) button.Set(IsHeldWith(button, key, down));
    state.Set(down);
    if (down) lastPress = Time::RealSeconds();
    return true;
}

bool IsMouse(const std::string& key) {
    return std::find(std::begin(mouseNames), std::end(mouseNames), key) != std::end(mouseNames);
}

bool WritesOrMovesCursor(const std::string& key) {
    static const std::string editing[] = {"Left",   "Right",    "Up",        "Down",   "Home", "End",
                                          "PageUp", "PageDown", "Backspace", "Delete", "Space"};
    bool keypad = key.starts_with("Keypad ") && key != "Keypad Enter";
    bool oneSign = !key.empty() && (key.size() == 1 || (key[0] & 0x80));
    return keypad || oneSign || std::find(std::begin(editing), std::end(editing), key) != std::end(editing);
}

bool Apply(const KeyEvent& event) {
    const TypedKey asTyped = {"", event.key, event.shift, event.control};
    const bool flips = keyboardOwner && ownerUsesReturn && (asTyped.IsReturn() || event.key == "Space");
    bool writes = !flips && WritesOrMovesCursor(event.key);
    if (event.down && writes && keyboardOwner) {
        bool sign = event.key.size() == 1 || event.key == "Space" || event.key.starts_with("Keypad ");
        if (!sign || event.control) typed.Add(asTyped);
        return true;
    }
    Key& key = keys[event.key];
    const bool isClick = event.key == mouseNames[0];
    if (key.isUsedUp) {
        key.isUsedUp = event.down; // a held key is reported again and again
        return true;
    }
    if (event.down && !key.held &&
        (isClick ? InputEvents::IsTooSoonForClick(pointer) : InputEvents::IsTooSoon())) {
        key.isUsedUp = true;
        lastTooSoon = Time::RealSeconds();
        return true;
    }
    if (event.down && flips) {
        typed.Add(asTyped);
        key.isUsedUp = true;
        return true;
    }
    bool repeated = event.down && key.held;
    if (!ChangeKey(event.key, event.down)) return false;
    if (event.down) hasPointer = IsMouse(event.key);
    if (isClick) lastClick = Time::RealSeconds();
    if (event.down && !repeated && !IsMouse(event.key)) typed.Add(asTyped);
    return true;
}

bool Apply(const Moved& event) {
    // A press belongs to the place where it was made, so a later movement waits for the next frame.
    for (const std::string& name : mouseNames) {
        if (keys[name].HasChanged() && !(event.position == pointer)) return false;
    }
    pointer = event.position;
    hasPointer = true;
    pointerPath.Add(pointer);
    return true;
}

bool Apply(const Turned& event) {
    wheel += event.notches;
    if (wheelRest * event.notches < 0) wheelRest = 0;
    wheelRest += event.notches;
    return true;
}

bool Apply(const Text& event) {
    typed.Add({event.text, "", false, false});
    if (keyboardOwner) change.surprises = false; // the player has seen the text field
    return true;
}

bool HasEnded(const Touch& touch) {
    return touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled;
}

Touch* FindTouch(List<Touch>& all, int finger) {
    auto found =
        std::find_if(all.begin(), all.end(), [=](const Touch& touch) { return touch.finger == finger; });
    return found == all.end() ? nullptr : &*found;
}

// Updates the list of fingers. False: the event has to wait for the next frame.
bool Follow(List<Touch>& all, const Touch& event) {
    Touch* known = FindTouch(all, event.finger);
    if (!known) {
        if (event.phase != TouchPhase::Began) return true;
        all.Add(event);
        all.back().since = Time::RealSeconds();
        return true;
    }
    if (HasEnded(*known)) return event.phase != TouchPhase::Began;
    if (known->phase == TouchPhase::Began) return false;
    known->position = event.position;
    known->phase = HasEnded(event) ? event.phase : TouchPhase::Moved;
    return true;
}

bool Apply(const PadTouch& event) {
    return Follow(padTouches, event.touch);
}

bool Apply(const Touch& event) {
    Touch* known = FindTouch(touches, event.finger);
    // The pointer is the finger that comes down while no other finger is there.
    if (!known && event.phase == TouchPhase::Began && std::all_of(touches.begin(), touches.end(), HasEnded)) {
        if (InputEvents::IsTooSoonForClick(event.position)) {
            lastTooSoon = Time::RealSeconds();
            return true;
        }
        if (!Apply(Moved{event.position}) || !ChangeKey(mouseNames[0], true)) return false;
        firstFinger = event.finger;
        lastClick = Time::RealSeconds();
    } else if (known && !HasEnded(*known) && known->phase != TouchPhase::Began &&
               event.finger == firstFinger) {
        if (HasEnded(event) ? !ChangeKey(mouseNames[0], false) : !Apply(Moved{event.position})) return false;
        hasPointer = !HasEnded(event);
    } else if (!known && HasEnded(event) && event.finger == firstFinger) {
        hasPointer = false; // its press was used up
    }
    return Follow(touches, event);
}

void UseUp() {
    for (auto& [name, key] : keys) {
        key.isUsedUp = key.isUsedUp || (key.held && !IsMouse(name));
        key.Forget();
    }
    for (auto& [name, button] : buttons) button.Forget();
    for (Touch& touch : touches) touch.phase = TouchPhase::Cancelled;
    typed.clear();
}

// The player may release everything while another window has the focus.
bool Apply(const LostFocus&) {
    UseUp();
    for (auto& [name, key] : keys) key.isUsedUp = false;
    return true;
}

void ChangeScreen(bool opened, bool byItself = false) {
    constexpr double secondsOfClick = 0.4, secondsOfHaste = 3;
    constexpr int framesToDraw = 3;
    const double now = Time::RealSeconds(), sincePress = now - std::max(lastPress, lastTooSoon);
    const bool closesByItself = !opened && sincePress > secondsOfClick;
    change = {now,
              framesToDraw,
              (opened || closesByItself) && sincePress < secondsOfHaste,
              byItself,
              now - lastClick < secondsOfClick,
              pointer};
    UseUp();
}

template<class Map> auto& FindIn(Map& map, std::string_view name, const char* kind) {
    auto found = map.find(name);
    if (found == map.end()) {
        throw Failure("assets/project.yaml has no " + std::string(kind) + " '" + std::string(name) + "'");
    }
    return found->second;
}

const Switch& FindKey(std::string_view name) {
    auto found = keys.find(name);
    if (found != keys.end()) return found->second;
    std::string text(name);
    if (SDL_GetKeyFromName(text.c_str()) == SDLK_UNKNOWN) throw Failure("there is no key '" + text + "'");
    return keys[text];
}

const Switch& FindMouse(MouseButton button) {
    return keys[mouseNames[static_cast<int>(button)]];
}

// Keyboards for other alphabets also have the Latin letters, at the places of an American one.
std::string PrintedOn(const std::string& key) {
    constexpr SDL_Keycode lastLatinLetter = 0x24f;
    // Dvorak keyboards have these signs in place of letters. In a sentence they need a name.
    static const std::map<SDL_Keycode, const char*> signs = {
        {'\'', "Apostrophe"}, {',', "Comma"}, {'.', "Full stop"}, {';', "Semicolon"}};
    const SDL_Keycode sign = SDL_GetKeyFromScancode(SDL_GetScancodeFromName(key.c_str()));
    if (const auto named = signs.find(sign); named != signs.end()) return named->second;
    return sign > SDLK_SPACE && sign <= lastLatinLetter ? SDL_GetKeyName(sign) : key;
}

} // namespace

namespace Input {

bool Held(std::string_view button) {
    return FindIn(buttons, button, "button").held;
}
bool Pressed(std::string_view button) {
    return FindIn(buttons, button, "button").pressed;
}
bool Released(std::string_view button) {
    return FindIn(buttons, button, "button").released;
}

bool HasButton(const std::string& name) {
    return buttons.contains(name);
}

void SomethingOpened(bool byItself) {
    ChangeScreen(true, byItself);
}
void SomethingClosed() {
    ChangeScreen(false);
}

float Axis(std::string_view axis) {
    switch (FindIn(axes, axis, "axis")) {
    case AxisSource::Wheel: return static_cast<float>(wholeNotches);
    case AxisSource::MouseX: return pointer.x - pointerBefore.x;
    case AxisSource::MouseY: return pointer.y - pointerBefore.y;
    }
    return 0;
}

Vector2 PointerPosition() {
    return pointer;
}
bool HasPointer() {
    return hasPointer;
}
const List<Vector2>& PointerPath() {
    return pointerPath;
}
bool MouseHeld(MouseButton button) {
    return FindMouse(button).held;
}
bool MousePressed(MouseButton button) {
    return FindMouse(button).pressed;
}
bool MouseReleased(MouseButton button) {
    return FindMouse(button).released;
}
float WheelNotches() {
    return wheel;
}
const List<Touch>& Touches() {
    return touches;
}
bool KeyHeld(std::string_view key) {
    return FindKey(key).held;
}
std::string WithPrintedKeys(std::string text) {
    for (std::size_t at = text.find('['); at != std::string::npos; at = text.find('[', at + 1)) {
        const bool isKey =
            at + 2 < text.size() && text[at + 1] >= 'A' && text[at + 1] <= 'Z' && text[at + 2] == ']';
        if (isKey) text.replace(at, 3, PrintedOn(text.substr(at + 1, 1)));
    }
    return text;
}

List<TypedKey> TypedKeys() {
    return typed;
}
void TakeKeyboard(const void* field, bool usesReturn) {
    keyboardOwner = field;
    ownerUsesReturn = usesReturn;
}
void LeaveKeyboard(const void* field) {
    if (keyboardOwner == field) keyboardOwner = nullptr;
}
bool HasKeyboard(const void* field) {
    return field && keyboardOwner == field;
}
bool IsTyping() {
    return keyboardOwner != nullptr;
}

} // namespace Input

namespace InputEvents {

void PointerMoved(Vector2 position) {
    waiting.push_back(Moved{position});
}
void MouseButtonChanged(MouseButton button, bool down) {
    waiting.push_back(KeyEvent{mouseNames[static_cast<int>(button)], down, false, false});
}
void WheelTurned(float notches) {
    waiting.push_back(Turned{notches});
}
void KeyChanged(const std::string& key, bool down, bool shift, bool control) {
    waiting.push_back(KeyEvent{key, down, shift, control});
}
void TextTyped(const std::string& text) {
    waiting.push_back(Text{text});
}
void FingerMoved(int finger, Vector2 position, TouchPhase phase) {
    waiting.push_back(Touch{finger, position, phase});
}
void PadFingerMoved(int finger, Vector2 position, TouchPhase phase) {
    waiting.push_back(PadTouch{{finger, position, phase}});
}
void FocusLost() {
    waiting.push_back(LostFocus{});
}

void BeginFrame() {
    for (auto& [name, key] : keys) key.pressed = key.released = false;
    for (auto& [name, button] : buttons) button.pressed = button.released = false;
    for (List<Touch>* all : {&touches, &padTouches}) {
        std::erase_if(*all, HasEnded);
        for (Touch& touch : *all) touch.phase = TouchPhase::Stationary;
    }
    typed.clear();
    wheel = 0;
    pointerBefore = pointer;
    pointerPath.clear();
    if (change.framesToDraw > 0) {
        --change.framesToDraw;
        change.time = Time::RealSeconds();
    }

    while (!waiting.empty()) {
        Event event = waiting.front();
        if (!std::visit([](const auto& each) { return Apply(each); }, event)) break;
        waiting.pop_front();
    }
    if (pointerPath.empty()) pointerPath.Add(pointer);

    // Touchpads send parts of a step of the wheel. Only whole steps count.
    wholeNotches = static_cast<int>(std::trunc(wheelRest + std::copysign(0.001f, wheelRest)));
    wheelRest -= static_cast<float>(wholeNotches);
}

bool AreWaiting() {
    return !waiting.empty();
}

bool IsTooSoon() {
    constexpr double secondsToSee = 0.15, secondsToNotice = 0.3, pause = 0.8, longest = 3;
    const double now = Time::RealSeconds(), since = now - change.time;
    if (!change.cameByItself) return change.surprises && since < secondsToSee;
    if (!change.surprises) return since < secondsToNotice;
    return since < longest && now - std::max(change.time, lastTooSoon) < pause;
}

bool IsTooSoonForClick(Vector2 place) {
    constexpr double secondsOfDoubleClick = 0.35;
    constexpr float pixels = 24;
    const bool isSecondHalf = change.byClick && Time::RealSeconds() - change.time < secondsOfDoubleClick &&
                              (place - change.place).Length() < pixels;
    return isSecondHalf || IsTooSoon();
}

const List<Touch>& Fingers() {
    return touches.empty() ? padTouches : touches;
}

void ReadBindings(const DataNode& project) {
    buttons.clear();
    axes.clear();
    for (const auto& [name, node] : project.Get("buttons").entries) {
        Button& button = buttons[name];
        for (const DataNode& key : node.items) {
            if (!IsMouse(key.AsText()) && SDL_GetKeyFromName(key.text.c_str()) == SDLK_UNKNOWN) {
                key.Fail("there is no key '" + key.text + "'");
            }
            button.keys.push_back(key.text);
        }
        if (node.kind != DataNode::Kind::List) node.Fail("a list of keys is expected here");
    }
    for (const auto& [name, node] : project.Get("axes").entries) {
        if (node.AsText() == "Wheel")
            axes[name] = AxisSource::Wheel;
        else if (node.text == "Mouse to the right")
            axes[name] = AxisSource::MouseX;
        else if (node.text == "Mouse upwards")
            axes[name] = AxisSource::MouseY;
        else
            node.Fail("'" + node.text + "' is none of: Wheel, Mouse to the right, Mouse upwards");
    }
}

bool IsBound(const std::string& key) {
    return std::any_of(buttons.begin(), buttons.end(), [&](const auto& named) {
        const std::vector<std::string>& all = named.second.keys;
        return std::find(all.begin(), all.end(), key) != all.end();
    });
}

void Reset() {
    for (auto& [name, key] : keys) key = {};
    for (auto& [name, button] : buttons) static_cast<Switch&>(button) = {};
    waiting.clear();
    touches.clear();
    padTouches.clear();
    typed.clear();
    pointer = pointerBefore = {};
    pointerPath = {pointer};
    wheel = wheelRest = 0;
    wholeNotches = 0;
    firstFinger = -1;
    hasPointer = true;
    keyboardOwner = nullptr;
    change = {};
    lastPress = lastClick = lastTooSoon = ScreenChange::longAgo;
}

} // namespace InputEvents
