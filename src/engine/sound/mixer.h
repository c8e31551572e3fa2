// Plays the sounds of all sources.
#pragma once

#include "engine/sound/audio_source.h"

#include <string>

class Mixer {
public:
    // Opens the sound card. Headless, or when there is none, nothing sounds and everything else is the same.
    // With a file name the exact mix goes there, frame by frame, instead of to the card.
    static void Start(bool headless, const std::string& wavFile = "");
    // At the end of each frame: takes over new starts, volumes and pitches, and moves all sounds on by this
    // time.
    static void RunFrame(double seconds);
    // Silence while the game rests in the background; no frames need to run.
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
