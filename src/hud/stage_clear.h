// A level is won and ends in a result panel.
#pragma once

class StatusPanel;

class StageClear {
public:
    explicit StageClear(StatusPanel& panel) : panel(panel) {}

    void Start();

private:
    StatusPanel& panel;
};
