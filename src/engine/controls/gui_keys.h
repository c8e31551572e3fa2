// The arrow keys in dialogs: they lead from control to control, and Return presses the one that they have
// reached. Whoever moves the pointer has the pointer back.
#pragma once

#include <imgui.h>

namespace GuiFrame {

enum class ControlKind { Button, Row, ChosenRow, Slider, Field };

struct KeyVisit {
    bool isHere = false;  // to the player it is as if the pointer rested on it
    bool hasCome = false; // in this frame
    bool isPressed = false;
    int sideways = 0; // a slider's own arrows: -1 or 1
};
// What the keys do with the control that has just been drawn.
KeyVisit VisitByKeys(ControlKind kind);
bool KeysAreInUse();
bool KeysAreHere(); // at the control that has just been drawn

// After all handlers of a frame.
void FollowArrows();

} // namespace GuiFrame
