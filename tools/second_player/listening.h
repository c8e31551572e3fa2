// What the rules draw, and where the hero goes: all these calls come through here (see the file "link").
#pragma once

#include "board/turn_show.h"
#include "engine/base/random.h"
#include "rules/turn/happenings.h"

#include <vector>

struct Heard {
    std::vector<int> drawn; // from, below, value of each random number
    std::vector<int> steps; // column and row of each
};
inline Heard heard;

// Numbers that are put back afterwards decide nothing.
inline int trials = 0;
extern "C" void __real__ZN6Random4KeptC1Ev(Random::Kept* kept);
extern "C" void __wrap__ZN6Random4KeptC1Ev(Random::Kept* kept) {
    ++trials;
    __real__ZN6Random4KeptC1Ev(kept);
}
extern "C" void __real__ZN6Random4KeptD1Ev(Random::Kept* kept);
extern "C" void __wrap__ZN6Random4KeptD1Ev(Random::Kept* kept) {
    __real__ZN6Random4KeptD1Ev(kept);
    --trials;
}

extern "C" int __real__ZN6Random5RangeEii(int from, int below);
extern "C" int __wrap__ZN6Random5RangeEii(int from, int below) {
    const int value = __real__ZN6Random5RangeEii(from, below);
    if (trials == 0) heard.drawn.insert(heard.drawn.end(), {from, below, value});
    return value;
}

extern "C" void __real__ZN8TurnShow5BeginERK4Turn(TurnShow* show, const Turn& turn);
extern "C" void __wrap__ZN8TurnShow5BeginERK4Turn(TurnShow* show, const Turn& turn) {
    const auto note = [](GridPoint cell) { heard.steps.insert(heard.steps.end(), {cell.x, cell.y}); };
    for (const Happening& happening : turn) {
        if (const auto* step = std::get_if<Stepped>(&happening)) note(step->cell);
        if (const auto* jump = std::get_if<Jumped>(&happening)) note(jump->cell);
    }
    __real__ZN8TurnShow5BeginERK4Turn(show, turn);
}
