// Checks the figure that is steered through space by keys, and the camera behind it.
#include "play.h"
#include "scene/demos/follow_camera.h"

#include <gtest/gtest.h>

namespace {

class Walk : public testing::Test {
protected:
    Play play{"WalkDemo"};
    Ref<WalkingCharacter> walker = play.Object("Walker")->GetComponent<WalkingCharacter>();
    Transform& place = walker->gameObject->transform;
    using Gait = WalkingCharacter::Gait;
};

TEST_F(Walk, WalksFasterAfterAWhileAndRunsWithShift) {
    play.Do("keydown Up\nwait 60");
    EXPECT_EQ(walker->CurrentGait(), Gait::Walk);
    EXPECT_NEAR(walker->Speed(), 2, 0.1f);
    EXPECT_NEAR(place.Position().z, 2, 0.3f);
    EXPECT_NEAR(place.Position().x, 0, 0.05f);
    play.Frames(150);
    EXPECT_EQ(walker->CurrentGait(), Gait::Stride);
    EXPECT_NEAR(walker->Speed(), 4, 0.1f);
    play.Do("keydown Left Shift\nwait 40");
    EXPECT_NEAR(walker->Speed(), 6, 0.1f);
    play.Do("keyup Left Shift\nkeyup Up\nwait 60");
    EXPECT_LT(walker->Speed(), 0.1f);
}

TEST_F(Walk, AJumpPressedJustBeforeLandingStartsOnTheGround) {
    float highest = 0;
    const auto jumpFor = [&](int frames) {
        for (int i = 0; i < frames; ++i) {
            play.Frames(1);
            highest = std::max(highest, place.Position().y);
        }
    };
    play.Do("key Space");
    jumpFor(10);
    EXPECT_TRUE(walker->IsInJump());
    EXPECT_FALSE(walker->IsPastApex());
    jumpFor(8);
    EXPECT_TRUE(walker->IsPastApex());
    EXPECT_NEAR(highest, 0.5f, 0.06f);
    play.Do("key Space"); // too early, so it is ignored
    while (walker->IsInJump()) jumpFor(1);
    play.Do("key Space");
    jumpFor(20);
    play.Do("key Space");
    int landings = 0;
    for (int i = 0; i < 30; ++i) {
        const bool was = walker->IsInJump();
        jumpFor(1);
        landings += was && !walker->IsInJump();
    }
    EXPECT_EQ(landings, 1);
    EXPECT_TRUE(walker->IsInJump()); // in the second jump
}

TEST_F(Walk, WallsStopHimPadsMoveHimAndBoxesCarryHim) {
    place.SetPosition({4, 0, 2}); // before a box that begins at 5
    play.Do("keydown Up\nwait 180\nkeyup Up");
    EXPECT_NEAR(place.Position().z, 4.6f, 0.1f);
    place.SetPosition({4, 3, 6});
    play.Frames(60);
    EXPECT_EQ(place.Position().y, 1);
    EXPECT_TRUE(walker->IsOnGround());
    place.SetPosition({-3, 0, 4}); // on a pad
    play.Frames(2);
    EXPECT_NEAR(place.Position().x, 8, 0.01f);
    EXPECT_GT(place.Position().y, 1.5f);
    play.Frames(60); // the other pad does not send him back
    EXPECT_NEAR(place.Position().x, 8, 0.01f);
}

TEST_F(Walk, RunsAsideInAWideCurveAndTheViewTurnsOnlyWhenAsked) {
    play.Do("keydown Right\nkeydown Left Shift\nwait 120\nkeyup Left Shift\nkeyup Right\nwait 2");
    EXPECT_GT(place.Position().x, 8);
    const Transform& eye = FindComponent<SpaceCamera>()->gameObject->transform;
    const auto gap = [&] {
        return FollowCamera::AngleGap(eye.Rotation().EulerAngles().y, place.Rotation().EulerAngles().y);
    };
    EXPECT_GT(gap(), 30);
    play.Do("key V\nwait 60");
    EXPECT_LT(gap(), 5);
}

TEST_F(Walk, TheCameraKeepsTheFigureInView) {
    const Ref<SpaceCamera> camera = FindComponent<SpaceCamera>();
    const auto seen = [&] { return camera->See(place.Position() + Vector3{0, 0.9f, 0}); };
    play.Do("keydown Right\nkeydown Left Shift\nwait 200\nkeyup Left Shift\nkeyup Right\nwait 30");
    EXPECT_NEAR(seen().place.x, 480, 20);
    EXPECT_GT(seen().place.y, 160);
    EXPECT_LT(seen().place.y, 480);
    EXPECT_NEAR(seen().depth, 7.6f, 0.5f);
    EXPECT_EQ(FollowCamera::AngleGap(350, 10), 340);
    EXPECT_EQ(FollowCamera::AngleGap(-10, 10), 340);
    EXPECT_EQ(FollowCamera::AngleGap(370, 20), 10);
}

} // namespace
