#include "hud/hero_status.h"

void HeroStatus::Refresh() {}
void HeroStatus::RefreshHealth() {}
void HeroStatus::RefreshEnergy() {}
void HeroStatus::RefreshExperience() {}
void HeroStatus::RefreshLevel() {}
void HeroStatus::RefreshKey(int) {}
