// Asks for two hundred sounds in one frame, and measures how long the game's instruments take.
#include "bench_table.h"

#include "audio/audio_kit.h"
#include "audio/sound_clips.h"
#include "engine/base/clock.h"
#include "engine/objects/world.h"
#include "engine/sound/mixer.h"

namespace {

void MeasureSounds(BenchTable& table) {
    CreateObject("ears")->AddComponent<AudioListener>();
    CreateObject("kit")->AddComponent<AudioKit>();
    table.Limit("a frame that asks for 200 sounds", 1, [] {
        Time::Advance(0.2);
        for (int i = 0; i < 100; ++i) {
            AudioKit::Play("monster-step");
            AudioKit::Play(i % 2 ? "coins" : "hero-step");
        }
        World::RunFrame();
        Mixer::RunFrame(0.2);
    });
    World::Clear();

    table.Limit("all short sounds made, on one core", 400, [] {
        for (const std::string& name : SoundClips::Names()) {
            if (name.rfind("music", 0) != 0) Resources::Load<AudioClip>(name)->Make();
        }
    });
    table.Limit("a piece of music made, on one core", 400,
                [] { Resources::Load<AudioClip>("music-board")->Make(); });
}

bool added = BenchTable::Add(MeasureSounds);

} // namespace
