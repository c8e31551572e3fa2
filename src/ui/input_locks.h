// Locks that keep the player's input away from a board. A lock can have several holders at once; it opens
// when all have released it.
//
//   InputLocks::TapLocked.Hold(LockHolder::Walk);
//   if (!InputLocks::TapLocked) ...
#pragma once

#include "ui/press_latch.h"

#include <string>
#include <vector>

enum class LockHolder { Start, Walk, View, Fight, Teleport };

class InputLock {
public:
    void Hold(LockHolder holder) { holders |= Bit(holder); }
    void Release(LockHolder holder) { holders &= ~Bit(holder); }
    // Holds the lock until this button is released.
    void HoldUntilRelease(const std::string& button);
    void Clear();
    bool IsHeldBy(LockHolder holder) const { return (holders & Bit(holder)) != 0; }
    explicit operator bool() const;

private:
    static unsigned Bit(LockHolder holder) { return 1u << static_cast<unsigned>(holder); }
    unsigned holders = 0;
    mutable std::vector<PressLatch> presses;
};

namespace InputLocks {

inline InputLock TapLocked;  // taps: a press is held or the hero walks
inline InputLock ViewLocked; // keys and gestures: a key is held or the view moves
inline InputLock PathLocked; // walking by taps: a fight or a teleport is running

// Call it when a board starts.
void Clear();

} // namespace InputLocks

namespace ButtonLock {

inline void HoldTapUntilRelease() {
    InputLocks::TapLocked.HoldUntilRelease("tap");
}
inline void HoldViewUntilRelease(const std::string& button) {
    InputLocks::ViewLocked.HoldUntilRelease(button);
}

} // namespace ButtonLock
