// Actions on a monster that stands in the hero's row or column.
#pragma once

#include "data/state/game.h"

// The direction from the hero to the monster. {0, 0}: they are not in line, or something is between them.
GridPoint LineTo(const Game& game, GridPoint monster);
// Number of free cells in a row behind this one, at most three.
int RoomBehind(const Game& game, GridPoint cell, GridPoint direction);
int PushAway(Game& game, GridPoint monster, GridPoint direction); // returns how many cells the monster moved

void PutToSleep(Monster& monster);
