#include "hud/potion_row.h"

void PotionRow::Add() {}
int PotionRow::Use() {
    return 0;
}
void PotionRow::Rebuild() {}
