// How hands move a view of the board. Two fingers move it together and zoom it apart from each other; three
// taps bring it back to its middle. A mouse with a button held drags it, keys push it.
#pragma once

#include "engine/input/gestures.h"
#include "rules/cells/path_finder.h"

#include <initializer_list>

class ViewGestures {
public:
    virtual ~ViewGestures() = default;
    void HandleGesture(GestureKind kind, const Gesture& gesture);
    bool IsHeldByFingers() const { return twoFingers; } // then none of them means a cell

protected:
    virtual void PanBySwipe(int columns, int rows) = 0;
    virtual void ZoomByPinch(int step) = 0; // 1 farther away, -1 nearer
    virtual void CentreByTaps() = 0;
    virtual void ForgetPress() {} // of the first finger: it meant no cell

    // By how many cells the view shall move now: the mouse drags the board while one of these buttons is
    // held.
    GridPoint AskedByMouseAndKeys(std::initializer_list<const char*> dragButtons);

private:
    // The board goes with the hand: a cell at once, then one for each cell that the hand has gone.
    void BeginDrag();
    GridPoint Drag(Vector2 movement);

    Vector2 dragged; // not yet followed
    bool follows = false;
    bool gestureDone = false; // this swipe or pinch: no further zoom from it
    bool twoFingers = false;
};
