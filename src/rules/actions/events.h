// What befalls the hero by a scroll or by somebody he met: 21 to 30.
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

// 22 to 29, which only change the hero. False: he has that ailment already.
bool ApplyEvent(Game& game, int event);

// A hunter appears beside him, and he may find himself elsewhere. Nothing when there is no room.
std::optional<GridPoint> CallHunter(Game& game);
std::optional<GridPoint> CellElsewhere(Game& game);

} // namespace Events

// The four ailments that last until they are cured in a tent: halved attack, defence, health and energy.
void CureLastingAilments(Game& game);
