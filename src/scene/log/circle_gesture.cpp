/*
 * Collects the points of a stroke and counts a circle once the path is long enough and ends near
 * its beginning.
 */
#include "scene/log/circle_gesture.h"

bool CircleGesture::Follow(Vector2 place, Vector2 screen) {
    constexpr float Step = 10; // pixels; smaller movements are ignored
    constexpr int FewestPoints = 10;
    if (path.empty() || (place - path.back()).Length() > Step) path.Add(place);
    if (path.Count() < FewestPoints) return false;

    float length = 0;
    Vector2 sum, before;
    for (int i = 0; i + 2 < path.Count(); ++i) {
        const Vector2 move = path[i + 1] - path[i];
        // A negative product means a turn of more than 90 degrees, which also discards the circles
        // counted so far.
        if (move.x * before.x + move.y * before.y < 0) {
            StartAgain();
            return false;
        }
        length += move.Length();
        sum = sum + move;
        before = move;
    }
    // On 1920 x 1080 this is 750: the path must be longer, while its moves must add up to less
    // than 375.
    const float shortest = (screen.x + screen.y) / 4;
    if (length <= shortest || sum.Length() >= shortest / 2) return false;
    path.clear();
    return ++drawn >= wanted;
}
