// A sound as samples. How long it is, is known at once; the samples are made when somebody first wants to
// hear them, so a game without sound never pays for them.
#pragma once

#include "engine/ref.h"

#include <atomic>
#include <cstdint>
#include <functional>
#include <mutex>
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
    std::string Description() const override { return "sound " + name; }

    // Any thread may call these. The first caller of Get makes the samples, others wait for them.
    bool IsWanted() const { return wanted; } // somebody makes them, or has made them
    bool IsReady() const { return ready; }
    const Samples& Get();
    void Forget(); // they lie in the sound card's memory now; Get would make them again

private:
    friend class Mixer;
    const float length;
    std::function<Samples()> make;
    std::mutex making;
    std::atomic<bool> wanted = false, ready = false;
    Samples samples;
};
