// Draws the hero's values beside the board. It computes nothing.
#pragma once

class StatusPanel;

class HeroStatus {
public:
    explicit HeroStatus(StatusPanel& panel) : panel(panel) {}

    void Refresh();       // everything that changes
    void RefreshHealth(); // also holds it within its maximum
    void RefreshEnergy();
    void RefreshExperience();
    void RefreshLevel();
    void RefreshKey(int colour); // 0 to 2

private:
    StatusPanel& panel;
};
