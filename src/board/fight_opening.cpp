#include "board/fight_opening.h"

bool FightOpening::InReach(int, int) const {
    return false;
}
void FightOpening::Open(int, int) {}
void FightOpening::RestoreCells() {}
