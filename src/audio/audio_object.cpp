#include "audio/audio_object.h"

#include "audio/audio_kit.h"
#include "audio/prefab_pools.h"
#include "engine/base/clock.h"

#include <algorithm>

COMPONENT(AudioObject).order(Order::Audio);

namespace {
std::vector<Ref<AudioObject>> sounding;
}

List<Ref<AudioObject>> AudioObject::All() {
    std::erase(sounding, nullptr);
    return {sounding.begin(), sounding.end()};
}

void AudioObject::Awake() {
    source = gameObject->GetComponent<AudioSource>();
}

// Resets all values, because the object comes from a pool.
void AudioObject::OnEnable() {
    sounding.push_back(this);
    source->clip = nullptr;
    finishedCallback = nullptr;
    categoryName.clear();
    itemVolume = categoryVolume = fadeVolume = 1;
    clipStartTime = clipEndTime = fadeOutTime = 0;
    fadeIn = fadeOut = {};
    playStartedAt = -1;
    playlistTrack = started = paused = gamePaused = false;
}

void AudioObject::OnDisable() {
    std::erase(sounding, Ref<AudioObject>(this));
}

void AudioObject::Play(float delay) {
    source->Play(static_cast<std::uint64_t>(static_cast<double>(delay) * AudioClip::Rate));
    playStartedAt = Time::Now();
    started = true;
    paused = false;
}

void AudioObject::Stop(float seconds) {
    if (seconds > 0 && !paused)
        fadeOut = {seconds, AudioKit::Clock()};
    else
        StopNow();
}

void AudioObject::StopNow() {
    fadeOut = {};
    paused = false; // a paused object would never be released
    source->Stop();
}

void AudioObject::Pause() {
    source->Pause();
    paused = true;
}

void AudioObject::Unpause() {
    if (!started) return Play();
    source->Play();
    paused = false;
}

void AudioObject::FadeIn(float seconds) {
    fadeIn = {seconds, AudioKit::Clock()};
    UpdateFade();
}

float AudioObject::Fade::Progress() const {
    return Clamp01(static_cast<float>(AudioKit::Clock() - start) / seconds);
}

void AudioObject::UpdateFade() {
    float volume = 1;
    if (IsFadingOut()) {
        volume *= 1 - fadeOut.Progress();
        if (volume == 0) return StopNow();
    }
    if (IsFadingIn()) volume *= fadeIn.Progress();
    if (volume == fadeVolume) return;
    fadeVolume = volume;
    ApplyVolume();
}

float AudioObject::Length() const {
    if (clipEndTime > 0) return clipEndTime - clipStartTime;
    return source->clip ? source->clip->Length() - clipStartTime : 0;
}

void AudioObject::SetVolume(float volume) {
    itemVolume = categoryVolume > 0 ? volume / categoryVolume : volume;
    ApplyVolume();
}

void AudioObject::ApplyVolume() {
    source->volume = AudioKit::VolumeCurve(Volume() * fadeVolume * AudioKit::GlobalVolume());
}

void AudioObject::Update() {
    if (!started) return Release(); // the parent was hidden, which has ended the sound
    if (paused || gamePaused) return UpdateFade();
    AudioKit* kit = AudioKit::Instance();
    if (!source->IsPlaying()) {
        if (finishedCallback) finishedCallback(*this);
        bool ended = !source->IsPlaying();
        if (playlistTrack && kit) kit->TrackFinished(*this);
        if (ended) return Release();
    } else if (!source->loop) {
        if (playlistTrack && kit) kit->PrepareNextTrack(*this);
        if (playlistTrack && kit && kit->CrossFadeIsDue(*this)) {
            kit->TrackFinished(*this);
        } else if (!IsFadingOut() && Time() >= Length() - fadeOutTime) {
            return Stop();
        }
    }
    UpdateFade();
}

void AudioObject::Release() {
    started = false;
    PrefabPools::Destroy(gameObject);
}
