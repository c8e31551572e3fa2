// A sound as samples. How long it is, is known at once; the samples are made when somebody first wants to
// hear them, so a game without sound never pays for them.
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
        std::vector<std::int16_t> values; // left and right by turns when there are two channels
        int channels = 1;
    };

    // A clip that loops without a seam goes on behind its length with its beginning once more, as it sounds
    // over what still rings from the end: looping, the mixer jumps there and not at the length.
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
