#include "engine/frames.h"
#include "engine/motion/tween.h"

#include <cmath>

namespace {

class TweenTest : public WorldTest {
protected:
    Ref<GameObject> hero = CreateObject("Hero");
    Vector3 Place() const { return hero->transform.Position(); }
};

TEST_F(TweenTest, AMoveTakesExactlyItsTimeAndEndsAtItsGoal) {
    int completed = 0;
    Tweens::MoveTo(hero, {64.3f, 128.6f, 1.28f}, 0.1f).Snapping().OnComplete([&] { ++completed; });
    RunFrames(5);
    EXPECT_EQ(completed, 0);
    EXPECT_GT(Place().x, 32);
    EXPECT_EQ(Place().x, std::round(Place().x));
    RunFrames(1);
    EXPECT_EQ(completed, 1);
    EXPECT_EQ(Place(), (Vector3{64, 129, 1.28f})); // the depth is not rounded
}

TEST_F(TweenTest, APathIsFollowedAtConstantSpeed) {
    Tweens::FollowPath(hero, {{60, 0, 0}, {60, 0, 0}, {60, 180, 0}}, 4.0f / 60);
    RunFrames(1);
    EXPECT_NEAR(Place().x, 60, 0.01f);
    RunFrames(1);
    EXPECT_NEAR(Place().y, 60, 0.01f);
    RunFrames(2);
    EXPECT_EQ(Place(), (Vector3{60, 180, 0}));
}

TEST_F(TweenTest, APunchSwingsOncePerLoopAndEndsInPlace) {
    hero->transform.SetLocalPosition({0.1f, 7.7f, -0.3f});
    Vector3 rest = Place();
    Tweens::PunchPosition(hero, {0, 12, 0}, 0.1f, 20).Snapping().Loops(3);
    int tops = 0;
    float before = 0, last = 0;
    for (int i = 0; i < 18; ++i) {
        RunFrames(1);
        float height = Place().y - rest.y;
        EXPECT_GE(height, -0.001f);
        if (last > before && last > height) ++tops;
        before = last;
        last = height;
    }
    EXPECT_EQ(tops, 3);
    EXPECT_EQ(Place(), rest);
}

// A punch may be stopped in several ways, and several can run at once. The figure must always return to its
// place.
TEST_F(TweenTest, AfterAPunchTheFigureIsInItsPlace) {
    hero->transform.SetLocalPosition({10.1f, 20.2f, 0.3f});
    Vector3 rest = hero->transform.LocalPosition(), size = hero->transform.LocalScale();
    auto shake = [&] {
        Tweens::PunchPosition(hero, {4, -10, 0}, 0.4f, 50).Id("shake");
        Tweens::PunchScale(hero, {0.1f, 0.2f, 0}, 0.4f, 50).Id("shake");
    };
    for (int i = 0; i < 5; ++i) {
        shake();
        RunFrames(2);
        EXPECT_NE(hero->transform.LocalPosition(), rest);
        if (i == 2) Tweens::Kill("shake");
        if (i == 3) Tweens::KillAll();
    }
    RunFrames(30);
    EXPECT_EQ(hero->transform.LocalPosition(), rest);
    EXPECT_EQ(hero->transform.LocalScale(), size);

    shake();
    RunFrames(2);
    hero->transform.SetLocalPosition({1, 2, 3}); // code has moved the figure
    RunFrames(30);
    EXPECT_EQ(hero->transform.LocalPosition(), (Vector3{1, 2, 3}));
}

TEST_F(TweenTest, ACompletionMayCompleteKillOrStartOthers) {
    std::string order;
    Tweens::MoveTo(hero, {1, 0, 0}, 1).Id("step").OnComplete([&] {
        order += "a";
        Tweens::Complete("step"); // completes the second one, not itself
        Tweens::Kill("step");
        Tweens::MoveTo(hero, {3, 0, 0}, 0.1f).Id("step").OnComplete([&] { order += "c"; });
    });
    auto other = CreateObject("Other");
    Tweens::MoveTo(other, {2, 0, 0}, 1).Loops(5).Id("step").OnComplete([&] { order += "b"; });
    Tweens::Complete("step");
    EXPECT_EQ(order, "ab");
    EXPECT_EQ(other->transform.Position().x, 2);
    EXPECT_TRUE(Tweens::IsRunning("step"));
    RunFrames(7);
    EXPECT_EQ(order, "abc");
    EXPECT_FALSE(Tweens::IsRunning("step"));
}

TEST_F(TweenTest, KillAllLeavesThoseMarkedApart) {
    bool unlocked = false, finished = false;
    auto view = CreateObject("View");
    Tweens::MoveTo(view, {64, 0, -500}, 0.1f).Apart().OnComplete([&] { unlocked = true; });
    Tweens::TurnTo(hero, {0, 90, 90}, 0.1f);
    Tweens::MoveTo(hero, {64, 0, 0}, 0.1f).OnComplete([&] { finished = true; });
    Tweens::KillAll();
    RunFrames(6);
    EXPECT_TRUE(unlocked);
    EXPECT_FALSE(finished);
    EXPECT_EQ(Place().x, 0);
    EXPECT_EQ(hero->transform.Rotation(), Quaternion::Euler(0, 90, 90));
}

TEST_F(TweenTest, ANewMoveReplacesTheOldOneWhichStillCompletes) {
    bool completed = false;
    Tweens::MoveTo(hero, {-100, 0, 0}, 0.2f).OnComplete([&] { completed = true; });
    RunFrames(1);
    Tweens::MoveTo(hero, {100, 0, 0}, 0.1f);
    RunFrames(12);
    EXPECT_TRUE(completed);
    EXPECT_EQ(Place().x, 100);
}

TEST_F(TweenTest, ADestroyedTargetEndsItsTween) {
    Tweens::MoveTo(hero, {1, 0, 0}, 0.1f).Id("gone").OnComplete([] { FAIL(); });
    Tweens::PunchPosition(hero, {1, 0, 0}, 0.1f).Id("gone").OnComplete([] { FAIL(); });
    DestroyNow(hero);
    EXPECT_FALSE(Tweens::IsRunning("gone"));
    Tweens::Complete("gone");
    RunFrames(10);
}

TEST_F(TweenTest, AFailingTweenStopsNoOther) {
    Log::SetQuiet(true);
    Tweens::Change(hero, 0, 1, 0.1f, [](float) { throw Failure("on purpose"); });
    Tweens::MoveTo(hero, {100, 0, 0}, 0.1f);
    RunFrames(10);
    Log::SetQuiet(false);
    expectedFailures = 1;
    EXPECT_EQ(Place().x, 100);
}

TEST_F(TweenTest, TurnsAreCorrectBelowATurnedParent) {
    auto holder = CreateObject("Holder");
    holder->transform.SetRotation(Quaternion::Euler(0, 0, 90));
    hero->transform.SetParent(holder);
    Tweens::TurnTo(hero, {270, 0, 0}, 0.2f);
    RunFrames(12);
    EXPECT_GT(std::abs(hero->transform.Up().z), 0.999f);
}

} // namespace
