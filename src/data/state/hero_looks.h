// The pitch of each hero class's voice.
#pragma once

// In semitones. The check is for damaged files, which may contain an unknown class.
constexpr int VoicePitch(int heroClass) {
    constexpr int pitches[5] = {-1, 1, 0, 2, -2};
    return pitches[heroClass >= 0 && heroClass < 5 ? heroClass : 0];
}
