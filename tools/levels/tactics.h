// How the automatic player fights and looks after himself. On boards with dice he reaches farther, has
// actions, a bag, and chooses what grows.
#pragma once

#include "forecast.h"
#include "hands.h"

#include <memory>

class Tactics {
public:
    static std::unique_ptr<Tactics> For(Hands& hands, bool counts, RandomSource& random);
    virtual ~Tactics() = default;

    // The way ends at the monster, and begins where he would strike first. With all means: those that he
    // saves for the worst.
    virtual Forecast Foresee(const Game& before, const List<GridPoint>& way, bool allMeans) = 0;
    virtual int Fight(GridPoint monster, bool allMeans) = 0; // to its end; in turns, 0: he could not
    virtual void LookAfterHimself() {}                       // between two moves
    virtual void Beware(GridPoint) {}                        // of what the next step would do to him
    virtual bool WantsToBuy() const = 0;                     // at a stand
    virtual void Buy() = 0;
};
