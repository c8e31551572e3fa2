#include "audio/waves.h"

#include "audio/filters.h"
#include "audio/materials.h"

#include <cmath>

template<> FieldSetter ReadValue<Curve>(const DataNode& node) {
    Curve curve;
    if (node.kind == DataNode::Kind::Text) curve.points.Add(node.AsFloat());
    for (const DataNode& item : node.items) curve.points.Add(item.AsFloat());
    if (!curve.IsGiven()) node.Fail("a number or a list of numbers is expected here");
    return FieldValues::Constant(curve);
}

float Curve::At(float share) const {
    float place = Clamp01(share) * static_cast<float>(points.Count() - 1);
    int before = std::min(static_cast<int>(place), std::max(0, points.Count() - 2));
    float a = points[before], b = points[std::min(before + 1, points.Count() - 1)];
    float t = place - static_cast<float>(before);
    // Between two pitches the ratio changes evenly, because this is what people hear as even.
    return a > 0 && b > 0 ? a * std::pow(b / a, t) : a + (b - a) * t;
}

void StereoSound::Add(const StereoSound& other, std::size_t from, float leftVolume, float rightVolume) {
    if (from >= Size()) return;
    std::size_t count = std::min(other.Size(), Size() - from);
    for (std::size_t i = 0; i < count; ++i) left[from + i] += other.left[i] * leftVolume;
    for (std::size_t i = 0; i < count; ++i) right[from + i] += other.right[i] * rightVolume;
}

namespace {

constexpr float Pi = 3.14159265f;
constexpr float Rate = Waves::Rate;
constexpr std::size_t Block = 32; // samples between two new values of the curves

// Makes one layer of a sound.
struct Strike {
    const Layer& layer;
    RandomSource& random;
    float pitch, held;
    std::vector<float> wave;

    float Share(std::size_t sample) const {
        return static_cast<float>(sample) / static_cast<float>(wave.size());
    }
    float PitchAt(std::size_t sample) const {
        float now = pitch * (layer.pitch.IsGiven() ? layer.pitch.At(Share(sample)) : 1);
        if (!layer.wobble.IsGiven()) return now;
        float seconds = static_cast<float>(sample) / Rate;
        return now * std::exp2(layer.wobble.At(1) / 12 * std::sin(2 * Pi * layer.wobble.At(0) * seconds));
    }
    template<class Call> void ForEachBlock(Call call) {
        for (std::size_t from = 0; from < wave.size(); from += Block)
            call(from, std::min(from + Block, wave.size()));
    }

