// Turns that begin with an action of the hero or with an event that happens to him.
#pragma once

#include "rules/turn/turn_events.h"

struct PressedAction {
    enum What { Refused, TakenBack, Waits, Used }; // Waits: armed now, needs a target or a fight
    What what = Refused;
    int action = 0; // of Actions
    Turn turn = {};
};
PressedAction PressAction(Game& game, int place); // of Actions::Place

// True if a tap on this cell aims the armed action. Otherwise the tap sends the hero there, as usual.
bool CanAimAt(const Game& game, GridPoint cell);
Turn AimAction(Game& game, GridPoint cell); // empty: impossible, the action stays armed

Turn ApplyEvent(Game& game, int event); // of Events; empty: nothing happens
// The hero drinks a flask or reads a scroll, and it is gone. Empty: it had no effect.
Turn UseUp(Game& game, int place); // of the bag
