#include "hud/ability_bar.h"

void AbilityBar::Unlock() {}
void AbilityBar::Arm(int) {}
void AbilityBar::Disarm(int) {}
void AbilityBar::ShowCure() {}
