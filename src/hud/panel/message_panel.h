// A text met on the board; taps wait.
#pragma once

#include "engine/drawing/label.h"

class MessagePanel {
public:
    // Set by scenes.
    Ref<GameObject> window;
    Ref<KitTextLabel> text;

    void Show(int number); // from 1; nothing while another one is open
};
