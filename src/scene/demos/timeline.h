// Moves with start times, shown for any moment asked: so they can pause, run backwards and jump. The whole
// may run several times, for ever too.
#pragma once

#include "engine/base/containers.h"

#include <functional>

// How a move gets from its beginning (0) to its end (1). The names are those on the buttons of the tween
// panel.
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
        bool returns = false; // every second time backwards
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
    void Complete(); // nothing when it never ends

private:
    float End() const { return runs < 0 ? 1e9f : length * static_cast<float>(runs); }
    void Show();

    List<Move> moves;
    float (*ease)(float) = Eases()[0].curve;
    float length = 0, elapsed = 0;
    int runs = 1;
    bool running = true, backwards = false;
};
