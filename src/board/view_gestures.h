// Two fingers on the board: together they move the view, apart from each other they zoom, and three taps
// bring it back to its middle.
#pragma once

#include "engine/gestures.h"

class ViewGestures {
public:
    virtual ~ViewGestures() = default;
    void HandleGesture(GestureKind kind, const Gesture& gesture);

protected:
    virtual void PanBySwipe(int columns, int rows) = 0;
    virtual void ZoomByPinch(int step) = 0; // 1 farther away, -1 nearer
    virtual void CentreByTaps() = 0;
    virtual void ForgetPress() {} // of the first finger: it meant no cell

private:
    bool gestureDone = false; // this swipe or pinch: no further zoom from it
    bool twoFingers = false;  // they hold GameState.PanelOpen
};
