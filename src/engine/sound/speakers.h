// The part of the mixer that uses OpenAL: a number of speakers, each playing one clip.
#pragma once

#include "engine/sound/audio_clip.h"

#include <AL/al.h>
#include <AL/alc.h>

#include <map>
#include <mutex>
#include <vector>

class Speakers {
public:
    struct Setting {
        float volume = 1, pitch = 1, pan = 0;
    };

    ~Speakers() { Close(); }
    // Opens the sound card, or a device whose sound Render() returns. False: there is none.
    bool Open(bool toCard);
    void Close();
    bool IsOpen() const { return context; }
    bool IsLost() const; // the sound card was unplugged
    void SetPaused(bool paused);

    // Makes the samples of the clip and passes them to OpenAL. This takes a while and can be done on any
    // thread.
    ALuint Load(const AudioClip& clip);
    bool IsLoaded(const AudioClip& clip) const;
    bool Unload(const AudioClip& clip); // false: a speaker still plays it
    // Returns the number of the speaker. -1: all are in use.
    int Play(const AudioClip& clip, double fromSecond, bool loop, Setting setting);
    void Adjust(int number, Setting setting);
    // Fades out quickly, because a sudden end clicks. Then the speaker is free again.
    void Silence(int number);
    // Plays to the end of its clip. Then the speaker is free again.
    void LetEnd(int number);
    // Call it once a frame. Frees the speakers whose clips have ended.
    void Collect(double seconds);

    // The next part of the sound: samples alternate between left and right.
    void Render(std::vector<std::int16_t>& mix, int frames);

private:
    struct Speaker {
        ALuint source = 0;
        enum class Use { Free, Held, Ending, Fading } use = Use::Free;
        double fadeLeft = 0;
        bool stereo = false;
    };
    void Free(Speaker& speaker);

    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
    std::vector<Speaker> speakers;
    std::map<const AudioClip*, ALuint> buffers;
    mutable std::mutex buffersInUse;
};
