#include "ui/input_locks.h"

#include "engine/program/app.h"

static const bool opensAtStart = App::AtStart(InputLocks::Clear);

void InputLock::HoldUntilRelease(const std::string& button) {
    PressLatch press;
    press.Hold(button);
    presses.push_back(press);
}

void InputLock::Clear() {
    holders = 0;
    presses.clear();
}

InputLock::operator bool() const {
    std::erase_if(presses, [](const PressLatch& press) { return !press.IsHeld(); });
    return holders != 0 || !presses.empty();
}

void InputLocks::Clear() {
    for (InputLock* lock : {&TapLocked, &ViewLocked, &PathLocked}) lock->Clear();
}
