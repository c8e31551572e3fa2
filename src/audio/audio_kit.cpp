#include "audio/audio_kit.h"

#include "audio/sound_clips.h"
#include "data/state/player_settings.h"
#include "engine/base/clock.h"
#include "engine/base/log.h"

#include <algorithm>
#include <cmath>

COMPONENT(AudioKit)
    .order(Order::Audio)
    .field("soundObjectPrefab", &AudioKit::soundObjectPrefab)
    .field("keepAcrossScenes", &AudioKit::keepAcrossScenes)
    .field("usePooledObjects", &AudioKit::usePooledObjects)
    .field("playWhenSilent", &AudioKit::playWhenSilent)
    .field("musicCrossFadeTime", &AudioKit::musicCrossFadeTime)
    .field("crossFadePlaylist", &AudioKit::crossFadePlaylist)
    .field("delayBetweenTracks", &AudioKit::delayBetweenTracks)
    .module("playlist", &AudioKit::playlist);

namespace {

constexpr float MakingRoomSeconds = 0.2f; // for the oldest sound, when there are too many

Ref<AudioKit> instance;
Ref<AudioListener> listener;

void WarnUnknownItem(const std::string& name) {
    Log::Warning("There is no sound '" + name + "' in the catalogue.");
}

} // namespace

void AudioKit::Awake() {
    if (instance) {
        Log::Error("There are two AudioKits; the first one stays in charge.");
        return;
    }
    instance = this;
    random = RandomSource(Random::NewSeed());
    if (keepAcrossScenes) KeepAcrossScenes(gameObject);
    categories = SoundCatalogue::Load();
    TakePlayersVolumes();
    SoundClips::Prepare();
    if (!soundObjectPrefab) soundObjectPrefab = Resources::Load<Prefab>("SoundObject");
    if (!soundObjectPrefab)
        Log::Error("There is no prefab for sounds: nothing can be heard.");
    else if (usePooledObjects)
        PrefabPools::Preload(soundObjectPrefab);
}

void AudioKit::OnDestroy() {
    if (instance == Ref<AudioKit>(this)) instance = nullptr;
}

AudioKit* AudioKit::Instance() {
    static bool reported = false; // logs this only once
    if (!instance && !reported) Log::Error("This scene has no AudioKit: nothing can be heard.");
    reported = !instance;
    return instance.Try();
}

double AudioKit::Clock() {
    return Time::RealSeconds();
}
float AudioKit::VolumeCurve(float volume) {
    return std::pow(volume, 1.6f);
}
float AudioKit::SemitonesToPitch(float semitones) {
    return std::exp2(semitones / 12);
}
float AudioKit::PitchToSemitones(float pitch) {
    return 12 * std::log2(pitch);
}

// ---- The catalogue

const AudioKit::Entry* AudioKit::Find(const std::string& name) {
    if (items.empty()) {
        for (SoundCategory& category : categories) {
            for (SoundItem& item : category.items) {
                if (!items.emplace(item.name, Entry{&item, &category}).second)
                    Log::Warning("The sound '" + item.name + "' is there twice; the first one is played.");
            }
        }
    }
    auto found = items.find(name);
    return found == items.end() ? nullptr : &found->second;
}

SoundCategory* AudioKit::FindCategory(const std::string& name) {
    for (SoundCategory& category : categories) {
        if (category.name == name) return &category;
    }
    Log::Warning("There is no category of sounds '" + name + "'.");
    return nullptr;
}

bool AudioKit::HasItem(const std::string& item) {
    AudioKit* kit = Instance();
    return kit && kit->Find(item);
}

void AudioKit::AddCategory(const std::string& name) {
    AudioKit* kit = Instance();
    if (!kit) return;
    kit->items.clear();
    kit->categories.push_back({});
    kit->categories.back().name = name;
}

void AudioKit::RemoveCategory(const std::string& name) {
    AudioKit* kit = Instance();
    SoundCategory* category = kit ? kit->FindCategory(name) : nullptr;
    if (!category) return;
    kit->items.clear();
    kit->categories.RemoveAt(category - kit->categories.data());
}

void AudioKit::AddItem(const std::string& category, SoundItem item) {
    AudioKit* kit = Instance();
    SoundCategory* found = kit ? kit->FindCategory(category) : nullptr;
    if (!found) return;
    kit->items.clear();
    found->items.push_back(std::move(item));
}

// ---- Playing

