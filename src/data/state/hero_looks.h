// How high each hero class speaks.
#pragma once

// In semitones. A damaged file may tell of a class that does not exist.
constexpr int VoicePitch(int heroClass) {
    constexpr int pitches[5] = {-1, 1, 0, 2, -2};
    return pitches[heroClass >= 0 && heroClass < 5 ? heroClass : 0];
}
