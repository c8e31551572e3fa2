#include "engine/input/gestures.h"

#include "engine/base/clock.h"
#include "engine/input/input_events.h"
#include "engine/objects/world.h"

#include <cmath>
#include <map>
#include <optional>
#include <vector>

namespace {

// Game pixels and seconds.
constexpr float decideAfter = 12; // distance that fingers must move before it is clear which gesture it is
constexpr float swipeStep = 6, pinchStep = 24;
constexpr float tapRoom = 16, nextTapRoom = 40;
constexpr double tapTime = 0.3, nextTapTime = 0.35;

using TouchKit::Listener;
std::map<GestureKind, std::vector<std::shared_ptr<Listener>>> listeners;
bool pinchOn = true, twistOn = true;

// Forgets listeners whose components have been destroyed.
std::vector<std::shared_ptr<Listener>>& ListenersTo(GestureKind kind) {
    auto& all = listeners[kind];
    std::erase_if(all, [](const auto& listener) { return !listener->target; });
    return all;
}

void Raise(GestureKind kind, const Gesture& gesture) {
    for (const auto& listener : std::vector(ListenersTo(kind))) {
        Ref<Component> target = listener->target;
        if (!target || !target->gameObject->IsActive()) continue;
        World::Guard([&] { return target->Description() + " (gesture)"; }, [&] { listener->Call(gesture); });
    }
}

std::string DirectionOf(Vector2 movement) {
    if (std::abs(movement.x) >= std::abs(movement.y)) return movement.x >= 0 ? "right" : "left";
    return movement.y >= 0 ? "up" : "down";
}

struct Pair {
    Vector2 a, b;
    Vector2 Middle() const { return (a + b) * 0.5f; }
    float Distance() const { return (b - a).Length(); }
    // Degrees by which the second pair of fingers is turned compared with this one.
    float TurnTo(const Pair& other) const {
        Vector2 from = b - a, to = other.b - other.a;
        return std::abs(std::atan2(from.x * to.y - from.y * to.x, from.x * to.x + from.y * to.y)) * 57.29578f;
    }
};

// Follows two fingers from the moment when both are down until one is lifted.
class TwoFingers {
public:
    explicit TwoFingers(const Pair& fingers) : last(fingers) {
        Gesture gesture;
        gesture.position = fingers.Middle();
        Raise(GestureKind::TwoFingerStart, gesture);
    }

    void Move(const Pair& fingers) {
        Gesture gesture;
        gesture.position = fingers.Middle();
        gesture.movement = fingers.Middle() - last.Middle();
        gesture.direction = DirectionOf(gesture.movement);
        float apart = fingers.Distance() - last.Distance();
        gesture.pinchDelta = std::abs(apart);

        if (doing == Doing::Nothing) {
            bool pinches =
                pinchOn && std::abs(apart) > decideAfter && std::abs(apart) > gesture.movement.Length();
            if (twistOn && !pinches && last.TurnTo(fingers) > 20) return;
            if (pinches) {
                doing = Doing::Pinch;
            } else if (gesture.movement.Length() > decideAfter) {
                doing = Doing::Swipe;
                last = fingers;
                Raise(GestureKind::SwipeStart, gesture);
                return;
            }
        }
        if (doing == Doing::Swipe && gesture.movement.Length() >= swipeStep) {
            last = fingers;
            Raise(GestureKind::Swipe, gesture);
        } else if (doing == Doing::Pinch && gesture.pinchDelta >= pinchStep) {
            last = fingers;
            Raise(apart < 0 ? GestureKind::PinchIn : GestureKind::PinchOut, gesture);
        }
    }

    void End() {
        Gesture gesture;
        gesture.position = last.Middle();
        if (doing == Doing::Swipe) Raise(GestureKind::SwipeEnd, gesture);
        if (doing == Doing::Pinch) Raise(GestureKind::PinchEnd, gesture);
        Raise(GestureKind::TwoFingerEnd, gesture);
    }

private:
    enum class Doing { Nothing, Swipe, Pinch };
    Doing doing = Doing::Nothing;
    Pair last; // at the last event
};

std::optional<TwoFingers> twoFingers;

// Counts taps at the same place that follow each other quickly.
struct Taps {
    int count = 0;
    Vector2 position;
    double pressedAt = 0, liftedAt = -1;
    bool moved = false;
} taps;
int fingersBefore = 0;

void Tap(Vector2 position, int count) {
    Gesture gesture;
    gesture.position = position;
    gesture.count = count;
    Raise(GestureKind::Taps, gesture);
}

void FollowTaps(const Touch& touch) {
    double now = Time::RealSeconds();
    if (touch.phase == TouchPhase::Began) {
        bool follows =
            now - taps.liftedAt < nextTapTime && (touch.position - taps.position).Length() < nextTapRoom;
        if (!follows) taps.count = 0;
        taps.pressedAt = now;
        taps.position = touch.position;
        taps.moved = false;
    }
    taps.moved = taps.moved || (touch.position - taps.position).Length() > tapRoom;
    if (touch.phase != TouchPhase::Ended || taps.moved || now - taps.pressedAt > tapTime) return;
    taps.liftedAt = now;
    Tap(touch.position, ++taps.count);
}

void FollowFingers() {
    std::vector<Vector2> down;
    const List<Touch>& touches = InputEvents::Fingers();
    for (const Touch& touch : touches) {
        if (touch.phase != TouchPhase::Ended && touch.phase != TouchPhase::Cancelled)
            down.push_back(touch.position);
    }
    int fingers = static_cast<int>(down.size());

    if (fingers == 2 && !twoFingers)
        twoFingers.emplace(Pair{down[0], down[1]});
    else if (fingers == 2)
        twoFingers->Move({down[0], down[1]});
    else if (twoFingers) {
        // Resets first, because the handlers may start the next gesture.
        TwoFingers ended = *twoFingers;
        twoFingers.reset();
        ended.End();
    }

    if (touches.Count() == 1 && fingersBefore <= 1)
        FollowTaps(touches[0]);
    else if (touches.Count() > 1)
        taps.moved = true;
    // Three fingers at once count as three taps.
    if (fingers == 3 && fingersBefore < 3) Tap(down[0], 3);
    fingersBefore = fingers;
}

[[maybe_unused]] const bool follows = (World::AddStep(World::Step::Gestures, FollowFingers), true);

} // namespace

namespace TouchKit {

void Add(GestureKind kind, std::shared_ptr<Listener> listener) {
    ListenersTo(kind).push_back(std::move(listener));
}

void Remove(GestureKind kind, const Listener& listener) {
    auto& all = listeners[kind];
    auto found =
        std::find_if(all.begin(), all.end(), [&](const auto& each) { return each->Equals(listener); });
    if (found != all.end()) all.erase(found);
}

void SetPinchRecognition(bool on) {
    pinchOn = on;
}
void SetTwistRecognition(bool on) {
    twistOn = on;
}

void Reset() {
    listeners.clear();
    pinchOn = twistOn = true;
    twoFingers.reset();
    taps = {};
    fingersBefore = 0;
}

} // namespace TouchKit