bool AudioKit::FindPlace(Vector3& position) {
    if (!listener) listener = FindComponent<AudioListener>();
    if (!listener) {
        Log::Warning("Nobody listens: the scene has no AudioListener.");
        return false;
    }
    const Transform& ears = listener->gameObject->transform;
    position = ears.Position() + ears.Forward();
    return true;
}

Ref<AudioObject> AudioKit::Play(const std::string& item, float volume, float delay, float startTime) {
    AudioKit* kit = Instance();
    Vector3 position;
    if (!kit || !FindPlace(position)) return nullptr;
    return kit->PlayItem(item, {position, nullptr, volume, delay, startTime});
}

Ref<AudioObject> AudioKit::PlayAttached(const std::string& item, const Ref<Transform>& parent, float volume,
                                        float delay, float startTime) {
    return PlayAtPosition(item, parent->Position(), parent, volume, delay, startTime);
}

Ref<AudioObject> AudioKit::PlayAtPosition(const std::string& item, Vector3 position,
                                          const Ref<Transform>& parent, float volume, float delay,
                                          float startTime) {
    AudioKit* kit = Instance();
    return kit ? kit->PlayItem(item, {position, parent, volume, delay, startTime}) : nullptr;
}

Ref<AudioObject> AudioKit::PlayItem(const std::string& name, const Request& request) {
    if (audioDisabled) return nullptr;
    const Entry* entry = Find(name);
    if (!entry) {
        WarnUnknownItem(name);
        return nullptr;
    }
    SoundItem& item = *entry->item;
    if (item.starting) {
        Log::Warning("The sound '" + name + "' refers to itself.");
        return nullptr;
    }
    if (item.lastPlayedAt >= 0 && Clock() < item.lastPlayedAt + item.minInterval) return nullptr;
    if (item.maxInstances > 0) MakeRoom(item);
    item.lastPlayedAt = Clock();
    item.starting = true;
    Ref<AudioObject> last;
    for (int i : item.ChooseVariants(random)) {
        Ref<AudioObject> sound = PlayVariant(item.variants[i], *entry, request);
        if (!sound) continue;
        sound->itemName = name;
        last = sound;
    }
    item.starting = false;
    return last;
}

void AudioKit::MakeRoom(const SoundItem& item) {
    List<Ref<AudioObject>> playing = PlayingObjects(item.name);
    if (playing.Count() < item.maxInstances) return;
    Ref<AudioObject> oldest;
    for (const Ref<AudioObject>& sound : playing) {
        if (sound->IsFadingOut()) continue;
        if (!oldest || sound->PlayStartTime() < oldest->PlayStartTime()) oldest = sound;
    }
    if (!oldest) return;
    // In the frame in which it was started nobody has heard it yet, so it needs no fading.
    if (oldest->WasHeard())
        oldest->Stop(MakingRoomSeconds);
    else
        oldest->Release();
}

static Ref<AudioObject> MakeSound(const Ref<Prefab>& prefab, Vector3 position, bool pooled) {
    Ref<GameObject> object = pooled ? PrefabPools::Instantiate(prefab, position)
                                    : PrefabPools::InstantiateUnpooled(prefab, position);
    if (!object) return nullptr;
    Ref<AudioObject> sound = object->GetComponent<AudioObject>();
    if (!sound) {
        Log::Error("The prefab for sounds has no AudioObject: nothing can be heard.");
        PrefabPools::Destroy(object);
    }
    return sound;
}

