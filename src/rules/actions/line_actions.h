// Actions on a monster that stands in the hero's row or column.
#pragma once

#include "data/state/game.h"

// The direction from the hero to the monster. None when it is not in line with him, or something lies
// between.
GridPoint LineTo(const Game& game, GridPoint monster);
// How many free cells follow one another behind this one, at most three.
int RoomBehind(const Game& game, GridPoint cell, GridPoint direction);
int PushAway(Game& game, GridPoint monster, GridPoint direction); // how far it went

void PutToSleep(Monster& monster);
