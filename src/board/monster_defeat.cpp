#include "board/monster_defeat.h"

void MonsterDefeat::Defeat() {}
void MonsterDefeat::ShowHeal() {}
void MonsterDefeat::ShowEffect(int) {}
