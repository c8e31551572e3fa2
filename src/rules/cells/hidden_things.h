// What lies on the board and is not seen by every hero: each has an eye for one kind of trap or of monster.
#pragma once

#include "data/state/cell.h"
#include "data/tables/rule_set.h"

bool IsTrap(int item);
bool SeesTrap(int item);
bool SeesMonster(int kind); // as what it is; else a pile of coins, or a wall
// Not even its figure shows. Monsters in disguise look like a pile of coins.
bool IsHidden(const RuleSet& rules, const Piece& there);
