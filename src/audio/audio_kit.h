// Everything that is heard is asked for here, by name: AudioKit::Play("click"). One of these stands in each
// scene.
//
//   if (auto voice = AudioKit::Play("hero-hurt-1")) voice->source->pitch = AudioKit::SemitonesToPitch(2);
#pragma once

#include "audio/audio_object.h"
#include "audio/music_playlist.h"
#include "audio/prefab_pools.h"
#include "audio/sound_catalogue.h"

class AudioKit : public Component {
public:
    // What a scene may set.
    Ref<Prefab> soundObjectPrefab;
    bool keepAcrossScenes = false;
    bool usePooledObjects = true;
    bool playWhenSilent = false; // also start what nobody would hear
    float musicCrossFadeTime = 0;
    bool crossFadePlaylist = false;
    float delayBetweenTracks = 1;
    MusicPlaylist playlist;

    // The one of this scene; null, and an error in the log, when it has none.
    static AudioKit* Instance();

    // Null when nothing was started: an unknown name, too soon after the last time, or silent anyway. Volumes
    // are factors, delays seconds; startTime is the place in the clip. A sound with a parent ends with it.
    static Ref<AudioObject> Play(const std::string& item, float volume = 1, float delay = 0,
                                 float startTime = 0);
    static Ref<AudioObject> PlayAttached(const std::string& item, const Ref<Transform>& parent,
                                         float volume = 1, float delay = 0, float startTime = 0);
    static Ref<AudioObject> PlayAtPosition(const std::string& item, Vector3 position,
                                           const Ref<Transform>& parent = nullptr, float volume = 1,
                                           float delay = 0, float startTime = 0);

    // One piece at a time: the new one takes the place of the old one. If the same piece is already playing,
    // it goes on.
    static Ref<AudioObject> PlayMusic(const std::string& item, float volume = 1, float delay = 0,
                                      float startTime = 0);
    static bool StopMusic(float fadeOut = 0);
    static bool PauseMusic();
    static bool UnpauseMusic();
    static bool IsMusicPaused();
    static Ref<AudioObject> CurrentMusic();
    static void SetMusicEnabled(bool enabled); // off: pauses it and refuses new music

    // Plays these pieces in turn until other music is asked for. If the same pieces were heard last, the next
    // one follows, so that two boards in a row don't begin alike; fromFirst begins with the first one anyway.
    static void PlayInTurn(const List<std::string>& pieces, bool fromFirst = false);
    static Ref<AudioObject> PlayPlaylist();
    static Ref<AudioObject> PlayNextTrack();
    static Ref<AudioObject> PlayPreviousTrack();
    static bool IsPlaylistPlaying();

    static bool StopItem(const std::string& item, float fadeOut = 0);
    static void StopAll(float fadeOut = 0);
    static void PauseAll();
    static void UnpauseAll();
    static void PauseCategory(const std::string& category);
    static void UnpauseCategory(const std::string& category);
    static List<Ref<AudioObject>> PlayingObjects(const std::string& item);
    static List<Ref<AudioObject>> PlayingInCategory(const std::string& category);
    static bool IsPlaying(const std::string& item) { return !PlayingObjects(item).empty(); }
    static bool HasItem(const std::string& item);

    // Heard at once, by sounds that are playing too.
    static void SetCategoryVolume(const std::string& category, float volume);
    static void TakePlayersVolumes(); // as he has chosen them in the options
    static float CategoryVolume(const std::string& category);
    static void SetGlobalVolume(float volume);
    static float GlobalVolume();
    static void SetAudioDisabled(bool disabled);

    static void AddCategory(const std::string& name);
    static void RemoveCategory(const std::string& name);
    static void AddItem(const std::string& category, SoundItem item);

    static float VolumeCurve(float volume); // from a volume as heard to that of the source
    static float SemitonesToPitch(float semitones);
    static float PitchToSemitones(float pitch);
    static double Clock(); // seconds; fades and intervals follow it

    void Awake() override;
    void OnDestroy() override;

private:
    friend class AudioObject;
    struct Request {
        Vector3 position;
        Ref<Transform> parent;
        float volume, delay, startTime;
    };
    struct Entry {
        SoundItem* item;
        SoundCategory* category;
    };

    static bool FindPlace(Vector3& position);
    Ref<AudioObject> PlayItem(const std::string& name, const Request& request);
    void MakeRoom(const SoundItem& item);
    Ref<AudioObject> PlayVariant(const SoundVariant& variant, const Entry& entry, Request request);
    Ref<AudioObject> StartMusic(const std::string& name, float volume, float delay, float startTime);
    Ref<AudioObject> StartTrack(int index, float delay);
    void TrackFinished(AudioObject& track);
    bool CrossFadeIsDue(const AudioObject& track) const;
    void PrepareNextTrack(const AudioObject& track);
    const Entry* Find(const std::string& name);
    SoundCategory* FindCategory(const std::string& name);

    List<SoundCategory> categories;
    std::map<std::string, Entry> items; // empty after each change of the categories
    float globalVolume = 1;
    bool musicEnabled = true, audioDisabled = false;
    inline static bool playlistActive = false; // over scene changes, as the tracks that were heard
    RandomSource random;                       // one of its own, so that sounds never change the game
};
