// The music: one piece at a time, alone or from the playlist.
#include "audio/audio_kit.h"

#include "engine/sound/mixer.h"

namespace {
PooledHandle<AudioObject> currentMusic;
}

Ref<AudioObject> AudioKit::CurrentMusic() {
    return currentMusic.Get();
}

Ref<AudioObject> AudioKit::PlayMusic(const std::string& item, float volume, float delay, float startTime) {
    AudioKit* kit = Instance();
    if (!kit) return nullptr;
    Ref<AudioObject> now = CurrentMusic();
    if (now && now->itemName == item && !now->playlistTrack && !now->IsPaused() && !now->IsFadingOut())
        return now;
    kit->playlistActive = false;
    return kit->StartMusic(item, volume, delay, startTime);
}

Ref<AudioObject> AudioKit::StartMusic(const std::string& item, float volume, float delay, float startTime) {
    Vector3 position;
    if (!musicEnabled || !FindPlace(position)) return nullptr;
    Ref<AudioObject> old = CurrentMusic();
    if (old) old->Stop(musicCrossFadeTime);
    Ref<AudioObject> music = PlayItem(item, {position, nullptr, volume, delay, startTime});
    currentMusic = music;
    if (music && old && musicCrossFadeTime > 0) music->FadeIn(musicCrossFadeTime);
    return music;
}

bool AudioKit::StopMusic(float fadeOut) {
    Ref<AudioObject> music = CurrentMusic();
    if (music) music->Stop(fadeOut);
    currentMusic = {};
    return static_cast<bool>(music);
}

bool AudioKit::PauseMusic() {
    Ref<AudioObject> music = CurrentMusic();
    if (music) music->Pause();
    return static_cast<bool>(music);
}

bool AudioKit::UnpauseMusic() {
    if (!IsMusicPaused()) return false;
    CurrentMusic()->Unpause();
    return true;
}

bool AudioKit::IsMusicPaused() {
    Ref<AudioObject> music = CurrentMusic();
    return music && music->IsPaused();
}

void AudioKit::SetMusicEnabled(bool enabled) {
    AudioKit* kit = Instance();
    if (!kit || kit->musicEnabled == enabled) return;
    kit->musicEnabled = enabled;
    if (enabled)
        UnpauseMusic();
    else
        PauseMusic();
}

// ---- The playlist

void AudioKit::PlayInTurn(const List<std::string>& pieces, bool fromFirst) {
    AudioKit* kit = Instance();
    if (!kit) return;
    const bool sameAsBefore = kit->playlist.Take(pieces);
    if (sameAsBefore && IsPlaylistPlaying() && CurrentMusic()) return;
    if (fromFirst) kit->playlist.StartOver();
    kit->StartTrack(kit->playlist.Next(kit->random), 0);
}

Ref<AudioObject> AudioKit::PlayPlaylist() {
    AudioKit* kit = Instance();
    if (!kit) return nullptr;
    kit->playlist.StartOver();
    return kit->StartTrack(kit->playlist.Next(kit->random), 0);
}

Ref<AudioObject> AudioKit::PlayNextTrack() {
    if (!IsPlaylistPlaying()) return nullptr;
    AudioKit* kit = Instance();
    return kit->StartTrack(kit->playlist.Next(kit->random), 0);
}

Ref<AudioObject> AudioKit::PlayPreviousTrack() {
    if (!IsPlaylistPlaying()) return nullptr;
    AudioKit* kit = Instance();
    return kit->StartTrack(kit->playlist.Previous(), 0);
}

bool AudioKit::IsPlaylistPlaying() {
    AudioKit* kit = Instance();
    return kit && kit->playlistActive;
}

Ref<AudioObject> AudioKit::StartTrack(int index, float delay) {
    if (index < 0 || index >= playlist.tracks.Count()) return nullptr;
    playlistActive = true;
    Ref<AudioObject> track = StartMusic(playlist.tracks[index], 1, delay, 0);
    if (!track) return nullptr;
    track->playlistTrack = true;
    track->source->loop = false;
    return track;
}

bool AudioKit::CrossFadeIsDue(const AudioObject& track) const {
    return crossFadePlaylist && track.Time() > track.Length() - musicCrossFadeTime;
}

// Makes the next piece in advance. Otherwise there would be silence between the two.
void AudioKit::PrepareNextTrack(const AudioObject& track) {
    constexpr float secondsBefore = 15;
    if (!Mixer::IsAudible() || track.Time() < track.Length() - secondsBefore) return;
    const int next = playlist.NextInOrder();
    const Entry* entry = next >= 0 ? Find(playlist.tracks[next]) : nullptr;
    if (!entry) return;
    for (const SoundVariant& variant : entry->item->variants) {
        if (variant.clip) Mixer::Prepare({variant.clip.Try()});
    }
}

void AudioKit::TrackFinished(AudioObject& track) {
    track.playlistTrack = false; // starts the next piece only once
    if (!playlistActive || CurrentMusic() != Ref<AudioObject>(&track)) return;
    if (!StartTrack(playlist.Next(random), delayBetweenTracks)) playlistActive = false;
}
