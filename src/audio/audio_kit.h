// Plays sounds and music by name: AudioKit::Play("click"). Each scene needs one of these components.
//
//   if (auto voice = AudioKit::Play("hero-hurt-1")) voice->source->pitch = AudioKit::SemitonesToPitch(2);
#pragma once

#include "audio/audio_object.h"
#include "audio/music_playlist.h"
#include "audio/prefab_pools.h"
#include "audio/sound_catalogue.h"

class AudioKit : public Component {
public:
    // Set by scenes.
    Ref<Prefab> soundObjectPrefab;
    bool keepAcrossScenes = false;
    bool usePooledObjects = true;
    bool playWhenSilent = false; // also starts sounds while the volume is 0
    float musicCrossFadeTime = 0;
    bool crossFadePlaylist = false;
    float delayBetweenTracks = 1;
    MusicPlaylist playlist;

    // The controller of this scene. Null, with an error in the log: the scene has none.
    static AudioKit* Instance();

    // Null: nothing was started, because the name is unknown, it is too soon after the last time, or it would
    // be silent. Volumes are factors, delays seconds; startTime is the place in the clip. A sound with a
    // parent ends with it.
    static Ref<AudioObject> Play(const std::string& item, float volume = 1, float delay = 0,
                                 float startTime = 0);
    static Ref<AudioObject> PlayAttached(const std::string& item, const Ref<Transform>& parent,
                                         float volume = 1, float delay = 0, float startTime = 0);
    static Ref<AudioObject> PlayAtPosition(const std::string& item, Vector3 position,
                                           const Ref<Transform>& parent = nullptr, float volume = 1,
                                           float delay = 0, float startTime = 0);

    // Plays one piece at a time: a new one replaces the old one. If the same piece is already playing, it
    // goes on.
    static Ref<AudioObject> PlayMusic(const std::string& item, float volume = 1, float delay = 0,
                                      float startTime = 0);
    static bool StopMusic(float fadeOut = 0);
    static bool PauseMusic();
    static bool UnpauseMusic();
    static bool IsMusicPaused();
    static Ref<AudioObject> CurrentMusic();
    static void SetMusicEnabled(bool enabled); // off: pauses the music and refuses new pieces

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

    // Takes effect at once, also for sounds that are playing.
    static void SetCategoryVolume(const std::string& category, float volume);
    static void TakePlayersVolumes(); // as chosen in the options
    static float CategoryVolume(const std::string& category);
    static void SetGlobalVolume(float volume);
    static float GlobalVolume();
    static void SetAudioDisabled(bool disabled);

    static void AddCategory(const std::string& name);
    static void RemoveCategory(const std::string& name);
    static void AddItem(const std::string& category, SoundItem item);

    static float VolumeCurve(float volume); // from a volume as people hear it to that of the source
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
    inline static bool playlistActive = false; // kept when the scene changes, like the tracks already played
    RandomSource random; // its own, so that sounds don't change the random numbers of the game
};