Ref<AudioObject> AudioKit::PlayVariant(const SoundVariant& variant, const Entry& entry, Request request) {
    if (!variant.referencedItem.empty()) return PlayItem(variant.referencedItem, request);
    if (!variant.clip) return nullptr;
    const SoundItem& item = *entry.item;
    const SoundCategory& category = *entry.category;
    auto spread = [this](float most) { return random.Range(-most, most); };

    float volume = variant.volume * item.volume * request.volume;
    if (variant.randomVolume != 0) volume = Clamp01(volume + spread(variant.randomVolume));
    // Looping sounds start even at volume 0, because the player may turn the volume up again.
    bool silent = volume * category.volume <= 0 || globalVolume <= 0;
    if (silent && !playWhenSilent && !item.loop) return nullptr;

    Ref<Prefab> prefab = category.soundObjectPrefab ? category.soundObjectPrefab : soundObjectPrefab;
    Ref<AudioObject> sound = MakeSound(prefab, request.position, item.sceneBound && usePooledObjects);
    if (!sound) return nullptr;
    GameObject& object = *sound->gameObject;
    if (!item.sceneBound) KeepAcrossScenes(&object);
    if (request.parent) object.transform.SetParent(request.parent);
    object.SetName("sound " + variant.clip->name);

    sound->categoryName = category.name;
    sound->categoryVolume = category.volume;
    sound->itemVolume = volume;
    sound->clipStartTime = variant.clipStartTime;
    sound->clipEndTime = variant.clipEndTime;
    sound->fadeOutTime = variant.fadeOut;

    AudioSource& source = *sound->source;
    source.clip = variant.clip;
    source.loop = item.loop;
    source.pan = variant.pan;
    source.pitch = SemitonesToPitch(variant.pitchSemitones + spread(variant.randomPitchSemitones));
    if (variant.randomStartPosition) request.startTime = random.Range(0.0f, sound->Length());
    sound->SetTime(request.startTime);
    sound->ApplyVolume();
    sound->Play(request.delay + variant.delay + item.delay + random.Range(0.0f, variant.randomDelay));
    if (variant.fadeIn > 0) sound->FadeIn(variant.fadeIn);
    return sound;
}

// ---- What is playing

List<Ref<AudioObject>> AudioKit::PlayingObjects(const std::string& item) {
    List<Ref<AudioObject>> sounds = AudioObject::All();
    std::erase_if(sounds, [&](const auto& sound) { return sound->itemName != item || !sound->IsPlaying(); });
    return sounds;
}

List<Ref<AudioObject>> AudioKit::PlayingInCategory(const std::string& category) {
    List<Ref<AudioObject>> sounds = AudioObject::All();
    std::erase_if(sounds,
                  [&](const auto& sound) { return sound->categoryName != category || !sound->IsPlaying(); });
    return sounds;
}

bool AudioKit::StopItem(const std::string& item, float fadeOut) {
    if (!HasItem(item)) {
        WarnUnknownItem(item);
        return false;
    }
    List<Ref<AudioObject>> playing = PlayingObjects(item);
    for (const Ref<AudioObject>& sound : playing) sound->Stop(fadeOut);
    return !playing.empty();
}

void AudioKit::StopAll(float fadeOut) {
    StopMusic(fadeOut);
    for (const Ref<AudioObject>& sound : AudioObject::All()) sound->Stop(fadeOut);
}

void AudioKit::PauseAll() {
    for (const Ref<AudioObject>& sound : AudioObject::All()) sound->Pause();
}

void AudioKit::UnpauseAll() {
    for (const Ref<AudioObject>& sound : AudioObject::All()) {
        if (sound->IsPaused()) sound->Unpause();
    }
}

void AudioKit::PauseCategory(const std::string& category) {
    for (const Ref<AudioObject>& sound : PlayingInCategory(category)) sound->Pause();
}

void AudioKit::UnpauseCategory(const std::string& category) {
    for (const Ref<AudioObject>& sound : PlayingInCategory(category)) {
        if (sound->IsPaused()) sound->Unpause();
    }
}

// ---- Volumes

void AudioKit::TakePlayersVolumes() {
    SetCategoryVolume("music", Settings.musicVolume);
    SetCategoryVolume("sound", Settings.soundVolume);
}

void AudioKit::SetCategoryVolume(const std::string& category, float volume) {
    AudioKit* kit = Instance();
    SoundCategory* found = kit ? kit->FindCategory(category) : nullptr;
    if (!found) return;
    found->volume = volume;
    for (const Ref<AudioObject>& sound : AudioObject::All()) {
        if (sound->categoryName != category) continue;
        sound->categoryVolume = volume;
        sound->ApplyVolume();
    }
}

float AudioKit::CategoryVolume(const std::string& category) {
    AudioKit* kit = Instance();
    SoundCategory* found = kit ? kit->FindCategory(category) : nullptr;
    return found ? found->volume : 0;
}

float AudioKit::GlobalVolume() {
    return instance ? instance->globalVolume : 1;
}

void AudioKit::SetGlobalVolume(float volume) {
    AudioKit* kit = Instance();
    if (!kit || kit->globalVolume == volume) return;
    kit->globalVolume = volume;
    for (const Ref<AudioObject>& sound : AudioObject::All()) sound->ApplyVolume();
}

void AudioKit::SetAudioDisabled(bool disabled) {
    AudioKit* kit = Instance();
    if (!kit) return;
    if (disabled) StopAll();
    kit->audioDisabled = disabled;
}
