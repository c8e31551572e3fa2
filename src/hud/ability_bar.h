// The three skills paid with energy: 0 break, 1 cure, 2 strike.
#pragma once

class StatusPanel;

class AbilityBar {
public:
    explicit AbilityBar(StatusPanel& panel) : panel(panel) {}

    void Unlock();       // the next one
    void Arm(int skill); // shows that it waits for its target; GameState says so already
    void Disarm(int skill);
    void ShowCure();

private:
    StatusPanel& panel;
};
