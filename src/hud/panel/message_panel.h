// A text met on the board; taps wait.
#pragma once

#include "engine/drawing/label.h"

class StatusPanel;

class MessagePanel {
public:
    explicit MessagePanel(StatusPanel& panel) : panel(panel) {}

    // Set by scenes.
    Ref<GameObject> window, backdrop; // the latter keeps presses from the board
    Ref<KitTextLabel> text;

    void Show(int number); // from 1; nothing while another one is open
    void Hide();
    bool IsShown() const { return shown; }

private:
    StatusPanel& panel;
    bool shown = false;
};
