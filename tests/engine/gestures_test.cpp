/*
 * Feeds made-up finger movements to the gesture recognition and compares the calls it makes with
 * an expected text. A watcher component subscribes to the gestures and adds a short mark to one
 * string for each call, so a single comparison covers kind, number and order. The fixture's
 * helpers queue touch events and then run whole frames, because clock, input and world have to
 * advance together before a gesture is seen.
 */
#include "engine/input/gestures.h"

#include "engine/base/clock.h"
#include "engine/input/input_events.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "engine/objects/world.h"

#include <gtest/gtest.h>

namespace {

class GestureWatcher : public Component {
public:
    std::string seen;
    void SwipeStart() { seen += "( "; }
    void Swipe(const Gesture& gesture) { seen += gesture.direction + " "; }
    void SwipeEnd() { seen += ") "; }
    void PinchIn(const Gesture& gesture) { seen += gesture.pinchDelta > 5 ? "in " : "small "; }
    void PinchOut() { seen += "out "; }
    void PinchEnd() { seen += "pinched "; }
    void Taps(const Gesture& gesture) { seen += std::to_string(gesture.count) + " "; }
    void TwoFingers() { seen += "[ "; }
    void NoMoreTwo() { seen += "] "; }

    void OnEnable() override {
        // Subscribing and unsubscribing go through the same list of pairs, so a kind added there
        // is also removed again. The parameters are auto because some methods take the gesture and
        // others take nothing.
        ForAll([this](auto kind, auto method) { TouchKit::Subscribe(kind, this, method); });
    }
    void OnDisable() override {
        ForAll([this](auto kind, auto method) { TouchKit::Unsubscribe(kind, this, method); });
    }
    void OnDestroy() override { OnDisable(); }

private:
    template<class Call> static void ForAll(Call call) {
        call(GestureKind::SwipeStart, &GestureWatcher::SwipeStart);
        call(GestureKind::Swipe, &GestureWatcher::Swipe);
        call(GestureKind::SwipeEnd, &GestureWatcher::SwipeEnd);
        call(GestureKind::PinchIn, &GestureWatcher::PinchIn);
        call(GestureKind::PinchOut, &GestureWatcher::PinchOut);
        call(GestureKind::PinchEnd, &GestureWatcher::PinchEnd);
        call(GestureKind::Taps, &GestureWatcher::Taps);
        call(GestureKind::TwoFingerStart, &GestureWatcher::TwoFingers);
        call(GestureKind::TwoFingerEnd, &GestureWatcher::NoMoreTwo);
    }
};
COMPONENT(GestureWatcher);

class GestureTest : public testing::Test {
protected:
    GestureTest() {
        InputEvents::Reset();
        TouchKit::Reset();
        watcher = CreateObject("Watcher")->AddComponent<GestureWatcher>();
    }
    ~GestureTest() override {
        World::Clear();
        TouchKit::Reset();
        InputEvents::Reset();
    }
    static void Frames(int count = 1) {
        for (int i = 0; i < count; ++i) {
            Time::Advance(1.0 / 60);
            InputEvents::BeginFrame();
            World::RunFrame();
        }
    }
    // Moves two fingers from place to place in this number of frames.
    static void Move(Vector2 a, Vector2 toA, Vector2 b, Vector2 toB, int frames = 10) {
        InputEvents::FingerMoved(0, a, TouchPhase::Began);
        InputEvents::FingerMoved(1, b, TouchPhase::Began);
        Frames();
        for (int i = 1; i <= frames; ++i) {
            // Without the casts this would be a division of integers, 0 until the last step. With
            // 4 frames the parts are 0.25, 0.5, 0.75 and 1, so both fingers arrive exactly before
            // they are lifted.
            float part = static_cast<float>(i) / static_cast<float>(frames);
            InputEvents::FingerMoved(0, a + (toA - a) * part, TouchPhase::Moved);
            InputEvents::FingerMoved(1, b + (toB - b) * part, TouchPhase::Moved);
            Frames();
        }
        InputEvents::FingerMoved(0, toA, TouchPhase::Ended);
        InputEvents::FingerMoved(1, toB, TouchPhase::Ended);
        Frames(2);
    }
    static void Tap(Vector2 place) {
        InputEvents::FingerMoved(0, place, TouchPhase::Began);
        InputEvents::FingerMoved(0, place, TouchPhase::Ended);
        Frames(4);
    }
    Ref<GestureWatcher> watcher;
};

TEST_F(GestureTest, TwoFingersCanSwipe) {
    // Both fingers go 20 to the left per frame and stay 100 apart. Four moving frames give the
    // start and three reports of the direction.
    Move({100, 100}, {20, 105}, {200, 100}, {120, 105}, 4);
    EXPECT_EQ(watcher->seen, "[ ( left left left ) ] ");
}

TEST_F(GestureTest, TwoFingersCanPinch) {
    // The distance shrinks from 200 to 80, which is 30 per frame, while the middle stays at 200,
    // so this is no swipe.
    Move({100, 100}, {160, 100}, {300, 100}, {240, 100}, 4);
    EXPECT_EQ(watcher->seen, "[ in in in in pinched ] ");
    watcher->seen.clear();
    TouchKit::SetPinchRecognition(false);
    Move({100, 100}, {160, 100}, {300, 100}, {240, 100}, 4);
    EXPECT_EQ(watcher->seen, "[ ] ");
}

TEST_F(GestureTest, TurningTwoFingersIsNoGesture) {
    // The fingers are 120 apart before and after the turn. It has to happen in one frame: halfway
    // along their straight paths they would be only about 85 apart, which is a pinch.
    Move({100, 100}, {160, 40}, {220, 100}, {160, 160}, 1);
    EXPECT_EQ(watcher->seen, "[ ] ");
}

TEST_F(GestureTest, TapsInARowAreCounted) {
    // Each tap takes four frames, about 0.07 seconds, so these three follow closely enough to be
    // counted together.
    for (int i = 0; i < 3; ++i) Tap({100, 100});
    Tap({400, 100}); // elsewhere
    Frames(60);
    Tap({400, 100}); // much later
    EXPECT_EQ(watcher->seen, "1 2 3 1 1 ");
}

TEST_F(GestureTest, ADestroyedComponentReceivesNothing) {
    Ref<GestureWatcher> other = CreateObject("Other")->AddComponent<GestureWatcher>();
    DestroyNow(watcher->gameObject);
    Tap({100, 100});
    EXPECT_EQ(other->seen, "1 ");
}

} // namespace
