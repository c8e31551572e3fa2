// How the automatic player fights and heals himself. On boards with dice he also uses reach, actions and a
// bag, and chooses what grows.
#pragma once

#include "forecast.h"
#include "hands.h"

#include <memory>

class Tactics {
public:
    static std::unique_ptr<Tactics> For(Hands& hands, bool counts, RandomSource& random);
    virtual ~Tactics() = default;

    // `way` leads from the cell where the hero strikes first to the monster. allMeans: also uses what he
    // saves for emergencies.
    virtual Forecast Foresee(const Game& before, const List<GridPoint>& way, bool allMeans) = 0;
    virtual int Fight(GridPoint monster, bool allMeans) = 0; // to the end; in turns; 0: not possible
    virtual void LookAfterHimself() {}                       // between two moves
    virtual void Beware(GridPoint) {}                        // prepares for a step to this cell
    virtual bool WantsToBuy() const = 0;                     // at a stand
    virtual void Buy() = 0;
};
