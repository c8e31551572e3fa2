#include "audio/audio_kit.h"

#include "audio/sound_clips.h"
#include "data/state/game_state.h"
#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/objects/world.h"
#include "engine/sound/mixer.h"
#include "project_folder.h"

#include <gtest/gtest.h>

#include <atomic>
#include <chrono>
#include <cmath>
#include <filesystem>
#include <set>
#include <thread>
#include <unistd.h>

namespace {

constexpr float Frame = 1.0f / 50;

AudioClip knock("knock", 0.5f, [] { return AudioClip::Samples{}; });
AudioClip song("song", 10, [] { return AudioClip::Samples{}; });

SoundItem Item(const std::string& name, AudioClip& clip) {
    SoundItem item;
    item.name = name;
    item.variants.push_back({});
    item.variants[0].clip = &clip;
    return item;
}

class AudioKitTest : public testing::Test {
protected:
    void SetUp() override {
        Resources::SetFolder(PROJECT_FOLDER "/assets");
        Log::ResetFailureCount();
        Time::Reset();
        GameState = {};
        kit = CreateObject("kit")->AddComponent<AudioKit>();
        CreateObject("ears")->AddComponent<AudioListener>();
        AudioKit::AddCategory("test");
        AudioKit::AddItem("test", Item("knock", knock));
        for (const char* name : {"song 0", "song 1", "song 2"}) AudioKit::AddItem("test", Item(name, song));
        Run(Frame);
    }
    void TearDown() override {
        EXPECT_EQ(Log::FailureCount(), 0);
        World::Clear();
    }
    static void Run(float seconds) {
        for (int i = 0; i < std::lround(seconds / Frame); ++i) {
            Time::Advance(Frame);
            World::RunFrame();
            Mixer::RunFrame(Frame);
        }
    }
    static int Sounding() { return AudioObject::All().Count(); }
    static std::string Music() {
        return AudioKit::CurrentMusic() ? AudioKit::CurrentMusic()->itemName : "none";
    }

