/*
 * Makes the sounds of the game from descriptions in YAML files. The first call of All reads the
 * effects, instruments and scores, checks the music, and creates a clip for each effect and piece
 * from its length and a function that makes the samples. Such a function mixes layers or performs
 * a score, and Finish then sets the loudness and turns the result into 16-bit values. Load,
 * Prepare and Names work on this one collection.
 */
#include "audio/sound_clips.h"

#include "audio/music_score.h"
#include "engine/sound/mixer.h"

#include <cmath>
#include <filesystem>
#include <memory>

namespace {

struct Recipe {
    List<Layer> layers;
    float volume = 1; // 1: as loud as any other sound
    float room = 0;   // length of the echo in seconds
    float roomVolume = 0.2f;
};

// The loudness of the loudest moment, and the highest allowed peak. Music is much softer than other sounds.
constexpr float SoundLoudness = 0.2f, MusicLoudness = 0.075f, HighestPeak = 0.9f;

} // namespace

template<> struct EnumWords<Material> {
    static constexpr std::pair<const char*, Material> words[] = {
        {"wood", Material::Wood},     {"stone", Material::Stone},   {"skin", Material::Skin},
        {"metal", Material::Metal},   {"coin", Material::Coin},     {"glass", Material::Glass},
        {"bell", Material::Bell},     {"gong", Material::Gong},     {"bar", Material::Bar},
        {"string", Material::String}, {"sine", Material::Sine},     {"triangle", Material::Triangle},
        {"saw", Material::Saw},       {"square", Material::Square}, {"noise", Material::Noise},
        {"voice", Material::Voice}};
};

RECORD(Layer)
    .field("of", &Layer::of)
    .field("pitch", &Layer::pitch)
    .field("at", &Layer::at)
    .field("length", &Layer::length)
    .field("volume", &Layer::volume)
    .field("pan", &Layer::pan)
    .field("attack", &Layer::attack)
    .field("hold", &Layer::hold)
    .field("bright", &Layer::bright)
    .field("low", &Layer::low)
    .field("high", &Layer::high)
    .field("peak", &Layer::peak)
    .field("wobble", &Layer::wobble)
    .field("tremble", &Layer::tremble)
    .field("drive", &Layer::drive)
    .field("vowels", &Layer::vowels)
    .field("size", &Layer::size)
    .field("breath", &Layer::breath)
    .field("times", &Layer::times)
    .field("every", &Layer::every)
    .field("climb", &Layer::climb)
    .field("fade", &Layer::fade)
    .field("scatter", &Layer::scatter)
    .field("spread", &Layer::spread);

RECORD(Recipe)
    .field("layers", &Recipe::layers)
    .field("volume", &Recipe::volume)
    .field("room", &Recipe::room)
    .field("roomVolume", &Recipe::roomVolume);

RECORD(Instrument).field("layers", &Instrument::layers).field("held", &Instrument::held);

