// The first board's shop with six upgrades.
#pragma once

class StatusPanel;

class UpgradePanel {
public:
    explicit UpgradePanel(StatusPanel& panel) : panel(panel) {}

    void Open();

private:
    StatusPanel& panel;
};
