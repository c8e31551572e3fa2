// The shop. On the puzzle board it sells three upgrades, potions and the big heal; the others use GearOffers.
#pragma once

class StatusPanel;

class UpgradePanel {
public:
    explicit UpgradePanel(StatusPanel& panel) : panel(panel) {}

    void Open();

private:
    StatusPanel& panel;
};
