// Lets the engine's frames pass in a test, a sixtieth of a second each.
#pragma once

#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/input/input_events.h"
#include "engine/objects/world.h"

#include <gtest/gtest.h>

inline void RunFrames(int count) {
    for (int i = 0; i < count; ++i) {
        Time::Advance(1.0 / 60);
        InputEvents::BeginFrame();
        World::RunFrame();
    }
}

// Begins with an empty world and fails when a handler failed that the test did not expect.
class WorldTest : public testing::Test {
protected:
    int expectedFailures = 0;

    WorldTest() {
        World::Clear();
        InputEvents::Reset();
        Time::Reset();
        Random::Seed(1);
        Log::ResetFailureCount();
    }
    void TearDown() override {
        World::Clear();
        EXPECT_EQ(Log::FailureCount(), expectedFailures);
    }
};
