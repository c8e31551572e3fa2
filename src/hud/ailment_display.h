// Weakened and poisoned, on the panel and on the hero's figure.
#pragma once

class StatusPanel;

class AilmentDisplay {
public:
    explicit AilmentDisplay(StatusPanel& panel) : panel(panel) {}

    void ShowWeakened();
    void ShowPoisoned();
    void HidePoisoned();

private:
    StatusPanel& panel;
};
