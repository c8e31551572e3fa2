// Scrolls and zooms a view by touch, mouse and keys. Two fingers drag the view, or zoom by a pinch; three
// taps centre it. The mouse drags it while a button is held.
#pragma once

#include "engine/input/gestures.h"
#include "rules/cells/path_finder.h"

#include <initializer_list>

class ViewGestures {
public:
    virtual ~ViewGestures() = default;
    void HandleGesture(GestureKind kind, const Gesture& gesture);
    bool IsHeldByFingers() const { return twoFingers; } // true: no finger chooses a cell
    // True: a finger has just come down. It may be the first of two that move the view, so it chooses no cell
    // yet.
    static bool AwaitsSecondFinger();

protected:
    virtual void PanBySwipe(int columns, int rows) = 0;
    virtual void ZoomByPinch(int step) = 0; // 1 farther away, -1 nearer
    virtual void CentreByTaps() = 0;
    virtual void ForgetPress() {} // the first finger was part of a gesture and chose no cell

    // Returns by how many cells the view should move now. The mouse drags it while one of these buttons is
    // held.
    GridPoint AskedByMouseAndKeys(std::initializer_list<const char*> dragButtons);

private:
    // The view moves by one cell at once, then by one for each cell that the finger or mouse has moved.
    void BeginDrag();
    GridPoint Drag(Vector2 movement);

    Vector2 dragged; // movement that the view has not followed yet
    bool follows = false;
    bool gestureDone = false; // this gesture must not zoom again
    bool twoFingers = false;
};
