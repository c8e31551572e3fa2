// Finds out what the hero does on the cell that he is sent to, and what the way there does to him.
#pragma once

#include "data/state/game.h"
#include "rules/cells/uncover.h"
#include "rules/hero/ailments.h"

// The last three use an armed skill from where the hero stands.
enum class Deed { Walk, Fight, UseThing, WalkIntoFire, BreakWall, OpenWall, ClearTrap, BlastFire };
Deed DeedAt(const Game& game, GridPoint cell);
bool CanBreak(const Game& game, GridPoint cell); // with the skill Break: a wall, or a trap that the hero sees
void UseSkillOn(Game& game, GridPoint cell, Deed deed);
// True for a trap or fire: it hurts the hero before he uncovers cells there, which heals him.
bool HurtsAtOnce(const Game& game, GridPoint cell);

int BreakLoss(const Game& game); // health that breaking a wall costs

// The start of a way whose first cell is the hero's. All that can be seen from the way is uncovered at once.
// Health lost to ailments is taken when the hero arrives.
struct Departure {
    int steps = 0; // without the last cell if it does not let the hero in
    List<OpenedCell> opened = {};
    AilmentTurn ailments = {};
};
Departure SetOut(Game& game, const List<GridPoint>& way);
// Poison and fire on the first steps of a way to a fight.
AilmentTurn SufferOnWay(Game& game, const List<GridPoint>& way, int steps);
