// The player's turns. Each function carries out a whole turn at once and returns its events in the order in
// which the player sees them.
#pragma once

#include "rules/turn/turn_events.h"

// Sends the hero to a cell, where he fights, takes or uses what is there. On his own cell he waits. In a
// fight: the next blow, whatever the cell. Empty: impossible.
Turn GoTo(Game& game, GridPoint cell);
// Along a way that the player chose; starts with the hero's cell.
Turn GoAlong(Game& game, const List<GridPoint>& way);
Turn Throw(Game& game, const ThrownSides& sides); // the blows after a throw of the dice
Turn StrikeNow(Game& game);                       // with the armed strike skill, in a fight

const Victory* VictoryIn(const TurnEvent& turnEvent); // null: no monster was defeated
