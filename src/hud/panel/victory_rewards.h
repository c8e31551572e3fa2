// What a fallen monster pays.
#pragma once

class StatusPanel;

class VictoryRewards {
public:
    explicit VictoryRewards(StatusPanel& panel) : panel(panel) {}

    void Settle(); // after each blow; once for each monster

private:
    void RaiseLevel();

    StatusPanel& panel;
};