namespace {

struct : Links {
    Ref<GameObject> Find(const std::string&) override { return nullptr; }
} noObjects;

// All entries of the YAML files below this folder of assets/sounds.
template<class T> std::map<std::string, T> ReadFolder(const std::string& folder) {
    std::map<std::string, T> all;
    for (const auto& file : std::filesystem::directory_iterator(Resources::Folder() + "/sounds/" + folder)) {
        for (const auto& [name, node] : DataNode::ReadFile(file.path()).entries) {
            T value;
            ReadValue<T>(node)(&value, noObjects);
            // Names must differ within the whole folder, not just within one file.
            if (!all.emplace(name, std::move(value)).second) node.Fail("'" + name + "' is there twice");
        }
    }
    return all;
}

AudioClip::Samples Finish(const StereoSound& sound, std::size_t length, float loudness, float window) {
    float peak = 0;
    for (float value : sound.left) peak = std::max(peak, std::fabs(value));
    for (float value : sound.right) peak = std::max(peak, std::fabs(value));
    // Scales to the wanted loudness unless the peak would pass 0.9. With a measured loudness of
    // 0.1, a peak of 0.6 and 0.2 wanted, the loudness asks for a factor of 2, but 0.9 / 0.6 = 1.5
    // is smaller and wins. The lower bounds of 1e-6 prevent a division by zero in silence.
    float factor = std::min(loudness / std::max(Waves::Loudness(sound, window), 1e-6f),
                            HighestPeak / std::max(peak, 1e-6f));
    AudioClip::Samples samples;
    // Equal sides are stored once, which halves the memory.
    samples.channels = sound.left == sound.right ? 1 : 2;
    samples.values.reserve(length * static_cast<std::size_t>(samples.channels));
    for (std::size_t i = 0; i < length; ++i) {
        for (const std::vector<float>* side : {&sound.left, &sound.right}) {
            if (side == &sound.right && samples.channels == 1) break;
            float value = i < side->size() ? (*side)[i] : 0;
            samples.values.push_back(static_cast<std::int16_t>(std::lround(value * factor * 32767)));
        }
    }
    return samples;
}

AudioClip::Samples Cook(const std::string& name, const Recipe& recipe, float seconds) {
    // The seed comes from the name, so that an effect gets the same random details whenever it is
    // made during a run.
    RandomSource random(std::hash<std::string>()(name));
    // `seconds` already includes the length of the echo, so the buffer has space for its end.
    auto length = static_cast<std::size_t>(std::lround(seconds * Waves::Rate));
    StereoSound sound(length);
    for (const Layer& layer : recipe.layers) Waves::Add(sound, layer, random);
    if (recipe.room > 0) {
        StereoSound echo = Waves::Reverb(sound, recipe.room, 0.5f);
        sound.Add(echo, 0, recipe.roomVolume, recipe.roomVolume);
    }
    return Finish(sound, length, SoundLoudness * recipe.volume, 0.1f);
}

// The functions given to the clips keep references to the names, recipes and scores in these maps.
// They stay valid because a std::map does not move its entries, but no entry may be removed while
// its clip exists, and a Clips must not be copied or moved.
struct Clips {
    std::map<std::string, Recipe> recipes = ReadFolder<Recipe>("effects");
    std::map<std::string, Instrument> instruments = ReadFolder<Instrument>("instruments");
    std::map<std::string, Score> scores = ReadFolder<Score>("music");
    std::map<std::string, std::unique_ptr<AudioClip>> clips;

    Clips() {
        for (const auto& [name, recipe] : recipes) {
            float seconds = Waves::LengthOf(recipe.layers) + recipe.room;
            Add(name, seconds, [&name, &recipe, seconds] { return Cook(name, recipe, seconds); });
        }
        for (const auto& [name, score] : scores) {
            Music::Check(
                score, instruments); // reports mistakes now, and not later on the thread that makes the music
            // The length given is that of the piece alone, while the samples go on for
            // OverlapSeconds more: 32 beats at tempo 90 take 21.3 seconds, but the samples last
            // 25.3.
            Add(name, Music::BeatsOf(score) * 60 / score.tempo, [this, &score] {
                StereoSound sound = Music::Perform(score, instruments);
                return Finish(sound, sound.Size(), MusicLoudness * score.volume, 3);
            });
        }
    }
    void Add(const std::string& name, float seconds, std::function<AudioClip::Samples()> make) {
        clips[name] = std::make_unique<AudioClip>(name, seconds, std::move(make));
    }
};

// Never deleted, because threads may still use them when the program ends.
Clips& All() {
    static Clips& all = *new Clips;
    return all;
}

} // namespace

// Gives null for an unknown name, which lets the catalogue report the item. The clip itself still
// belongs to Clips.
template<> Ref<AudioClip> Resources::Load<AudioClip>(const std::string& name) {
    auto found = All().clips.find(name);
    return found == All().clips.end() ? nullptr : found->second.get();
}

void SoundClips::Prepare() {
    // Returns before the first use of All, so that without audible sound the files are not read
    // here.
    if (!Mixer::IsAudible()) return;
    std::vector<const AudioClip*> clips;
    for (const auto& [name, recipe] : All().recipes) clips.push_back(All().clips[name].get());
    Mixer::Prepare(clips);
}

// Effects and music together, sorted by name because the map is.
List<std::string> SoundClips::Names() {
    List<std::string> names;
    for (const auto& [name, clip] : All().clips) names.Add(name);
    return names;
}
