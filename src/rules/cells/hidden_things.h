// What lies on the board and is not seen by every hero: each has an eye for one kind of trap or of monster.
#pragma once

#include "data/state/game.h"
#include "data/tables/thing_catalogue.h"

bool SeesTrap(const Game& game, int item);
bool SeesMonster(const Game& game, int kind); // as what it is; else a pile of coins, or a wall
bool IsInDisguise(const Game& game, const Monster& monster);
bool IsHidden(const Game& game, const Thing& thing); // he does not see it at all
