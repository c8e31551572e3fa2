#include "hud/panel_popups.h"

void PanelPopups::ShowHeroDamage(int) {}
void PanelPopups::ShowHeroHeal(int) {}
void PanelPopups::ShowEnergyGain(int) {}
void PanelPopups::ShowMonsterDamage(int) {}
void PanelPopups::ShowMonsterHeal(int) {}
void PanelPopups::ShowCoinPickup() {}
void PanelPopups::ShowAttackUp() {}
void PanelPopups::ShowDefenceUp() {}
