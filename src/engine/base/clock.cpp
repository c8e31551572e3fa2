#include "engine/base/clock.h"

#include <algorithm>

namespace {
double now = 0, real = 0;
float frameSeconds = 0;
int frameNumber = 0;
} // namespace

namespace Time {

float Now() {
    return static_cast<float>(now);
}
float FrameSeconds() {
    return frameSeconds;
}
double RealSeconds() {
    return real;
}
int FrameNumber() {
    return frameNumber;
}

void Advance(double realSeconds) {
    real += realSeconds;
    // A frame counts at most 0.1 seconds, so that a long loading time doesn't skip the movements after it.
    frameSeconds = static_cast<float>(std::min(realSeconds, 0.1));
    now += frameSeconds;
    ++frameNumber;
}

void Reset() {
    now = real = 0;
    frameSeconds = 0;
    frameNumber = 0;
}

} // namespace Time
