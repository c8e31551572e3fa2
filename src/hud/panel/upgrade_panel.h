// The shop: on the puzzle board three upgrades, potions, and the big heal; elsewhere GearOffers.
#pragma once

class StatusPanel;

class UpgradePanel {
public:
    explicit UpgradePanel(StatusPanel& panel) : panel(panel) {}

    void Open();

private:
    StatusPanel& panel;
};
