#include "board/potions.h"

void Potions::Use(Potion) {}
