#include "scene/demos/gradient_noise.h"
#include "scene/demos/sun.h"
#include "scene/demos/timeline.h"

#include <cmath>
#include <gtest/gtest.h>

namespace {

class TimelineTest : public testing::Test {
protected:
    Timeline timeline;
    float first = -1, second = -1;
    int ends = 0;

    // Two moves in a row, each there and back, and all of it twice: 8 seconds.
    TimelineTest() {
        for (float* value : {&first, &second}) {
            timeline.Add({.start = timeline.Length(),
                          .seconds = 1,
                          .show = [=](float progress) { *value = progress; },
                          .times = 2,
                          .returns = true});
        }
        timeline.SetRuns(2);
        timeline.completed = [this] { ++ends; };
    }
    void Pass(float seconds) {
        for (int i = 0; i < 8; ++i) timeline.Advance(seconds / 8);
    }
};

TEST_F(TimelineTest, CanPauseAndReverse) {
    Pass(0.5f);
    EXPECT_EQ(first, 0.5f);
    EXPECT_EQ(second, -1); // has not begun
    Pass(1);
    EXPECT_EQ(first, 0.5f); // moving back
    Pass(1);
    EXPECT_EQ(second, 0.5f);
    timeline.Pause();
    Pass(10);
    EXPECT_EQ(timeline.Elapsed(), 2.5f);
    timeline.Reverse();
    timeline.Play();
    Pass(1.25f);
    EXPECT_EQ(first, 0.75f);
    EXPECT_EQ(second, 0); // back at its beginning
    timeline.speed = 2;
    timeline.Play(false);
    Pass(1.5f);
    EXPECT_EQ(timeline.Elapsed(), 4.25f);
    EXPECT_EQ(first, 0.25f); // in the second round
    Pass(5);
    EXPECT_EQ(timeline.Elapsed(), 8);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(first + second, 0);
}

TEST_F(TimelineTest, CompleteJumpsToTheEndExceptForEndlessOnes) {
    timeline.Complete();
    EXPECT_EQ(timeline.Elapsed(), 8);
    EXPECT_EQ(ends, 1);
    timeline.Restart();
    timeline.RunForEver();
    Pass(100.5f);
    timeline.Complete();
    EXPECT_EQ(first, 0.5f);
    EXPECT_TRUE(timeline.IsRunning());
    EXPECT_EQ(ends, 1);
}

TEST(Eases, AllStartAtZeroAndEndAtOne) {
    EXPECT_EQ(Eases().Count(), 32);
    for (const Ease& ease : Eases()) {
        EXPECT_NEAR(ease.curve(0), 0, 0.002f) << ease.name;
        EXPECT_NEAR(ease.curve(1), 1, 0.002f) << ease.name;
        for (float t = 0; t < 1; t += 0.01f) // no sudden jump between
            EXPECT_LT(std::abs(ease.curve(t + 0.01f) - ease.curve(t)), 0.25f) << ease.name << " " << t;
    }
}

TEST(GradientNoise, IsSmoothAndRepeats) {
    const GradientNoise noise(RandomSource(5));
    float highest = 0;
    for (float x = -300; x < 300; x += 0.37f) {
        const float values[] = {noise.Noise(x), noise.Noise(x, 2.6f), noise.Noise(x, 2.6f, 7.1f)};
        const float further[] = {noise.Noise(x + 0.01f), noise.Noise(x + 0.01f, 2.6f),
                                 noise.Noise(x + 0.01f, 2.6f, 7.1f)};
        for (int i = 0; i < 3; ++i) {
            highest = std::max(highest, std::abs(values[i]));
            EXPECT_NEAR(values[i], further[i], 0.05f);
        }
        EXPECT_NEAR(noise.Noise(x + 256), values[0], 0.001f);
        EXPECT_EQ(noise.Noise(std::floor(x), 4, -9), 0);
    }
    EXPECT_GT(highest, 0.3f);
    EXPECT_LE(highest, 1);
}

TEST(Sun, IsHighAtNoonRedInTheEveningAndGoneAtNight) {
    const Sun noon = SunFor({.day = 80, .hours = 12}), evening = SunFor({.day = 80, .hours = 17.5f}),
              night = SunFor({.day = 80, .hours = 23});
    EXPECT_LT(noon.zenith, 0.1f);
    EXPECT_GT(noon.direction.y, 0.99f);
    EXPECT_GT(noon.light.b, 0.8f);
    EXPECT_GT(evening.light.r, evening.light.b * 1.05f); // redder
    EXPECT_EQ(night.light, Color::Black);
    // In the far north the sun does not set in summer.
    EXPECT_GT(SunFor({.day = 172, .hours = 0, .latitude = 80}).altitude, 0);
    EXPECT_LT(SunFor({.day = 355, .hours = 12, .latitude = 80}).altitude, 0);
}

} // namespace
