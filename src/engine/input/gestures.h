// Gestures of two fingers and counted taps, from touch screens and touchpads.
//
//   TouchKit::Subscribe(GestureKind::Swipe, this, &PuzzleBoard::OnSwipe);
//
// A subscription ends with its component. Removing one that does not exist does nothing.
#pragma once

#include "engine/base/maths.h"
#include "engine/objects/component.h"

#include <functional>
#include <memory>
#include <string>

enum class GestureKind {
    SwipeStart, // two fingers begin to move in the same direction
    Swipe,      // each further movement of them
    SwipeEnd,
    PinchIn, // two fingers move towards each other
    PinchOut,
    PinchEnd,
    Taps, // with the number of taps in a row
    TwoFingerStart,
    TwoFingerEnd,
};

struct Gesture {
    Vector2 position;      // the finger, or the middle between two
    std::string direction; // of a swipe: right, left, up, down
    Vector2 movement;      // of a swipe, in game pixels since its last event
    float pinchDelta = 0;  // how much nearer or farther the fingers are, in game pixels, always positive
    int count = 0;         // of taps
};

namespace TouchKit {

// A method of a component that takes (const Gesture&) or nothing.
template<class T, class Method> void Subscribe(GestureKind kind, T* target, Method method);
template<class T, class Method> void Unsubscribe(GestureKind kind, T* target, Method method);

// Off: two moving fingers are always a swipe.
void SetPinchRecognition(bool on);
// On: turning two fingers around each other is neither a swipe nor a pinch. Off: it counts as no movement.
void SetTwistRecognition(bool on);

void Reset(); // no subscriptions, both switches on

struct Listener {
    virtual ~Listener() = default;
    virtual bool Equals(const Listener& other) const = 0;
    virtual void Call(const Gesture& gesture) = 0;
    Ref<Component> target;
};
void Add(GestureKind kind, std::shared_ptr<Listener> listener);
void Remove(GestureKind kind, const Listener& listener);

template<class T, class Method> struct MethodListener final : Listener {
    MethodListener(T* object, Method method) : object(object), method(method) { target = object; }
    bool Equals(const Listener& other) const override {
        auto* same = dynamic_cast<const MethodListener*>(&other);
        return same && same->object == object && same->method == method;
    }
    void Call(const Gesture& gesture) override {
        if constexpr (std::is_invocable_v<Method, T*, const Gesture&>)
            (object->*method)(gesture);
        else
            (object->*method)();
    }
    T* object;
    Method method;
};

template<class T, class Method> void Subscribe(GestureKind kind, T* target, Method method) {
    Add(kind, std::make_shared<MethodListener<T, Method>>(target, method));
}
template<class T, class Method> void Unsubscribe(GestureKind kind, T* target, Method method) {
    Remove(kind, MethodListener<T, Method>(target, method));
}

} // namespace TouchKit