    Ref<AudioKit> kit;
};

TEST_F(AudioKitTest, ASoundPlaysOnceAndItsObjectIsUsedAgain) {
    Ref<AudioObject> first = AudioKit::Play("knock");
    ASSERT_TRUE(first);
    GameObject* object = first->gameObject;
    PooledHandle<AudioObject> handle(first);
    Run(0.4f);
    EXPECT_TRUE(AudioKit::IsPlaying("knock"));
    Run(0.2f);
    EXPECT_FALSE(AudioKit::IsPlaying("knock"));
    EXPECT_EQ(Sounding(), 0);
    Ref<AudioObject> second = AudioKit::Play("knock");
    EXPECT_EQ(second->gameObject, object);
    EXPECT_FALSE(handle.Get()) << "a handle to the first sound must not reach the second one";
}

TEST_F(AudioKitTest, ASoundIsNotRepeatedTooSoon) {
    EXPECT_TRUE(AudioKit::Play("knock"));
    EXPECT_FALSE(AudioKit::Play("knock"));
    Run(0.08f);
    EXPECT_FALSE(AudioKit::Play("knock"));
    Run(0.04f);
    EXPECT_TRUE(AudioKit::Play("knock"));
}

TEST_F(AudioKitTest, OfTooManyAtOnceTheOldestFadesOut) {
    SoundItem item = Item("crowd", song);
    item.minInterval = 0;
    item.maxInstances = 2;
    AudioKit::AddItem("test", item);
    auto first = AudioKit::Play("crowd");
    Run(0.1f);
    auto second = AudioKit::Play("crowd");
    Run(0.1f);
    auto third = AudioKit::Play("crowd");
    EXPECT_TRUE(first->IsFadingOut());
    EXPECT_FALSE(second->IsFadingOut());
    auto fourth = AudioKit::Play("crowd");
    EXPECT_TRUE(second->IsFadingOut());
    Run(0.3f);
    EXPECT_EQ(AudioKit::PlayingObjects("crowd").Count(), 2);
    EXPECT_TRUE(third->IsPlaying() && fourth->IsPlaying());
}

TEST_F(AudioKitTest, HundredsOfCallsInOneFrameStayWithinTheLimits) {
    SoundItem item = Item("crowd", song);
    item.minInterval = 0;
    item.maxInstances = 4;
    AudioKit::AddItem("test", item);
    for (int i = 0; i < 200; ++i) {
        EXPECT_TRUE(AudioKit::Play("crowd"));
        AudioKit::Play("knock");
    }
    EXPECT_EQ(Sounding(), 5);
    int objects = World::ObjectCount();
    Run(1);
    EXPECT_EQ(World::ObjectCount(), objects);
}

TEST_F(AudioKitTest, AChangedVolumeIsHeardInSoundsThatArePlaying) {
    auto sound = AudioKit::Play("knock", 0.5f);
    EXPECT_FLOAT_EQ(sound->source->volume, std::pow(0.5f, 1.6f));
    AudioKit::SetCategoryVolume("test", 0.5f);
    EXPECT_FLOAT_EQ(sound->source->volume, std::pow(0.25f, 1.6f));
    AudioKit::SetGlobalVolume(0.5f);
    EXPECT_FLOAT_EQ(sound->source->volume, std::pow(0.125f, 1.6f));
    AudioKit::SetCategoryVolume("test", 0);
    EXPECT_EQ(sound->source->volume, 0);
    Run(0.2f);
    EXPECT_FALSE(AudioKit::Play("knock")) << "at volume 0 no sound starts";
}

TEST_F(AudioKitTest, MusicStartedAtVolumeZeroIsHeardWhenTheVolumeRises) {
    AudioKit::SetCategoryVolume("music", 0);
    auto music = AudioKit::PlayMusic("music-board");
    ASSERT_TRUE(music);
    EXPECT_EQ(music->source->volume, 0);
    AudioKit::SetCategoryVolume("music", 1);
    EXPECT_EQ(music->source->volume, 1);
}

TEST_F(AudioKitTest, FadesAreEvenAndEndTheSound) {
    auto sound = AudioKit::Play("song 0");
    sound->Stop(1);
    Run(0.5f);
    EXPECT_NEAR(sound->source->volume, std::pow(0.5f, 1.6f), 0.02f);
    Run(0.6f);
    EXPECT_EQ(Sounding(), 0);
}

TEST_F(AudioKitTest, APartOfAClipIsPlayedAndFadesOutBeforeItsEnd) {
    SoundItem item = Item("part", song);
    item.variants[0].clipStartTime = 1;
    item.variants[0].clipEndTime = 3;
    item.variants[0].fadeOut = 0.5f;
    AudioKit::AddItem("test", item);
    auto sound = AudioKit::Play("part");
    EXPECT_FLOAT_EQ(sound->source->ClipTime(), 1);
    Run(1.4f);
    EXPECT_FALSE(sound->IsFadingOut());
    Run(0.2f);
    EXPECT_TRUE(sound->IsFadingOut());
    Run(0.6f);
    EXPECT_EQ(Sounding(), 0);
}

TEST_F(AudioKitTest, NewMusicTakesThePlaceOfTheOld) {
    auto old = AudioKit::PlayMusic("song 0");
    AudioKit::PlayMusic("song 1");
    EXPECT_FALSE(old->IsPlaying());
    EXPECT_EQ(Music(), "song 1");
    kit->musicCrossFadeTime = 2;
    old = AudioKit::CurrentMusic();
    auto next = AudioKit::PlayMusic("song 2");
    Run(1);
    EXPECT_NEAR(old->source->volume, std::pow(0.5f, 1.6f), 0.02f);
    EXPECT_NEAR(next->source->volume, std::pow(0.5f, 1.6f), 0.02f);
    Run(1.1f);
    EXPECT_EQ(Sounding(), 1);
    EXPECT_FLOAT_EQ(next->source->volume, 1);
}

TEST_F(AudioKitTest, TheNextSceneGoesOnWithTheSameMusic) {
    AudioKit::PlayMusic("music-menu");
    Run(1);
    World::RemoveAll(false);
    kit = CreateObject("kit")->AddComponent<AudioKit>();
    CreateObject("ears")->AddComponent<AudioListener>();
    AudioKit::PlayMusic("music-menu");
    EXPECT_NEAR(AudioKit::CurrentMusic()->Time(), 1, 0.05f);
    EXPECT_EQ(Sounding(), 1);
    AudioKit::PlayMusic("music-map");
    EXPECT_EQ(AudioKit::CurrentMusic()->Time(), 0);
}

TEST_F(AudioKitTest, PausedMusicGoesOnWhereItStopped) {
    auto music = AudioKit::PlayMusic("song 0");
    Run(1);
    AudioKit::PauseMusic();
    Run(1);
    EXPECT_TRUE(AudioKit::IsMusicPaused());
    AudioKit::UnpauseMusic();
    Run(1);
    EXPECT_NEAR(music->Time(), 2, 0.05f);
    AudioKit::SetMusicEnabled(false);
    EXPECT_TRUE(AudioKit::IsMusicPaused());
    EXPECT_FALSE(AudioKit::PlayMusic("song 1"));
    AudioKit::SetMusicEnabled(true);
    EXPECT_FALSE(AudioKit::IsMusicPaused());
}

TEST_F(AudioKitTest, MusicStoppedDuringAPauseStaysStopped) {
    AudioKit::PlayMusic("song 0");
    Run(0.1f);
    AudioKit::PauseMusic();
    AudioKit::PlayMusic("song 1");
    Run(0.1f);
    AudioKit::UnpauseAll();
    EXPECT_EQ(Sounding(), 1);
    EXPECT_FALSE(AudioKit::IsPlaying("song 0"));
}

TEST_F(AudioKitTest, ThePlaylistPlaysOneTrackAfterAnother) {
    kit->playlist.tracks = {"song 0", "song 1"};
    AudioKit::PlayPlaylist();
    Run(10.1f);
    EXPECT_EQ(Music(), "song 1");
    EXPECT_EQ(AudioKit::CurrentMusic()->Time(), 0) << "the next song begins after a second of silence";
    Run(11.1f);
    EXPECT_FALSE(AudioKit::IsPlaylistPlaying());

    kit->playlist.loop = kit->crossFadePlaylist = true;
    kit->musicCrossFadeTime = 3;
    AudioKit::PlayPlaylist();
    Run(7.2f);
    EXPECT_EQ(Music(), "song 1");
    EXPECT_EQ(Sounding(), 2);
    AudioKit::PlayPreviousTrack();
    EXPECT_EQ(Music(), "song 0");
    AudioKit::PlayMusic("song 2");
    Run(20);
    EXPECT_EQ(Music(), "none");
}

TEST_F(AudioKitTest, ANewBoardStartsTheNextTrackAndANewWorldItsOwn) {
    const List<std::string> meadow = {"song 0", "song 1"}, desert = {"song 2", "song 1"};
    AudioKit::PlayInTurn(meadow);
    Run(5);
    AudioKit::PlayInTurn(meadow);
    EXPECT_NEAR(AudioKit::CurrentMusic()->Time(), 5, 0.05f)
        << "without a map between the boards the track plays on";
    Run(5.1f);
    EXPECT_EQ(Music(), "song 1");
    Run(11.1f);
    EXPECT_EQ(Music(), "song 0");
    AudioKit::PlayMusic("music-map");
    AudioKit::PlayInTurn(meadow);
    EXPECT_EQ(Music(), "song 1");
    AudioKit::PlayInTurn(desert);
    EXPECT_EQ(Music(), "song 2");
    Run(1);
    AudioKit::PlayMusic("music-defeat");
    AudioKit::PlayInTurn(desert, true);
    EXPECT_EQ(Music(), "song 2");
}

// A track takes a while to make. There must be no silence between two tracks.
TEST_F(AudioKitTest, TheNextTrackIsMadeWhileTheOneBeforeIsPlaying) {
    std::atomic<bool> isMade = false;
    AudioClip next("next", 10, [&isMade] {
        isMade = true;
        return AudioClip::Samples{{0}, 1};
    });
    AudioKit::AddItem("test", Item("next", next));
    const std::string file = testing::TempDir() + "pieces-" + std::to_string(getpid()) + ".wav";
    Mixer::Start(true, file);
    AudioKit::PlayInTurn({"song 0", "next"});
    Run(1);
    for (int wait = 0; wait < 1000 && !isMade; ++wait)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    EXPECT_TRUE(isMade);
    EXPECT_EQ(Music(), "song 0");
    Mixer::Stop();
    std::filesystem::remove(file);
}

TEST_F(AudioKitTest, ItemsThatReferToOneAnotherInACircleAreSilent) {
    SoundItem item = Item("circle", knock);
    item.minInterval = 0;
    item.variants[0].referencedItem = "circle";
    AudioKit::AddItem("test", item);
    Log::SetQuiet(true);
    EXPECT_FALSE(AudioKit::Play("circle"));
    Log::SetQuiet(false);
}

TEST_F(AudioKitTest, OnlySoundsMarkedForItGoOnInTheNextScene) {
    AudioKit::Play("click");
    AudioKit::Play("paint");
    World::RemoveAll(false);
    EXPECT_EQ(Sounding(), 1);
}

TEST(SoundItemTest, VariantsAreChosenByTheirMode) {
    struct Case {
        VariantPickMode mode;
        int variants;
        std::function<bool(const List<int>& now, const List<int>& before)> holds;
    };
    auto one = [](const List<int>& now) { return now.Count() == 1; };
    const std::vector<Case> cases = {
        {VariantPickMode::None, 3, [](auto& now, auto&) { return now.empty(); }},
        {VariantPickMode::None, 1, [&](auto& now, auto&) { return one(now); }},
        {VariantPickMode::WeightedRandom, 3, [&](auto& now, auto&) { return one(now); }},
        {VariantPickMode::RandomNoRepeat, 3,
         [&](auto& now, auto& before) { return one(now) && now != before; }},
        {VariantPickMode::Cycle, 3, [&](auto& now, auto& before) { return now[0] == (before[0] + 1) % 3; }},
        {VariantPickMode::CycleFromRandomStart, 3,
         [&](auto& now, auto& before) { return now[0] == (before[0] + 1) % 3; }},
        {VariantPickMode::AllTogether, 3,
         [](auto& now, auto&) {
             return now == List<int>{0, 1, 2};
         }},
        {VariantPickMode::TwoTogether, 2,
         [](auto& now, auto&) { return now.Count() == 2 && now[0] != now[1]; }},
    };
    for (const Case& test : cases) {
        SoundItem item;
        item.pickMode = test.mode;
        for (int i = 0; i < test.variants; ++i)
            item.variants.push_back({}), item.variants.back().clip = &knock;
        RandomSource random;
        List<int> before = item.ChooseVariants(random);
        for (int i = 0; i < 20; ++i) {
            List<int> now = item.ChooseVariants(random);
            EXPECT_TRUE(test.holds(now, before)) << "mode " << static_cast<int>(test.mode);
            before = now;
        }
    }
}

TEST(SoundItemTest, WeightsDecideHowOftenAVariantSounds) {
    SoundItem item;
    item.pickMode = VariantPickMode::WeightedRandom;
    for (float weight : {1.0f, 1.0f, 2.0f, 0.0f}) {
        item.variants.push_back({});
        item.variants.back().clip = &knock;
        item.variants.back().weight = weight;
    }
    RandomSource random;
    int counts[4] = {};
    for (int i = 0; i < 4000; ++i) ++counts[item.ChooseVariants(random)[0]];
    EXPECT_NEAR(counts[0], 1000, 120);
    EXPECT_NEAR(counts[2], 2000, 150);
    EXPECT_EQ(counts[3], 0);
}

TEST(MusicPlaylistTest, ShuffledTracksDoNotReturnSoon) {
    MusicPlaylist playlist;
    for (int i = 0; i < 20; ++i) playlist.tracks.Add(std::to_string(i));
    playlist.shuffle = true;
    playlist.StartOver();
    RandomSource random;
    std::set<int> once;
    while (true) {
        int next = playlist.Next(random);
        if (next < 0) break;
        once.insert(next);
    }
    EXPECT_EQ(once.size(), 20u);

    playlist.loop = true;
    playlist.StartOver();
    std::vector<int> heard;
    for (int i = 0; i < 200; ++i) heard.push_back(playlist.Next(random));
    for (std::size_t i = 16; i < heard.size(); ++i) {
        EXPECT_EQ(std::set<int>(heard.end() - 16, heard.end()).size(), 16u);
        heard.pop_back();
    }
}

} // namespace
