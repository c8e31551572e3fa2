/*
 * Drives the mixer frame by frame without a sound card and checks what sources play, either by
 * their clip time or by the recorded sound. A test that listens calls Record before it plays
 * something, lets Run push time forward, and reads the mix with Recorded, which also ends the
 * recording. The clips are tones made in memory, so the expected loudness and steps between
 * samples can be calculated. Mixer and World are shared by the tests, hence TearDown stops the one
 * and empties the other.
 */
#include "engine/objects/scene.h"
#include "engine/objects/world.h"
#include "engine/sound/mixer.h"

#include <gtest/gtest.h>

#include <cmath>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <unistd.h>

namespace {

constexpr double Frame = 1.0 / 50;

AudioClip::Samples Tone(float seconds, int extra = 0) {
    AudioClip::Samples samples;
    int count = static_cast<int>(std::lround(seconds * AudioClip::Rate)) + extra;
    for (int i = 0; i < count; ++i) {
        samples.values.push_back(
            static_cast<std::int16_t>(8000 * std::sin(i * 2 * 3.14159265 * 441 / AudioClip::Rate)));
    }
    return samples;
}

AudioClip second("second", 1, [] { return Tone(1); });
// Has a tenth of a second more sound than its stated length of 1 s, which is the sound still heard
// after the clip's end.
AudioClip seamless("seamless", 1, [] { return Tone(1, AudioClip::Rate / 10); });

class MixerTest : public testing::Test {
protected:
    void TearDown() override {
        Mixer::Stop();
        World::Clear();
        // Tests that record nothing leave no file, and remove doesn't treat a missing file as an
        // error.
        std::filesystem::remove(file);
    }
    Ref<AudioSource> Source(AudioClip& clip) {
        Ref<AudioSource> source = CreateObject("source")->AddComponent<AudioSource>();
        source->clip = &clip;
        return source;
    }
    static void Run(double seconds) {
        // Time is rounded to whole frames of 0.02 s: Run(0.5) makes 25 of them, while 3.31 s is
        // 165.5 frames, so a test with such a time needs a tolerance.
        for (int i = 0; i < std::lround(seconds / Frame); ++i) Mixer::RunFrame(Frame);
    }
    void Record() { Mixer::Start(true, file); }
    // All recorded samples, alternating between left and right.
    std::vector<std::int16_t> Recorded() {
        // The recording must be ended before the file is read, or its last part could be missing.
        Mixer::Stop();
        std::ifstream stream(file, std::ios::binary);
        std::string bytes((std::istreambuf_iterator<char>(stream)), {});
        // The samples follow a WAV header of 44 bytes and take two bytes each.
        std::vector<std::int16_t> samples((bytes.size() - 44) / 2);
        std::memcpy(samples.data(), bytes.data() + 44, samples.size() * 2);
        return samples;
    }
    static int Loudest(const std::vector<std::int16_t>& mix, double from, double to, int channel = 0) {
        int loudest = 0;
        // Counts pairs of left and right samples, so each step moves two values ahead in the mix.
        // A time beyond the recording makes at() throw.
        for (auto i = static_cast<std::size_t>(from * AudioClip::Rate);
             i < static_cast<std::size_t>(to * AudioClip::Rate); ++i) {
            loudest = std::max(loudest, std::abs(mix.at(i * 2 + static_cast<std::size_t>(channel))));
        }
        return loudest;
    }
    const std::string file = testing::TempDir() + "mix-" + std::to_string(getpid()) + ".wav";
};

TEST_F(MixerTest, ASourcePlaysItsClipToTheEndWithoutASoundCard) {
    auto source = Source(second);
    // The delay is given in samples: half of Rate is 0.5 s, so the clip is still at 0 after
    // Run(0.5).
    source->Play(AudioClip::Rate / 2);
    EXPECT_TRUE(source->IsPlaying());
    Run(0.5);
    EXPECT_NEAR(source->ClipTime(), 0, 0.001);
    source->pitch = 2;
    Run(0.3);
    // 0.3 s at double pitch move the clip by 0.6 s. The paused second adds nothing, the next 0.1 s
    // lead to 0.8, and 0.12 s more would reach 1.04, beyond the end.
    EXPECT_NEAR(source->ClipTime(), 0.6, 0.001);
    source->Pause();
    Run(1);
    EXPECT_TRUE(source->IsPlaying());
    source->Play();
    Run(0.1);
    EXPECT_NEAR(source->ClipTime(), 0.8, 0.001);
    Run(0.12);
    EXPECT_FALSE(source->IsPlaying());
}

TEST_F(MixerTest, ARecordingHasEachSoundAtItsTime) {
    Record();
    auto source = Source(second);
    source->volume = 0.5f;
    source->pan = -1;
    Run(0.2);
    source->Play();
    Run(0.4);
    source->Stop();
    Run(0.4);
    auto mix = Recorded();
    ASSERT_EQ(mix.size(), AudioClip::Rate * 2);
    EXPECT_LE(Loudest(mix, 0, 0.2), 1); // the mix is dithered
    // Half volume makes 4000 of the tone's 8000, and a source panned fully to one side is about
    // 1.4 times as loud there, which gives 5600.
    EXPECT_NEAR(Loudest(mix, 0.2, 0.6), 8000 * 0.5 * 1.4, 200);
    EXPECT_LT(Loudest(mix, 0.2, 0.6, 1), 100);
    EXPECT_LE(Loudest(mix, 0.7, 1), 1);
}

// A jump between two samples that the tone itself never makes would be heard as a click.
TEST_F(MixerTest, LoopsAndStopsDoNotClick) {
    Record();
    auto source = Source(seamless);
    source->loop = true;
    source->Play();
    Run(3.31);
    EXPECT_NEAR(source->ClipTime(), 0.32, 0.02);
    source->Stop();
    Run(0.2);
    auto mix = Recorded();
    int step = 0;
    // Compares each left sample with the left one before it, two values back.
    for (std::size_t i = 2; i < mix.size(); i += 2) step = std::max(step, std::abs(mix[i] - mix[i - 2]));
    // The steepest step of a sine is its height times 2 pi times its frequency divided by Rate; 2
    // * 3.15 lies just above 2 pi.
    EXPECT_LT(step, 8000 * 2 * 3.15 * 441 / AudioClip::Rate);
}

// Music takes much memory, and a player may hear all of it in one evening.
TEST_F(MixerTest, OnlyTheLastMusicStaysInMemory) {
    Record();
    List<int> made(8);
    std::vector<std::unique_ptr<AudioClip>> pieces;
    // Each clip counts how often its samples are made, through a reference into the list, so the
    // list must keep its size.
    for (int& times : made)
        pieces.push_back(std::make_unique<AudioClip>("piece", 60, [&times] { return ++times, Tone(1); }));
    auto source = Source(*pieces[0]);
    const auto play = [&](int piece) {
        source->clip = pieces[static_cast<std::size_t>(piece)].get();
        source->Play();
        Run(0.2);
    };
    for (const int piece : {0, 1, 2, 3, 4, 5, 6, 7, 6, 7, 0}) play(piece);
    // Going back and forth between 6 and 7 makes neither again, but piece 0 has been dropped by
    // then and is made a second time.
    EXPECT_EQ(made, (List<int>{2, 1, 1, 1, 1, 1, 1, 1}));
}

TEST_F(MixerTest, AClipFadesOutAfterItsEnd) {
    Record();
    auto source = Source(seamless);
    source->Play();
    Run(1.02);
    EXPECT_FALSE(source->IsPlaying());
    Run(0.2);
    EXPECT_GT(Loudest(Recorded(), 1.04, 1.09), 6000);
}

TEST_F(MixerTest, ADestroyedSourceIsSilent) {
    Record();
    auto source = Source(second);
    source->Play();
    Run(0.1);
    DestroyNow(Ref<GameObject>(source->gameObject));
    Run(0.4);
    EXPECT_LE(Loudest(Recorded(), 0.2, 0.5), 1);
}

} // namespace
