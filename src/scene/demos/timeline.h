// Moves with start times that can be shown at any moment. So they can pause, run backwards and jump. All of
// them together can repeat, even for ever.
#pragma once

#include "engine/base/containers.h"

#include <functional>

// The curve of a move from its beginning (0) to its end (1). The names are on the buttons of the tween panel.
struct Ease {
    const char* name;
    float (*curve)(float);
};
const List<Ease>& Eases();

class Timeline {
public:
    struct Move {
        float start = 0, seconds = 1;
        std::function<void(float progress)> show;
        int times = 1;
        bool returns = false; // every second run goes backwards
        bool begun = false;
    };

    void Add(Move move);
    float Length() const { return length; } // of one run
    void RunForEver() { runs = -1; }
    void SetRuns(int count) { runs = count; }
    void SetEase(const Ease& value) { ease = value.curve; } // of all moves
    std::function<void()> completed;

    void Advance(float seconds);
    float Elapsed() const { return elapsed; }
    bool IsRunning() const { return running; }

    float speed = 1;
    void Play() { running = true; }
    void Pause() { running = false; }
    void Reverse() { backwards = !backwards; }
    void Restart();
    void Play(bool toTheBack);
    void Complete(); // does nothing for an endless one

private:
    float End() const { return runs < 0 ? 1e9f : length * static_cast<float>(runs); }
    void Show();

    List<Move> moves;
    float (*ease)(float) = Eases()[0].curve;
    float length = 0, elapsed = 0;
    int runs = 1;
    bool running = true, backwards = false;
};
