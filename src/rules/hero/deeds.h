// What the hero does on the cell that he is sent to, and the way there. A board shows the steps in between; a
// game on paper and a forecast take them all at once.
#pragma once

#include "data/state/game.h"
#include "rules/cells/uncover.h"
#include "rules/hero/ailments.h"

// The last three are done from where he stands, with a skill that is ready.
enum class Deed { Walk, Fight, UseThing, WalkIntoFire, BreakWall, OpenWall, ClearTrap, BlastFire };
Deed DeedAt(const Game& game, GridPoint cell);
bool CanBreak(const Game& game, GridPoint cell); // with the skill: a wall, or a trap that he sees
void UseSkillOn(Game& game, GridPoint cell, Deed deed);
// A trap or fire: he feels it before he recovers by what he uncovers there.
bool HurtsAtOnce(const Game& game, GridPoint cell);

int BreakLoss(const Game& game); // health that breaking a wall costs

// He sets out on a way; its first cell is his own. What can be seen from it is uncovered, and his ailments
// take their share when he has arrived.
struct Departure {
    int steps = 0; // that he goes: not onto a cell that does not let him in
    List<OpenedCell> opened = {};
    AilmentTurn ailments = {};
};
Departure SetOut(Game& game, const List<GridPoint>& way);
// What ails him on the first steps of a way to a fight.
AilmentTurn SufferOnWay(Game& game, const List<GridPoint>& way, int steps);
