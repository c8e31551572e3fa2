// The player's input: named buttons and axes, the pointer, touches, keys and typed text. All of it stays
// the same during a frame. The names and their keys stand in assets/project.yaml; an unknown name throws.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"

#include <string>
#include <string_view>

enum class MouseButton { Left, Middle, Right };
enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };

struct Touch {
    int finger = 0; // the same number as long as this finger stays down
    Vector2 position;
    TouchPhase phase = TouchPhase::Began;
};

// One stroke while typing, in the order of typing: a text, or a key like "Backspace" when the text is empty.
struct TypedKey {
    std::string text, key;
    bool shift = false, control = false;
};

namespace Input {

// A button is held from the frame of its press to the one before its release. "Released" is true for one
// frame, in which "held" is false. Even after a very quick click, press and release are in different frames.
bool Held(std::string_view button);
bool Pressed(std::string_view button);
bool Released(std::string_view button);
bool HasButton(const std::string& name);
// Exactly 0 at rest. A notch of the wheel counts in one frame only.
float Axis(std::string_view axis);

// Game pixels, origin in the lower left corner. Follows the mouse or the first finger and stays after a
// release.
Vector2 PointerPosition();
// False from when a finger is lifted until something points again: then nothing looks pointed at.
bool HasPointer();
// Where the pointer was in this frame, in this order; the last one is PointerPosition(). For what is drawn by
// a stroke: a quick hand goes around a corner within a frame.
const List<Vector2>& PointerPath();
// The left mouse button is down as well while the first finger is.
bool MouseHeld(MouseButton button = MouseButton::Left);
bool MousePressed(MouseButton button = MouseButton::Left);
bool MouseReleased(MouseButton button = MouseButton::Left);
float WheelNotches(); // above 0: away from the player; touchpads give parts of a notch

// A finger that was lifted is listed once more, as ended.
const List<Touch>& Touches();

// "F1", "Left", "Return", "Keypad +"; letters and digits by their place on a US keyboard: "A".
bool KeyHeld(std::string_view key);
// Replaces each "[W]" in a text by the letter that the player's keyboard has at that place: "Z" on a French
// one. Labels in scenes and prefabs do this automatically.
std::string WithPrintedKeys(std::string text);

// Text fields take the keyboard and read the strokes of each frame; one field has it at a time. While one has
// it, keys that write or move the cursor are no buttons of the game; Escape, Return, Tab and the function
// keys still are.
const List<TypedKey>& TypedKeys();
void TakeKeyboard(const void* field);
void LeaveKeyboard(const void* field); // does nothing if another field has it
bool HasKeyboard(const void* field);
bool IsTyping();

} // namespace Input
