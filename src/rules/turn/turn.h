// A turn, from a press to its end. Each of these carries it out at once and returns what happened, in the
// order in which a player sees it.
#pragma once

#include "rules/turn/turn_events.h"

#include <functional>

// To a cell, and what he does there. His own: he waits. In a fight, wherever it is: the next blow. Empty: it
// can't be.
Turn GoTo(Game& game, GridPoint cell);
Turn GoAlong(Game& game, const List<GridPoint>& way); // by a way of the player's own; its first cell is his
Turn Throw(Game& game, const ThrownSides& sides);     // the dice lie still
Turn StrikeNow(Game& game);                           // with the skill that is ready, in a fight

const Victory* VictoryIn(const TurnEvent& turnEvent); // null: no monster fell

// Whether a deed would cost the hero all his health: by what lies there, and by what ails him already. Blows
// are not foretold.
bool WouldKillHim(const Game& game, const std::function<Turn(Game&)>& deed);
bool WouldKillHero(const Game& game, const List<GridPoint>& way);
bool WouldKillHero(const Game& game, GridPoint cell); // what GoTo would do
// What he would have left; new cells heal him meanwhile. Nothing: he can't get there.
std::optional<int> HealthAfterBreaking(const Game& game, GridPoint wall);
