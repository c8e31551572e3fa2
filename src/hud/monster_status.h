// The monster of the fight: its values, picture and labels.
#pragma once

class StatusPanel;

class MonsterStatus {
public:
    explicit MonsterStatus(StatusPanel& panel) : panel(panel) {}

    void Engage(int column, int row); // finds it and computes its values
    void Refresh();

private:
    StatusPanel& panel;
};
