// The player's input: named buttons and axes, the pointer, touches, keys and typed text. Everything stays the
// same during a frame. assets/project.yaml has the names and their keys. An unknown name throws.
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
    double since = 0; // Time::RealSeconds() when it came down
};

// A key pressed while typing. `text` is what it has written; if that is empty, `key` names a key like
// "Backspace".
struct TypedKey {
    std::string text, key;
    bool shift = false, control = false;

    bool IsReturn() const { return key == "Return" || key == "Keypad Enter"; }
    bool IsArrow() const { return key == "Left" || key == "Right" || key == "Up" || key == "Down"; }
};

namespace Input {

// A button is held from the frame of its press to the one before its release. "Released" is true for one
// frame, in which "held" is false. Even after a very quick click, press and release are in different frames.
// A press that was used up, or that the window has lost, ends without "released".
bool Held(std::string_view button);
bool Pressed(std::string_view button);
bool Released(std::string_view button);
bool HasButton(const std::string& name);
// One press does one thing. Call these when a panel, a dialog or a scene opens or closes. A press that the
// player is still holding was meant for the screen as it was: no other object receives it, nor its release,
// nor the second half of a double click. After an opening, and after something has closed by itself, this
// includes all presses until the player can have seen it. `byItself`: no press has asked for it. A player who
// is still busy with the screen as it was has to pause first.
void SomethingOpened(bool byItself = false);
void SomethingClosed();
// Exactly 0 at rest. A step of the wheel counts in one frame only.
float Axis(std::string_view axis);

// Game pixels, origin in the lower left corner. Follows the mouse or the first finger and stays after a
// release.
Vector2 PointerPosition();
// False after a finger was lifted or a key was pressed, until the next input by pointer. Then no object looks
// pointed at: a mouse that only rests somewhere doesn't cover anything with a tooltip.
bool HasPointer();
// The places of the pointer in this frame, in order. The last one is PointerPosition(). For drawing: within a
// frame a fast stroke can go around a corner.
const List<Vector2>& PointerPath();
// The first finger also counts as the left mouse button.
bool MouseHeld(MouseButton button = MouseButton::Left);
bool MousePressed(MouseButton button = MouseButton::Left);
bool MouseReleased(MouseButton button = MouseButton::Left);
float WheelNotches(); // above 0: away from the player; touchpads send parts of a step

// A finger that was just lifted is still in the list, as ended.
const List<Touch>& Touches();

// "F1", "Left", "Return", "Keypad +"; letters and digits by their place on a US keyboard: "A".
bool KeyHeld(std::string_view key);
// Replaces each "[W]" in a text by the letter that the player's keyboard has at that place: "Z" on a French
// one. Labels in scenes and prefabs do this automatically.
std::string WithPrintedKeys(std::string text);

// A text field takes the keyboard and reads the typed keys of each frame. Only one field can have it. During
// that time, keys that write or move the cursor are not buttons of the game, but Escape, Tab and the function
// keys still are, and so is Return unless the field uses it. Such a field is a switch: it receives Return and
// Space as keys, once for each press.
List<TypedKey> TypedKeys(); // a copy: what the first key opens uses up the others
void TakeKeyboard(const void* field, bool usesReturn = false); // null: no field has it
void LeaveKeyboard(const void* field);                         // does nothing if another field has it
bool HasKeyboard(const void* field);
bool IsTyping();

} // namespace Input
