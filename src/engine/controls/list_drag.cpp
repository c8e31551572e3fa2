#include "engine/controls/list_drag.h"

#include "engine/base/clock.h"
#include "engine/base/maths.h"
#include "engine/input/input.h"

#include <algorithm>
#include <cmath>

void ListDrag::Press(float place) {
    constexpr float fast = 150; // nobody can aim at a row then: the press stops the list
    dragging = std::abs(speed) > fast;
    pressedAt = last = place;
    speed = 0;
}

float ListDrag::Follow(float place, bool canMove) {
    constexpr float dragAfter = 10;       // game pixels
    constexpr float slowDown = 5;         // of a list that the player has thrown
    constexpr float speedSeconds = 0.03f; // for which the speed of a drag is averaged
    const float seconds = std::max(Time::FrameSeconds(), 0.001f);
    if (pressedAt && Input::MouseHeld()) {
        const float moved = place - last;
        last = place;
        dragging = dragging || (canMove && std::abs(place - *pressedAt) > dragAfter);
        if (!dragging) return 0;
        speed = Lerp(moved / seconds, speed, std::exp(-seconds / speedSeconds));
        return moved;
    }
    if (!Input::MouseReleased()) dragging = false;
    pressedAt.reset();
    if (std::abs(speed) < 20) return 0;
    const float slower = speed * std::exp(-slowDown * seconds), way = (speed - slower) / slowDown;
    speed = slower;
    return way;
}
