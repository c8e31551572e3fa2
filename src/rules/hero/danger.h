// What things on the board do to the hero as he is now, and he to them. Panels show what the board applies.
#pragma once

#include "data/state/grid_point.h"
#include "data/tables/rule_set.h"

int BreakLoss();               // health that breaking a wall costs
int EntryLoss(GridPoint cell); // health that the wall, the trap or the fire there costs
bool IsHisEnd(GridPoint cell); // it would cost all the health he has
