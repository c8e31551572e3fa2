// A sound as samples. Its length is known at once. The samples are made when the sound is first heard, so a
// game without sound never makes them.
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

    // The samples may continue after `length`. What rings there is still heard when the sound has ended, also
    // over the next one. To loop without a seam, it is mixed with the beginning: the mixer loops from there.
    AudioClip(std::string name, float length, std::function<Samples()> make)
        : name(std::move(name)), length(length), make(std::move(make)) {}

    const std::string name;
    float Length() const { return length; } // seconds, whatever the pitch
    Samples Make() const { return make(); } // may take a while; any thread may call it
    std::string Description() const override { return "sound " + name; }

private:
    const float length;
    const std::function<Samples()> make;
};
