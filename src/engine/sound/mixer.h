// Plays the sounds of all sources.
#pragma once

#include "engine/sound/audio_source.h"

#include <string>

class Mixer {
public:
    // Opens the sound card. Without one, or headless, the game runs silently, and everything else is the
    // same. With a file name the exact sound is written there, frame by frame, and not played.
    static void Start(bool headless, const std::string& wavFile = "");
    // At the end of each frame: takes over new starts, volumes and pitches, and moves all sounds on by this
    // time.
    static void RunFrame(double seconds);
    // Silence while the game is paused in the background. Works without frames.
    static void SetPaused(bool paused);
    static void Stop();

    // False: nothing is heard or recorded, so no samples are needed.
    static bool IsAudible();
    // Makes the samples of these clips in the background, on all cores, in this order.
    static void Prepare(std::vector<const AudioClip*> clips);

private:
    friend class AudioSource;
    static void Play(AudioSource& source);
    static void Silence(AudioSource& source);
    static void PlayOneShot(const AudioClip& clip, float volume);
    static void Sound(AudioSource& source);
    static void Advance(AudioSource& source, double seconds);
};
