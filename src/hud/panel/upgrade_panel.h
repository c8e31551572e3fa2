// The puzzle board's shop: three upgrades, potions, and the big heal.
#pragma once

class StatusPanel;

class UpgradePanel {
public:
    explicit UpgradePanel(StatusPanel& panel) : panel(panel) {}

    void Open();

private:
    StatusPanel& panel;
};
