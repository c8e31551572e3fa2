// One playing sound. It fades by itself, notices its own end and goes back into the pool then.
#pragma once

#include "engine/base/containers.h"
#include "engine/sound/audio_source.h"

class AudioObject : public Component {
public:
    using Callback = std::function<void(AudioObject&)>;

    // Started by AudioKit, which fills these in.
    Ref<AudioSource> source;
    std::string itemName, categoryName;
    float itemVolume = 1, categoryVolume = 1;
    float clipStartTime = 0, clipEndTime = 0; // an end of 0 means that of the clip
    float fadeOutTime = 0;                    // before the end, and when it is stopped without another time
    bool playlistTrack = false;               // the next piece follows this one
    Callback finishedCallback;                // when the sound has ended; may start it again

    static List<Ref<AudioObject>> All();

    void Play(float delay = 0);
    void Stop() { Stop(fadeOutTime); }
    void Stop(float fadeOut);
    void Pause();
    void Unpause();
    void FadeIn(float seconds);
    void Release(); // silent at once, and back into the pool

    bool IsPaused() const { return paused; }
    bool IsPlaying() const { return source->IsPlaying(); }
    bool IsFadingIn() const { return fadeIn.seconds > 0; }
    bool IsFadingOut() const { return fadeOut.seconds > 0; }
    bool WasHeard() const { return Time() > 0; }
    float PlayStartTime() const { return playStartedAt; } // game time
    // The part of the clip that is played counts as the whole.
    float Length() const;
    float Time() const { return source->ClipTime() - clipStartTime; }
    void SetTime(float seconds) { source->SetClipTime(seconds + clipStartTime); }

    // The volume of the sound and its category, without fades and the global volume.
    float Volume() const { return itemVolume * categoryVolume; }
    void SetVolume(float volume);
    void ApplyVolume();

    void Awake() override;
    void OnEnable() override;
    void Update() override;
    void OnPause(bool isPaused) override { gamePaused = isPaused; }
    void OnDisable() override;

private:
    struct Fade {
        float seconds = 0; // 0: no fade
        double start = 0;
        float Progress() const;
    };
    void StopNow();
    void UpdateFade();

    Fade fadeIn, fadeOut;
    float fadeVolume = 1;
    float playStartedAt = -1;
    bool started = false, paused = false, gamePaused = false;
};
