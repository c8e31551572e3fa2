// Short-lived numbers and pictures over hero and monster on the panel.
#pragma once

class StatusPanel;

class PanelPopups {
public:
    explicit PanelPopups(StatusPanel& panel) : panel(panel) {}

    void ShowHeroDamage(int value);
    void ShowHeroHeal(int value);
    void ShowEnergyGain(int value);
    void ShowMonsterDamage(int value); // also pays for a monster that falls; its body is the board's affair
    void ShowMonsterHeal(int value);
    void ShowCoinPickup();
    void ShowAttackUp();
    void ShowDefenceUp();

private:
    StatusPanel& panel;
};
