// Lets the player drag a list by its content and throw it.
//
//   if (isPressed) drag.Press(place);
//   MoveBy(drag.Follow(place, canMove));
#pragma once

#include <optional>

class ListDrag {
public:
    // `place`: of the pointer along the list, in game pixels. It grows as the content moves on.
    void Press(float place);
    // Returns how far the list has to move in this frame.
    float Follow(float place, bool canMove);
    // True from the first movement, or from a press that has stopped the list, to the release, which must not
    // press anything in the list.
    bool IsDragging() const { return dragging; }

private:
    std::optional<float> pressedAt; // while it is held
    float last = 0, speed = 0;
    bool dragging = false;
};
