// What the rules draw, and where the hero goes: all these calls come through here (see the file "link").
#pragma once

#include "data/state/game_state.h"
#include "engine/base/random.h"

#include <vector>

struct Heard {
    std::vector<int> drawn; // from, below, value of each random number
    std::vector<int> steps; // column and row of each, but for those in a fight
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

extern "C" void __real__ZN4Game8MoveHeroE9GridPoint(Game* game, GridPoint cell);
extern "C" void __wrap__ZN4Game8MoveHeroE9GridPoint(Game* game, GridPoint cell) {
    const bool forecast = game != &InPlay;
    if (!forecast && !game->fight.on) heard.steps.insert(heard.steps.end(), {cell.x, cell.y});
    __real__ZN4Game8MoveHeroE9GridPoint(game, cell);
}
