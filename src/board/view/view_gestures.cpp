#include "board/view/view_gestures.h"

#include "board/view/board_view.h"
#include "data/state/board_view_state.h"
#include "data/state/cell_place.h"
#include "engine/base/clock.h"
#include "engine/input/input.h"
#include "ui/input_locks.h"
#include "ui/panels.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float firstMovement = 4; // pixels; less is not meant as a drag

}

void ViewGestures::BeginDrag() {
    follows = false;
    dragged = {};
}

bool ViewGestures::AwaitsSecondFinger() {
    constexpr double secondsToFollow = 0.2;
    const List<Touch>& fingers = Input::Touches();
    return fingers.Count() == 1 && Time::RealSeconds() - fingers[0].since < secondsToFollow;
}

GridPoint ViewGestures::Drag(Vector2 movement) {
    dragged = dragged + movement;
    if (InputLocks::ViewLocked) return {};
    if (!follows) {
        if (dragged.Length() < firstMovement) return {};
        const bool sideways = std::abs(dragged.x) >= std::abs(dragged.y);
        const float way = sideways ? dragged.x : dragged.y;
        const int step = way > 0 ? -1 : 1;
        dragged = {};
        follows = true;
        return sideways ? GridPoint{step, 0} : GridPoint{0, step};
    }
    const float cellOnScreen = CellSize * ZoomOfLevel(ViewState.zoom);
    const int columns = static_cast<int>(dragged.x / cellOnScreen),
              rows = static_cast<int>(dragged.y / cellOnScreen);
    dragged = dragged - Vector2{static_cast<float>(columns), static_cast<float>(rows)} * cellOnScreen;
    return {-columns, -rows};
}

GridPoint ViewGestures::AskedByMouseAndKeys(std::initializer_list<const char*> dragButtons) {
    const auto any = [&](bool (*asked)(std::string_view)) {
        return std::any_of(dragButtons.begin(), dragButtons.end(), asked);
    };
    if (any(Input::Pressed)) BeginDrag();
    if (any(Input::Held)) {
        const GridPoint cells = Drag({Input::Axis("pan-x"), Input::Axis("pan-y")});
        if (cells != GridPoint{}) return cells;
    }
    if (InputLocks::ViewLocked) return {};
    return {Input::Held("pan-right") - Input::Held("pan-left"),
            Input::Held("pan-up") - Input::Held("pan-down")};
}

void ViewGestures::HandleGesture(GestureKind kind, const Gesture& gesture) {
    const bool ends =
        kind == GestureKind::SwipeEnd || kind == GestureKind::PinchEnd || kind == GestureKind::TwoFingerEnd;
    if (Panels::AnyOpen() && !ends) return;
    switch (kind) {
    case GestureKind::SwipeStart:
        TouchKit::SetPinchRecognition(false);
        gestureDone = true;
        BeginDrag();
        break;
    case GestureKind::Swipe:
        if (const GridPoint cells = Drag(gesture.movement); cells != GridPoint{})
            PanBySwipe(cells.x, cells.y);
        break;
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
        twoFingers = true;
        ForgetPress();
        break;
    case GestureKind::TwoFingerEnd: twoFingers = false; break;
    }
}
