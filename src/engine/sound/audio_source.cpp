/*
 * Turns calls on a source into flags, a position and a delay, which the mixer reads in RunFrame.
 * Play takes no speaker itself; that happens in a later frame.
 */
#include "engine/sound/audio_source.h"

#include "engine/objects/class_table.h"
#include "engine/sound/mixer.h"

#include <algorithm>

COMPONENT(AudioSource)
    .field("volume", &AudioSource::volume)
    .field("pitch", &AudioSource::pitch)
    .field("pan", &AudioSource::pan)
    .field("loop", &AudioSource::loop)
    .field("playOnAwake", &AudioSource::playOnAwake);

COMPONENT(AudioListener);

void AudioSource::Awake() {
    if (playOnAwake) Play();
}

void AudioSource::Play(std::uint64_t delay) {
    if (!clip) return;
    if (playing && !paused) Stop();
    // A paused source keeps the rest of its old delay unless a new one is given; 22,050 samples
    // are 0.5 seconds.
    if (!paused || delay > 0) delayLeft = static_cast<double>(delay) / AudioClip::Rate;
    paused = false;
    if (!playing) Mixer::Play(*this);
    playing = true;
}

void AudioSource::Pause() {
    if (!playing) return;
    paused = true;
    // The speaker is given up but the position stays, so continuing takes a new speaker from
    // there.
    Mixer::Silence(*this);
}

void AudioSource::Stop() {
    Mixer::Silence(*this);
    playing = paused = false;
    position = 0;
}

void AudioSource::SetClipTime(float seconds) {
    position = std::max(0.0f, seconds);
    Mixer::Silence(*this); // the mixer starts it again at the new position
}

void AudioSource::PlayOneShot(const Ref<AudioClip>& shot, float shotVolume) {
    if (shot) Mixer::PlayOneShot(*shot, shotVolume);
}
