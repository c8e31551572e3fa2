// What lies on the board and is not seen by every hero: each has an eye for one kind of trap or of monster.
#pragma once

#include "data/state/game_state.h"

#include "data/state/cell.h"
#include "data/tables/rule_set.h"

bool IsTrap(int item);
bool SeesTrap(Game& game, int item);
bool SeesMonster(Game& game, int kind); // as what it is; else a pile of coins, or a wall
// Not even its figure shows. Monsters in disguise look like a pile of coins.
bool IsHidden(Game& game, const Piece& there);
