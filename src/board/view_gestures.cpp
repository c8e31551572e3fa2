#include "board/view_gestures.h"

#include "data/game_state.h"
#include "ui/input_locks.h"

void ViewGestures::HandleGesture(GestureKind kind, const Gesture& gesture) {
    if (GameState.PanelOpen && !twoFingers) return;
    switch (kind) {
    case GestureKind::SwipeStart:
        TouchKit::SetPinchRecognition(false);
        gestureDone = true;
        break;
    case GestureKind::Swipe: {
        if (InputLocks::ViewLocked) break;
        // The board follows the fingers.
        const std::string& to = gesture.direction;
        PanBySwipe((to == "left") - (to == "right"), (to == "down") - (to == "up"));
        break;
    }
    case GestureKind::SwipeEnd:
        TouchKit::SetPinchRecognition(true);
        gestureDone = false;
        break;
    case GestureKind::PinchIn:
    case GestureKind::PinchOut:
        if (gesture.pinchDelta <= 5 || InputLocks::ViewLocked || gestureDone) break;
        gestureDone = true;
        ZoomByPinch(kind == GestureKind::PinchIn ? 1 : -1);
        break;
    case GestureKind::PinchEnd: gestureDone = false; break;
    case GestureKind::Taps:
        if (gesture.count == 3) CentreByTaps();
        break;
    case GestureKind::TwoFingerStart:
        TouchKit::SetTwistRecognition(false);
        TouchKit::SetPinchRecognition(true);
        twoFingers = GameState.PanelOpen = true;
        ForgetPress();
        break;
    case GestureKind::TwoFingerEnd: twoFingers = GameState.PanelOpen = false; break;
    }
}
