#include "board/plain_fight.h"

void PlainFight::ResolveFight(int, int) {}