    void Ring(const std::vector<Partial>& partials);
    void Tone();
    void Noise();
    void Speak();
    void Shape(bool rings);
    void Filter();
};

// Computes all partial tones of a struck object. Each is a point that circles around zero and comes nearer to
// it.
void Strike::Ring(const std::vector<Partial>& partials) {
    constexpr std::size_t Lanes = 16;
    float x[Lanes] = {}, y[Lanes] = {}, turnX[Lanes] = {}, turnY[Lanes] = {}, volume[Lanes] = {},
          fall[Lanes] = {};
    float whole = 0;
    std::size_t count = std::min(partials.size(), Lanes);
    for (std::size_t k = 0; k < count; ++k) {
        volume[k] = partials[k].volume * std::pow(layer.bright, static_cast<float>(k));
        if (PitchAt(0) * partials[k].pitch > Rate * 0.4f) volume[k] = 0;
        whole += volume[k];
        fall[k] = std::exp(-6.9f / (layer.length * partials[k].length * Rate));
    }
    for (std::size_t k = 0; k < count; ++k) x[k] = volume[k] / std::sqrt(whole);
    float lastPitch = 0;
    ForEachBlock([&](std::size_t from, std::size_t to) {
        if (float now = PitchAt(from); now != lastPitch) {
            lastPitch = now;
            for (std::size_t k = 0; k < count; ++k) {
                float angle = 2 * Pi * now * partials[k].pitch / Rate;
                turnX[k] = fall[k] * std::cos(angle);
                turnY[k] = fall[k] * std::sin(angle);
            }
        }
        for (std::size_t i = from; i < to; ++i) {
            float sum = 0;
            for (std::size_t k = 0; k < Lanes; ++k) {
                float turned = x[k] * turnX[k] - y[k] * turnY[k];
                y[k] = x[k] * turnY[k] + y[k] * turnX[k];
                x[k] = turned;
                sum += y[k];
            }
            wave[i] = sum;
        }
    });
}

// Smooths the edges of a saw or square wave, which would otherwise whistle.
float Corner(float phase, float step) {
    if (phase < step) {
        float t = phase / step;
        return t + t - t * t - 1;
    }
    if (phase > 1 - step) {
        float t = (phase - 1) / step;
        return t * t + t + t + 1;
    }
    return 0;
}

void Strike::Tone() {
    float phase = layer.of == Material::Saw ? random.Value() : 0; // several saw waves must not start in step
    ForEachBlock([&](std::size_t from, std::size_t to) {
        float step = PitchAt(from) / Rate;
        for (std::size_t i = from; i < to; ++i) {
            switch (layer.of) {
            case Material::Triangle: wave[i] = 1 - 4 * std::fabs(phase - 0.5f); break;
            case Material::Saw: wave[i] = 2 * phase - 1 - Corner(phase, step); break;
            case Material::Square: {
                float other = phase < 0.5f ? phase + 0.5f : phase - 0.5f;
                wave[i] = (phase < 0.5f ? 1.0f : -1.0f) + Corner(phase, step) - Corner(other, step);
                break;
            }
            default: wave[i] = std::sin(2 * Pi * phase);
            }
            phase += step;
            if (phase >= 1) phase -= 1;
        }
    });
}

void Strike::Noise() {
    for (float& value : wave) value = random.Range(-1.0f, 1.0f);
}

// A voice: pulses and some breath, filtered like a mouth that moves from vowel to vowel.
void Strike::Speak() {
    TwoPoles mouth[3];
    float phase = 0, uneven = 1;
    auto last = static_cast<float>(layer.vowels.size() - 1);
    ForEachBlock([&](std::size_t from, std::size_t to) {
        float place = Share(from) * last;
        auto before = static_cast<std::size_t>(place);
        Vowel a = VowelOf(layer.vowels[before]);
        Vowel b = VowelOf(layer.vowels[std::min(before + 1, layer.vowels.size() - 1)]);
        float t = place - static_cast<float>(before), volumes[3];
        for (int k = 0; k < 3; ++k) {
            float pitchOfMouth = a.formants[k] + (b.formants[k] - a.formants[k]) * t;
            mouth[k].Tune(pitchOfMouth / layer.size, 6);
            volumes[k] = a.volumes[k] + (b.volumes[k] - a.volumes[k]) * t;
        }
        float step = PitchAt(from) / Rate;
        for (std::size_t i = from; i < to; ++i) {
            phase += step * uneven;
            if (phase >= 1) {
                phase -= 1;
                uneven = 1 + (0.01f + 0.05f * layer.breath) * random.Range(-1.0f, 1.0f);
            }
            float throat = 2 * phase - 1 - Corner(phase, step) + layer.breath * random.Range(-1.0f, 1.0f);
            wave[i] = 0;
            for (int k = 0; k < 3; ++k) wave[i] += 1.6f * volumes[k] * mouth[k].Band(throat);
        }
    });
}

void Strike::Filter() {
    TwoPoles low, high;
    ForEachBlock([&](std::size_t from, std::size_t to) {
        if (layer.low.IsGiven()) {
            low.Tune(layer.low.At(Share(from)), layer.peak);
            for (std::size_t i = from; i < to; ++i) wave[i] = low.Low(wave[i]);
        }
        if (layer.high.IsGiven()) {
            high.Tune(layer.high.At(Share(from)), layer.peak);
            for (std::size_t i = from; i < to; ++i) wave[i] = high.High(wave[i]);
        }
    });
}

void Strike::Shape(bool rings) {
    float attack = std::max(layer.attack, 0.0002f) * Rate;
    float falls = std::max(attack, held * Rate) + layer.hold * Rate;
    float fall = rings ? 1 : std::exp(-6.9f / std::max(1.0f, static_cast<float>(wave.size()) - falls));
    float volume = 1, last = 0.005f * Rate;
    for (std::size_t i = 0; i < wave.size(); ++i) {
        auto now = static_cast<float>(i), left = static_cast<float>(wave.size() - i);
        if (now > falls) volume *= fall;
        float shape = volume;
        if (now < attack) shape *= now / attack * (2 - now / attack);
        if (left < last) shape *= left / last;
        if (layer.tremble.IsGiven()) {
            float swing = 0.5f - 0.5f * std::cos(2 * Pi * layer.tremble.At(0) * now / Rate);
            shape *= 1 - layer.tremble.At(1) * swing;
        }
        wave[i] *= shape;
    }
    if (layer.drive <= 0) return;
    for (float& value : wave) value = std::tanh(value * (1 + layer.drive)) / std::tanh(1 + layer.drive);
}

} // namespace

