#include "hud/monster_status.h"

void MonsterStatus::Engage(int, int) {}
void MonsterStatus::Refresh() {}
