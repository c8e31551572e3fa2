// Events 21 to 30: the bad things that a scroll or a stranger does to the hero.
#pragma once

#include "data/state/game.h"

#include <optional>

namespace Events {

enum Event {
    Hunter = 21,
    HalfAttack,
    HalfDefence,
    HalfHealth,
    HalfEnergy,
    Rock,
    Ignorance,
    Poverty,
    Oblivion,
    Elsewhere
};

// Events 22 to 29, which only change the hero. False: he already has this ailment.
bool ApplyEvent(Game& game, int event);

// For the other two events: CallHunter puts a hunter beside the hero, CellElsewhere finds a cell to move him
// to. Nothing: there is no room.
std::optional<GridPoint> CallHunter(Game& game);
std::optional<GridPoint> CellElsewhere(Game& game);

} // namespace Events

// The four ailments that last until they are cured in a tent: halved attack, defence, health and energy.
void CureLastingAilments(Game& game);
