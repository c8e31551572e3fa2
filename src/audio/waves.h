// Makes sounds from the recipes in assets/sounds: layers of struck materials, tones, noise and voices.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/random.h"
#include "engine/objects/class_table.h"

#include <vector>

// A value that changes while the layer sounds. Its points are spread evenly over the length: "pitch: 400" or
// "pitch: [400, 900, 300]".
struct Curve {
    List<float> points;
    bool IsGiven() const { return !points.empty(); }
    float At(float share) const;
};
template<> FieldSetter ReadValue<Curve>(const DataNode& node);

// The source of a layer's sound. The first ones are struck or plucked and fade by themselves. The others
// sound for as long as attack, hold and length say.
enum class Material {
    Wood,
    Stone,
    Skin,
    Metal,
    Coin,
    Glass,
    Bell,
    Gong,
    Bar,
    String,
    Sine,
    Triangle,
    Saw,
    Square,
    Noise,
    Voice
};

struct Layer {
    Material of = Material::Sine;
    Curve pitch;         // Hz; of an instrument: a factor on the pitch of the note
    float at = 0;        // seconds after the beginning of the sound
    float length = 0.2f; // seconds until nothing is left of it
    float volume = 1;
    float pan = 0; // -1 left .. 1 right
    float attack = 0.002f, hold = 0;
    float bright = 1;  // below 1 a soft mallet, above 1 a hard one
    Curve low, high;   // Hz: removes what is above `low` and what is below `high`
    float peak = 0.7f; // higher values make the frequencies at `low` and `high` louder, like a pitch
    Curve wobble;      // [times a second, semitones]
    Curve tremble;     // [times a second, share of the volume]
    float drive = 0;   // above 0: rougher
    // Voices: the vowels it moves through, the size of the mouth, and how much breath is in it.
    std::string vowels = "a";
    float size = 1, breath = 0.1f;
    // Repeats the layer: how many times in all, seconds between them, how many semitones higher and how much
    // softer each one is, and how much all this varies at random.
    int times = 1;
    float every = 0.1f, climb = 0, fade = 1, scatter = 0, spread = 0;
};

struct StereoSound {
    std::vector<float> left, right;
    explicit StereoSound(std::size_t size = 0) : left(size), right(size) {}
    std::size_t Size() const { return left.size(); }
    // Adds the other sound from this sample on. If it is longer than this sound, its end is cut off.
    void Add(const StereoSound& other, std::size_t from, float leftVolume, float rightVolume);
};

namespace Waves {

constexpr int Rate = 44100;

// Seconds until the last layer is silent.
float LengthOf(const List<Layer>& layers);
// Adds the layer to the sound. `pitch` is a factor, `held` the length of a note in seconds.
void Add(StereoSound& sound, const Layer& layer, RandomSource& random, float pitch = 1, float held = 0);
// Adds the echo of a room. seconds: until the echo is gone; damping: from 0 (tiles) to 1 (curtains).
StereoSound Reverb(const StereoSound& sound, float seconds, float damping);
// The loudness as people hear it, in the loudest part of this length.
float Loudness(const StereoSound& sound, float seconds);

} // namespace Waves
