// The arrow keys in dialogs move from control to control, and Return presses the one reached. When the player
// moves the mouse, the pointer counts again.
#pragma once

#include <imgui.h>

namespace GuiFrame {

enum class ControlKind { Button, Row, ChosenRow, Slider, Field };

struct KeyVisit {
    bool isHere = false;  // shown as if the pointer were on it
    bool hasCome = false; // in this frame
    bool isPressed = false;
    int sideways = 0; // a slider's own arrows: -1 or 1
};
bool IsEnabled(); // the control that has just been drawn
// The effect of the keys on the control that has just been drawn.
KeyVisit VisitByKeys(ControlKind kind);
bool KeysAreInUse();
bool KeysAreHere(); // at the control that has just been drawn

// Call it after all handlers of a frame.
void FollowArrows();

} // namespace GuiFrame
