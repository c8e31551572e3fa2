/*
 * Moves the playing sources on by the time of each frame and makes the speakers follow. RunFrame
 * holds back sources whose samples are still being made, then starts or adjusts the others,
 * records if a file is open, and advances the positions. Prepare makes samples on threads that
 * share the speakers with the frame, so Stop ends these threads before it closes the device.
 */
#include "engine/sound/mixer.h"

#include "engine/base/log.h"
#include "engine/sound/speakers.h"
#include "engine/sound/wav_file.h"

#include <algorithm>
#include <atomic>
#include <cmath>
#include <future>
#include <set>
#include <thread>

namespace {

constexpr double LongestRecording = 3600; // seconds; otherwise an endless run would fill the disk

Speakers speakers;
WavFile recording;
double secondsRecorded = 0;
bool isPaused = false;
double untilNextTry = 0; // seconds until the sound card is opened again; 0: it was not lost
constexpr double SecondsBetweenTries = 2;
std::vector<Ref<AudioSource>> playing;
std::set<const AudioClip*> requested; // samples are being made or exist already
std::vector<std::future<void>> makers;
std::atomic<bool> makersMustEnd = false;
std::vector<const AudioClip*> pieces; // music in memory; the piece that was started last is at the end

// Frees the samples of old music: each piece takes 20 MB. The last few stay, as making them takes seconds.
void FreeOldPieces(const AudioClip& started) {
    constexpr float ShortestPiece = 30; // seconds
    constexpr std::size_t Kept = 4;
    if (started.Length() < ShortestPiece) return;
    // A piece that is started again moves to the end and counts as the newest.
    std::erase(pieces, &started);
    pieces.push_back(&started);
    // Ends at an old piece that is still attached to a speaker; the next start of music tries
    // again. Erasing the request lets Prepare make the samples once more.
    while (pieces.size() > Kept && speakers.Unload(*pieces.front())) {
        requested.erase(pieces.front());
        pieces.erase(pieces.begin());
    }
}

// seconds; longer clips count as music
bool MustWait(const AudioClip& clip) {
    // While recording, nothing waits, so the file does not depend on the speed of the threads;
    // Speakers::Play makes the samples on the spot.
    if (!speakers.IsOpen() || recording.IsOpen() || speakers.IsLoaded(clip)) return false;
    Mixer::Prepare({&clip});
    return true;
}

void Record(double seconds) {
    static std::vector<std::int16_t> mix;
    secondsRecorded += seconds;
    // Rounds the total and not each frame, so errors do not add up: frames of 0.016 seconds are
    // 705.6 samples and give 706, 705, 706.
    speakers.Render(mix,
                    static_cast<int>(std::lround(secondsRecorded * AudioClip::Rate) - recording.Frames()));
    recording.Write(mix);
    if (secondsRecorded < LongestRecording) return;
    Log::Error("The recording ends after an hour of sound.");
    recording.Close();
}

// Opens a sound card again after it was lost, and continues all sounds.
void BringBackCard(double seconds) {
    if (speakers.IsLost()) {
        // Stop sets untilNextTry to 0, so the wait is set after it. The sources stay in the list
        // without a speaker, and Sound starts them at their position once a card is open.
        Mixer::Stop();
        untilNextTry = SecondsBetweenTries;
    }
    if (untilNextTry <= 0) return;
    untilNextTry -= seconds;
    if (untilNextTry <= 0 && !speakers.Open(true)) untilNextTry = SecondsBetweenTries;
}

} // namespace

void Mixer::Start(bool headless, const std::string& wavFile) {
    Stop();
    if (!wavFile.empty()) {
        if (!recording.Open(wavFile))
            Log::Error("The sound cannot be written to " + wavFile);
        else if (!speakers.Open(false))
            Log::Error("There is no mix to write to " + wavFile);
    } else if (!headless && !speakers.Open(true)) {
        Log::Information("There is no sound card: the game is silent.");
    }
}

void Mixer::Stop() {
    // Each thread finishes its clip and takes no other. Clearing the futures waits for them,
    // because they still put buffers into the speakers that are closed below.
    makersMustEnd = true;
    makers.clear(); // waits for the threads
    makersMustEnd = false;
    for (const Ref<AudioSource>& source : playing) {
        if (source) source->speaker = -1;
    }
    requested.clear();
    pieces.clear();
    speakers.Close();
    recording.Close();
    secondsRecorded = untilNextTry = 0;
    isPaused = false;
}

