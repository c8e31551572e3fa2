// Runs frames of the engine in a test, each of a sixtieth of a second.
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

// Starts with an empty world. Fails if a handler has failed more often than expectedFailures says.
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
