#include "scene/movers.h"

#include "ui/pointing.h"

#include <cmath>

namespace {

TEST_F(PointingTest, DraggingThePointerAroundADialTurnsIt) {
    auto dial = CreateObject("Dial");
    dial->transform.SetPosition({300, 300, 0});
    dial->AddComponent<DragRotate>();
    auto angle = [&] { return std::remainder(dial->transform.Rotation().EulerAngles().z, 360.0f); };
    Move(400, 300);
    Move(300, 400); // without pressing
    EXPECT_NEAR(angle(), 0, 0.01f);
    Move(400, 300);
    Press();
    Move(300, 400);
    EXPECT_NEAR(angle(), 90, 0.1f);
    Move(300, 320); // straight towards the middle
    Move(300, 300);
    EXPECT_NEAR(angle(), 90, 0.1f);
    Release();
}

TEST_F(PointingTest, MoversReachTheirGoalsExactly) {
    auto panel = CreateObject("Panel"), mark = CreateObject("Mark"), roll = CreateObject("Roll");
    panel->AddComponent<SlideToTarget>()->speed = 1000;
    mark->AddComponent<PointerFollower>();
    auto lines = roll->AddComponent<ScrollRoll>();
    lines->seconds = 0.5f;
    Move(120, 80);
    EXPECT_EQ(panel->transform.LocalPosition(), (Vector3{495, -90, 2}));
    EXPECT_EQ(mark->transform.Position(), (Vector3{120, 80, -482}));
    float highest = 0;
    for (int i = 0; i < 40; ++i) {
        RunFrames(1);
        highest = std::max(highest, roll->transform.LocalPosition().y);
    }
    EXPECT_EQ(highest, 4000);
    EXPECT_LT(roll->transform.LocalPosition().y, 2000); // has started again from below
}

} // namespace
