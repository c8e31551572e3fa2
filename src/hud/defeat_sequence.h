// The hero falls.
#pragma once

class StatusPanel;

class DefeatSequence {
public:
    explicit DefeatSequence(StatusPanel& panel) : panel(panel) {}

    void CheckHeroFall(); // after every loss of health

private:
    StatusPanel& panel;
};
