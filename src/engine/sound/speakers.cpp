/*
 * Plays clips through a fixed pool of OpenAL sources. Play takes a free speaker and holds it;
 * Silence or LetEnd lets go of it, and Collect makes it free again once it has faded or ended.
 * Buffers are kept per clip and guarded by a lock, since Load runs on several threads. The list of
 * speakers has no lock, and its numbers are valid only until Close.
 */
#include "engine/sound/speakers.h"

#include "engine/base/maths.h"

#include <AL/alext.h>

#include <algorithm>
#include <cmath>

namespace {

constexpr int SpeakerCount = 96;
// Sounds with one channel reach each ear with this share of their volume. Clips with two channels must not be
// louder.
constexpr float StereoVolume = 0.6f;
constexpr float WholeVolume = 1.4f;  // louder, because each ear gets only that share
constexpr double FadeSeconds = 0.05; // at least as long as two buffers of the sound card

// Finds an extension function at run time. The result is null if the library does not know the
// name, and the cast does not check the type.
template<class Function> Function DeviceFunction(ALCdevice* device, const char* name) {
    return reinterpret_cast<Function>(alcGetProcAddress(device, name));
}

} // namespace

bool Speakers::Open(bool toCard) {
    Close();
    std::vector<ALCint> wishes = {ALC_FREQUENCY, AudioClip::Rate, ALC_MONO_SOURCES,        SpeakerCount,
                                  ALC_HRTF_SOFT, ALC_FALSE,       ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE};
    if (toCard) {
        device = alcOpenDevice(nullptr);
    } else if (auto open =
                   DeviceFunction<LPALCLOOPBACKOPENDEVICESOFT>(nullptr, "alcLoopbackOpenDeviceSOFT")) {
        device = open(nullptr);
        // A loopback context needs its format named. It must match what Render fills: two channels
        // of 16 bits.
        wishes.insert(wishes.end(),
                      {ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT, ALC_SHORT_SOFT});
    }
    if (!device) return false;
    // OpenAL reads the list up to this zero, so it comes after all wishes.
    wishes.push_back(0);
    context = alcCreateContext(device, wishes.data());
    if (!context || !alcMakeContextCurrent(context)) {
        Close();
        return false;
    }
    alListenerf(AL_GAIN, WholeVolume);
    for (int i = 0; i < SpeakerCount; ++i) {
        Speaker speaker;
        alGenSources(1, &speaker.source);
        // A device can have fewer sources than wished; the pool is then as large as what it gave.
        if (alGetError() != AL_NO_ERROR) break;
        // Positions are relative to the listener and distance has no effect, so a position only
        // sets the direction.
        alSourcei(speaker.source, AL_SOURCE_RELATIVE, AL_TRUE);
        alSourcef(speaker.source, AL_ROLLOFF_FACTOR, 0);
        speakers.push_back(speaker);
    }
    return true;
}

void Speakers::Close() {
    if (context) {
        // Sources go first, because a buffer that is attached to one cannot be deleted. Both need
        // the context to be current. The buffers are read without the lock, so no thread may be
        // loading now.
        for (Speaker& speaker : speakers) alDeleteSources(1, &speaker.source);
        for (auto& [clip, buffer] : buffers) alDeleteBuffers(1, &buffer);
        alcMakeContextCurrent(nullptr);
        alcDestroyContext(context);
    }
    if (device) alcCloseDevice(device);
    device = nullptr;
    context = nullptr;
    speakers.clear();
    buffers.clear();
}

bool Speakers::IsLost() const {
    ALCint connected = ALC_TRUE;
    // Without the extension a loss cannot be noticed, and the card counts as connected.
    if (device && alcIsExtensionPresent(device, "ALC_EXT_disconnect"))
        alcGetIntegerv(device, ALC_CONNECTED, 1, &connected);
    return connected == ALC_FALSE;
}

void Speakers::SetPaused(bool paused) {
    if (!IsOpen()) return;
    const char* name = paused ? "alcDevicePauseSOFT" : "alcDeviceResumeSOFT";
    if (auto call = DeviceFunction<LPALCDEVICEPAUSESOFT>(device, name)) call(device);
}

int Speakers::Play(const AudioClip& clip, double fromSecond, bool loop, Setting setting) {
    auto free = std::find_if(speakers.begin(), speakers.end(),
                             [](const Speaker& speaker) { return speaker.use == Speaker::Use::Free; });
    if (free == speakers.end()) return -1;
    int number = static_cast<int>(free - speakers.begin());
    ALuint buffer = Load(clip);
    alSourcei(free->source, AL_BUFFER, static_cast<ALint>(buffer));
    alSourcei(free->source, AL_LOOPING, loop);
    // Counts samples per channel: 1.5 seconds are 66,150, with one channel or two.
    alSourcei(free->source, AL_SAMPLE_OFFSET, static_cast<ALint>(fromSecond * AudioClip::Rate));
    ALint channels = 1;
    alGetBufferi(buffer, AL_CHANNELS, &channels);
    // Adjust needs this for the volume, so it is set before that call.
    free->stereo = channels == 2;
    free->use = Speaker::Use::Held;
    Adjust(number, setting);
    alSourcePlay(free->source);
    return number;
}

