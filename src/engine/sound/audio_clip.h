// A sound as samples. Its length is known at once, but the samples are made when the sound is first played.
// So a game without sound never makes them.
#pragma once

#include "engine/objects/ref.h"

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

class AudioClip : public Object {
public:
    static constexpr int Rate = 44100;

    struct Samples {
        std::vector<std::int16_t> values; // with two channels: left, right, left, right
        int channels = 1;
    };

    // The samples can be longer than `length`. The rest is still heard after the end of the sound. In a loop
    // it is mixed with the beginning, and the mixer repeats from there, so that no gap is heard.
    AudioClip(std::string name, float length, std::function<Samples()> make)
        : name(std::move(name)), length(length), make(std::move(make)) {}

    const std::string name;
    float Length() const { return length; } // in seconds, with pitch 1
    Samples Make() const { return make(); } // can take a while; can be called on any thread
    std::string Description() const override { return "sound " + name; }

private:
    const float length;
    const std::function<Samples()> make;
};