void Mixer::Play(AudioSource& source) {
    playing.push_back(&source);
}

void Mixer::Silence(AudioSource& source) {
    if (source.speaker >= 0) speakers.Silence(source.speaker);
    source.speaker = -1;
}

void Mixer::PlayOneShot(const AudioClip& clip, float volume) {
    if (!speakers.IsOpen()) return;
    // Nobody keeps the number, so Collect frees the speaker after the clip. Samples that are not
    // loaded yet are made here, and the caller waits.
    int speaker = speakers.Play(clip, 0, false, {volume, 1, 0});
    if (speaker >= 0) speakers.LetEnd(speaker);
}

bool Mixer::IsAudible() {
    return speakers.IsOpen();
}

void Mixer::SetPaused(bool paused) {
    isPaused = paused;
    speakers.SetPaused(paused);
}

void Mixer::Prepare(std::vector<const AudioClip*> clips) {
    // Drops clips requested before and repeated ones in the list, so MustWait can ask again in
    // each frame.
    std::erase_if(clips, [](const AudioClip* clip) { return !requested.insert(clip).second; });
    if (clips.empty()) return;
    std::erase_if(makers, [](const std::future<void>& maker) {
        return maker.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    });
    struct Work {
        std::vector<const AudioClip*> clips;
        std::atomic<std::size_t> next = 0;
    };
    auto work = std::make_shared<Work>();
    work->clips = std::move(clips);
    // hardware_concurrency may return 0, but one thread is needed. Ten clips on four cores give
    // four threads, which take the clips in turn through the shared counter.
    std::size_t count =
        std::min<std::size_t>(work->clips.size(), std::max(1u, std::thread::hardware_concurrency()));
    for (std::size_t i = 0; i < count; ++i) {
        makers.push_back(std::async(std::launch::async, [work] {
            while (!makersMustEnd) {
                std::size_t next = work->next++;
                if (next >= work->clips.size()) break;
                speakers.Load(*work->clips[next]);
            }
        }));
    }
}

void Mixer::RunFrame(double seconds) {
    if (isPaused) return;
    BringBackCard(seconds);
    std::erase_if(playing, [](const Ref<AudioSource>& source) { return !source || !source->playing; });
    // Decided once per frame: a clip that finishes loading between the two loops must not advance
    // without having been started.
    std::vector<AudioSource*> moving;
    for (const Ref<AudioSource>& source : playing) {
        if (!source->paused && source->clip && !MustWait(*source->clip)) moving.push_back(source.Try());
    }
    for (AudioSource* source : moving) {
        if (speakers.IsOpen() && source->delayLeft < seconds) Sound(*source);
    }
    // Comes after Sound, so new starts and settings are in this part, and before Advance, which
    // gives up the speakers of ended clips.
    if (recording.IsOpen()) Record(seconds);
    for (AudioSource* source : moving) Advance(*source, seconds);
    speakers.Collect(seconds);
}

void Mixer::Sound(AudioSource& source) {
    // OpenAL wants a positive pitch, so the speaker gets at least 0.01, while Advance uses the
    // pitch as it was set.
    Speakers::Setting setting{source.volume, std::max(source.pitch, 0.01f), source.pan};
    if (source.speaker >= 0) return speakers.Adjust(source.speaker, setting);
    // If all speakers are in use this stays -1, and the next frame tries again from the position
    // reached by then.
    source.speaker = speakers.Play(*source.clip, source.position, source.loop, setting);
    FreeOldPieces(*source.clip);
}

void Mixer::Advance(AudioSource& source, double seconds) {
    // Only the time after the delay counts: with 0.004 seconds left, a frame of 0.016 moves the
    // clip on by 0.012.
    double heard = std::max(0.0, seconds - source.delayLeft);
    source.delayLeft = std::max(0.0, source.delayLeft - seconds);
    source.position += heard * source.pitch;
    double length = source.clip->Length();
    if (source.position < length) return;
    if (source.loop && length > 0) {
        // Keeps what runs over the end: 2.01 in a clip of 2 seconds becomes 0.01.
        source.position = std::fmod(source.position, length);
        return;
    }
    // The sound card is slightly late, so the end of the clip is still to be heard.
    if (source.speaker >= 0) speakers.LetEnd(source.speaker);
    // Stop would fade out a speaker that is still held, so the number is given up first.
    source.speaker = -1;
    source.Stop();
}
