// Receives the events of window, touch screen and input files. Input gives them to the game.
#pragma once

#include "engine/input/input.h"
#include "engine/objects/data_node.h"

namespace InputEvents {

// Positions in game pixels, origin in the lower left corner.
void PointerMoved(Vector2 position);
void MouseButtonChanged(MouseButton button, bool down);
void WheelTurned(float notches);
void KeyChanged(const std::string& key, bool down, bool shift = false, bool control = false);
void TextTyped(const std::string& text);
void FingerMoved(int finger, Vector2 position, TouchPhase phase);
// Fingers on a touchpad make gestures, but they neither press nor move the pointer.
void PadFingerMoved(int finger, Vector2 position, TouchPhase phase);
// Everything that is held ends without having been released, so no button acts.
void FocusLost();

// Call it at the beginning of a frame. A release in the frame of its press waits for the next frame.
void BeginFrame();
bool AreWaiting();
// True: a press now would be ignored, because it was meant for the screen as it was (Input::SomethingOpened).
bool IsTooSoon();
bool IsTooSoonForClick(Vector2 place);
const List<Touch>& Fingers(); // for gestures: on the screen, or on the touchpad if no finger is on the screen
// Reads "buttons" and "axes" of assets/project.yaml. Throws AssetError.
void ReadBindings(const DataNode& project);
bool IsBound(const std::string& key); // true: the key belongs to a button
void Reset(); // releases everything and drops waiting events; the keys of the buttons stay

} // namespace InputEvents
