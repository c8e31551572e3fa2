// Limits each press to one action, for code that acts while a button is held.
//
//   if (Input::Held("submit") && !latch.IsHeld()) { Confirm(); latch.Hold("submit"); }
//
// It opens automatically when the button is released. Code that acts at the moment of the press only needs
// Input::Pressed.
#pragma once

#include <string>

class PressLatch {
public:
    void Hold(const std::string& button);
    bool IsHeld() const;

private:
    mutable std::string held; // empty: open
    int since = 0;
};
