// The player's turns. Each function carries out a whole turn at once and returns its events in the order in
// which the player sees them.
#pragma once

#include "rules/turn/turn_events.h"

#include <functional>

// Sends the hero to a cell, where he fights, takes or uses what is there. On his own cell he waits. In a
// fight: the next blow, whatever the cell. Empty: impossible.
Turn GoTo(Game& game, GridPoint cell);
// Along a way that the player chose; starts with the hero's cell.
Turn GoAlong(Game& game, const List<GridPoint>& way);
Turn Throw(Game& game, const ThrownSides& sides); // the blows after a throw of the dice
Turn StrikeNow(Game& game);                       // with the armed strike skill, in a fight

const Victory* VictoryIn(const TurnEvent& turnEvent); // null: no monster was defeated

// These try what the player is about to do on a copy of the game as he sees it, so that no warning betrays an
// unseen trap or a disguised monster.

// True if the hero would surely die: by what is on the cell, by his ailments, or by a blow that kills him
// however the dice fall.
bool WouldKillHero(const Game& game, GridPoint cell);             // by GoTo
bool WouldKillHero(const Game& game, const List<GridPoint>& way); // by GoAlong
bool WouldKillHero(const Game& game, const std::function<Turn(Game&)>& deed);
// True if the first or next blow of this monster could kill the hero, with the worst dice. Counts what the
// way to the monster costs.
bool BlowCouldKillHero(const Game& game, GridPoint monster);

// True if GoTo would let the hero die of his poison or fire although no question is due: a monster that should
// have stopped him doesn't come, an unseen one does, or what looks like a wall is a monster. He then goes as
// far as he stays alive. `start` is empty if that is nowhere.
bool StopBeforeDeath(Game& game, GridPoint cell, Turn& start);

// Health that the hero has left when he has gone to this cell. Nothing: no way leads there, or a monster
// attacks him.
std::optional<float> HealthLeftAt(const Game& game, GridPoint cell);
