#include "ui/press_latch.h"

#include "engine/base/clock.h"
#include "engine/input/input.h"

void PressLatch::Hold(const std::string& button) {
    held = button;
    since = Time::FrameNumber();
}

bool PressLatch::IsHeld() const {
    if (held.empty()) return false;
    bool samePress = Time::FrameNumber() == since || !Input::Pressed(held);
    if (!samePress || !Input::Held(held)) held.clear();
    return !held.empty();
}