float Waves::LengthOf(const List<Layer>& layers) {
    float length = 0;
    for (const Layer& layer : layers) {
        float again = static_cast<float>(layer.times - 1) + std::min(1.0f, layer.scatter);
        length = std::max(length, layer.at + again * layer.every + layer.length);
    }
    return length;
}

void Waves::Add(StereoSound& sound, const Layer& layer, RandomSource& random, float pitch, float held) {
    const std::vector<Partial>& partials = PartialsOf(layer.of);
    bool rings = !partials.empty();
    float left = std::sqrt(1 - layer.pan), right = std::sqrt(1 + layer.pan), volume = layer.volume;
    for (int i = 0; i < layer.times; ++i) {
        float chance = layer.scatter * random.Value();
        float semitones = layer.climb * static_cast<float>(i) + random.Range(-layer.spread, layer.spread);
        Strike strike{layer, random, pitch * std::exp2(semitones / 12), held, {}};
        strike.wave.resize(static_cast<std::size_t>((layer.length + held) * Rate));
        if (rings)
            strike.Ring(partials);
        else if (layer.of == Material::Noise)
            strike.Noise();
        else if (layer.of == Material::Voice)
            strike.Speak();
        else
            strike.Tone();
        strike.Filter();
        strike.Shape(rings);
        float now = volume * (1 - 0.5f * chance);
        volume *= layer.fade;
        auto from =
            static_cast<std::size_t>((layer.at + (static_cast<float>(i) + chance) * layer.every) * Rate);
        for (std::size_t k = 0; k < strike.wave.size() && from + k < sound.Size(); ++k) {
            sound.left[from + k] += strike.wave[k] * now * left;
            sound.right[from + k] += strike.wave[k] * now * right;
        }
    }
}

// Eight echoes, each of which also feeds the others.
StereoSound Waves::Reverb(const StereoSound& sound, float seconds, float damping) {
    constexpr std::size_t Lines = 8, delays[Lines] = {1433, 1601, 1867, 2053, 2251, 2399, 2617, 2797};
    struct Line {
        std::vector<float> samples;
        std::size_t place = 0;
        float keep = 0, dull = 0;
    } lines[Lines];
    for (std::size_t k = 0; k < Lines; ++k) {
        lines[k].samples.resize(delays[k]);
        lines[k].keep = std::pow(10.0f, -3 * static_cast<float>(delays[k]) / (seconds * Rate));
    }
    StereoSound echo(sound.Size() + static_cast<std::size_t>(seconds * Rate));
    for (std::size_t i = 0; i < echo.Size(); ++i) {
        float in[2] = {i < sound.Size() ? sound.left[i] : 0, i < sound.Size() ? sound.right[i] : 0};
        float out[Lines], sum = 0;
        for (std::size_t k = 0; k < Lines; ++k) {
            Line& line = lines[k];
            line.dull += (line.samples[line.place] - line.dull) * (1 - damping);
            out[k] = line.dull * line.keep;
            sum += out[k];
        }
        for (std::size_t k = 0; k < Lines; ++k) {
            Line& line = lines[k];
            line.samples[line.place] = out[k] - sum * 2 / Lines + in[k % 2];
            if (++line.place == line.samples.size()) line.place = 0;
        }
        echo.left[i] = 0.35f * (out[0] - out[2] + out[4] - out[6] + 0.3f * out[1]);
        echo.right[i] = 0.35f * (out[1] - out[3] + out[5] - out[7] + 0.3f * out[0]);
    }
    return echo;
}

float Waves::Loudness(const StereoSound& sound, float seconds) {
    TwoPoles deep[2], bright[2];
    for (int channel = 0; channel < 2; ++channel) {
        deep[channel].Tune(90, 0.7f);
        bright[channel].Tune(1500, 0.7f);
    }
    constexpr std::size_t Step = 441;
    std::vector<float> energies;
    for (std::size_t from = 0; from < sound.Size(); from += Step) {
        float energy = 0;
        for (std::size_t i = from; i < std::min(from + Step, sound.Size()); ++i) {
            for (int channel = 0; channel < 2; ++channel) {
                float heard = deep[channel].High(channel ? sound.right[i] : sound.left[i]);
                heard += 0.6f * bright[channel].High(heard);
                energy += heard * heard / 2;
            }
        }
        energies.push_back(energy);
    }
    auto window = static_cast<std::size_t>(seconds * Rate) / Step;
    float energy = 0, loudest = 0;
    for (std::size_t i = 0; i < energies.size(); ++i) {
        energy += energies[i];
        if (i >= window) energy -= energies[i - window];
        loudest = std::max(loudest, energy);
    }
    return std::sqrt(std::max(0.0f, loudest) / static_cast<float>(window * Step));
}
