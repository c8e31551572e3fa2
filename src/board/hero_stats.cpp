#include "board/hero_stats.h"

void HeroStats::ShowPendingDamage() {}
void HeroStats::Recompute() {}
void HeroStats::Heal(int) {}
void HeroStats::Hurt(int) {}
void HeroStats::Weaken() {}
void HeroStats::LiftAilments() {}
