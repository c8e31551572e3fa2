#include "board/hero/hero_stats.h"

#include "board/board.h"
#include "hud/panel/status_panel.h"
#include "rules/hero/ailments.h"

void HeroStats::ShowPendingDamage() {
    if (pendingDamage != 0) StatusPanel::Instance->popups.ShowHeroDamage(pendingDamage);
    pendingDamage = 0;
}

void HeroStats::ShowWeakened() {
    StatusPanel::Instance->hero.Refresh();
    StatusPanel::Instance->ailments.Refresh();
    board.look.RefreshTint();
}

void HeroStats::ShowCured() {
    StatusPanel::Instance->abilities.ShowCure();
    ShowWeakened();
}