void Speakers::Adjust(int number, Setting setting) {
    const Speaker& speaker = speakers[static_cast<std::size_t>(number)];
    ALuint source = speaker.source;
    float pan = Clamp(setting.pan, -1.0f, 1.0f);
    alSourcef(source, AL_GAIN, Clamp01(setting.volume) * (speaker.stereo ? StereoVolume : 1));
    alSourcef(source, AL_PITCH, setting.pitch);
    // Puts the sound on a half circle in front of the listener: pan 0 is straight ahead, 0.6 gives
    // (0.6, 0, -0.8). The limits on pan keep the root real. OpenAL does not position clips with
    // two channels, so pan leaves them alone.
    alSource3f(source, AL_POSITION, pan, 0, -std::sqrt(1 - pan * pan));
}

void Speakers::Silence(int number) {
    Speaker& speaker = speakers[static_cast<std::size_t>(number)];
    alSourcef(speaker.source, AL_GAIN, 0);
    speaker.use = Speaker::Use::Fading;
    speaker.fadeLeft = FadeSeconds;
}

void Speakers::LetEnd(int number) {
    speakers[static_cast<std::size_t>(number)].use = Speaker::Use::Ending;
}

void Speakers::Collect(double seconds) {
    for (Speaker& speaker : speakers) {
        if (speaker.use == Speaker::Use::Fading) {
            // Tested before the time is taken off, so a speaker lasts at least until the next
            // call, however long the frame. With frames of 0.016 seconds the fifth call frees it.
            if (speaker.fadeLeft <= 0) Free(speaker);
            speaker.fadeLeft -= seconds;
        } else if (speaker.use == Speaker::Use::Ending) {
            ALint state = AL_STOPPED;
            alGetSourcei(speaker.source, AL_SOURCE_STATE, &state);
            if (state == AL_STOPPED) Free(speaker);
        }
    }
}

void Speakers::Free(Speaker& speaker) {
    alSourceStop(speaker.source);
    // Detaches the buffer, as Unload cannot delete it while a source holds it.
    alSourcei(speaker.source, AL_BUFFER, 0);
    speaker.use = Speaker::Use::Free;
}

bool Speakers::IsLoaded(const AudioClip& clip) const {
    std::scoped_lock lock(buffersInUse);
    return buffers.count(&clip) > 0;
}

bool Speakers::Unload(const AudioClip& clip) {
    std::scoped_lock lock(buffersInUse);
    const auto loaded = buffers.find(&clip);
    if (loaded == buffers.end()) return true;
    // Clears any older error, so that the check below speaks only of the deletion.
    alGetError();
    alDeleteBuffers(1, &loaded->second);
    if (alGetError() != AL_NO_ERROR) return false;
    buffers.erase(loaded);
    return true;
}

ALuint Speakers::Load(const AudioClip& clip) {
    {
        std::scoped_lock lock(buffersInUse);
        auto loaded = buffers.find(&clip);
        if (loaded != buffers.end()) return loaded->second;
    }
    // Made without the lock, so that other threads can load and IsLoaded does not wait. Two
    // threads may therefore make the same clip; the first one stored is kept.
    AudioClip::Samples samples = clip.Make();
    ALuint buffer = 0;
    alGenBuffers(1, &buffer);
    alBufferData(buffer, samples.channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples.values.data(),
                 static_cast<ALsizei>(samples.values.size() * sizeof(std::int16_t)), AudioClip::Rate);
    int count = static_cast<int>(samples.values.size()) / samples.channels;
    int length = static_cast<int>(std::lround(clip.Length() * AudioClip::Rate));
    if (count > length) {
        // The repeated part is exactly as long as the clip, which keeps it in step with the
        // position in Advance. With a length of 441,000 and 529,200 samples, it jumps from 529,200
        // back to 88,200. Loop points must be set before a source uses the buffer.
        ALint loop[2] = {count - length, count};
        alBufferiv(buffer, AL_LOOP_POINTS_SOFT, loop);
    }
    std::scoped_lock lock(buffersInUse);
    auto [kept, isNew] = buffers.emplace(&clip, buffer);
    if (!isNew) alDeleteBuffers(1, &buffer); // another thread has already loaded the clip
    return kept->second;
}

void Speakers::Render(std::vector<std::int16_t>& mix, int frames) {
    static auto render = DeviceFunction<LPALCRENDERSAMPLESSOFT>(nullptr, "alcRenderSamplesSOFT");
    // One frame is a sample for each ear, so 735 frames are 1,470 values. The number must not be
    // negative.
    mix.resize(static_cast<std::size_t>(frames) * 2);
    if (frames > 0) render(device, mix.data(), frames);
}
