#include "board/hero_stats.h"

#include "data/game_state.h"
#include "hud/status_panel.h"

void HeroStats::ShowPendingDamage() {
    if (pendingDamage != 0) StatusPanel::Instance->popups.ShowHeroDamage(pendingDamage);
    pendingDamage = 0;
}

void HeroStats::Recompute() {}

void HeroStats::Heal(int amount) {
    GameState.Health = std::min(GameState.Health + static_cast<float>(amount), GameState.HealthMax);
    StatusPanel::Instance->hero.Refresh();
}

void HeroStats::Hurt(int) {}
void HeroStats::Weaken() {}
void HeroStats::LiftAilments() {}
