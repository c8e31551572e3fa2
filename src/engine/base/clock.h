// The clocks of a frame. Without a window they all follow the frames.
#pragma once

namespace Time {

float Now();          // game time in seconds: delayed calls, waits, tweens
float FrameSeconds(); // how long this frame is; at most 0.1
double RealSeconds(); // since the start; after a slow frame the game time is behind it
int FrameNumber();

// Called by the engine once a frame.
void Advance(double realSeconds);
void Reset();

} // namespace Time
