// Plays one clip at a time. The mixer reads volume, pitch and pan at the end of each frame. The position in
// the clip follows the time of the frames, so it is the same with and without a sound card.
#pragma once

#include "engine/objects/component.h"
#include "engine/sound/audio_clip.h"

class AudioSource : public Component {
public:
    Ref<AudioClip> clip;
    float volume = 1; // 0 .. 1
    float pitch = 1;  // a factor
    float pan = 0;    // -1 left .. 1 right; clips with two channels stay as they are
    bool loop = false;
    bool playOnAwake = false;

    // The delay is in samples, at 44,100 Hz. Without a delay, a paused source continues.
    void Play(std::uint64_t delay = 0);
    void Pause();
    void Stop(); // the next Play starts from the beginning
    // True from the call of Play, even during a delay, until the end of the clip. A paused source counts as
    // playing.
    bool IsPlaying() const { return playing; }
    // Seconds into the clip; set it before Play or while playing.
    float ClipTime() const { return static_cast<float>(position); }
    void SetClipTime(float seconds);
    // Plays a second clip, which can't be changed or stopped.
    void PlayOneShot(const Ref<AudioClip>& shot, float shotVolume = 1);

    void Awake() override;
    void OnDisable() override { Stop(); }

private:
    friend class Mixer;
    bool playing = false, paused = false;
    double position = 0, delayLeft = 0; // seconds
    int speaker = -1;
};

// Each scene needs one, otherwise no sound can start.
class AudioListener : public Component {};
