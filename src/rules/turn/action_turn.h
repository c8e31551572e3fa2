// Turns that begin with an action of the hero, or with something that befalls him.
#pragma once

#include "rules/turn/turn_events.h"

struct PressedAction {
    enum What { Refused, Rests, TakenBack, Waits, Used };
    What what = Refused;
    int action = 0; // of Actions
    Turn turn = {};
};
PressedAction PressAction(Game& game, int place); // of Actions

// Whether the action that waits is for this cell. Taps on others lead him there, as ever.
bool IsAim(const Game& game, GridPoint cell);
Turn AimAction(Game& game, GridPoint cell); // empty: it can't be, and goes on waiting

Turn ApplyEvent(Game& game, int event); // of Events; empty: nothing happens
