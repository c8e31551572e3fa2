// One press, one action: what acts while a button is held keeps from acting again until it was released.
//
//   if (Input::Held("submit") && !latch.IsHeld()) { Confirm(); latch.Hold("submit"); }
//
// It opens by itself, whatever became of its owner. What acts in the moment of the press needs Input::Pressed
// only.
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
