// Shows the text of a sign on the board.
#pragma once

#include "engine/drawing/label.h"

class MessagePanel {
public:
    // Set by scenes.
    Ref<GameObject> window;
    Ref<KitTextLabel> text;

    // number: from 1. isNew: the player has not read it yet. Does nothing while another panel is open.
    void Show(int number, bool isNew);
    void Update(); // the keys for walking close the text
};
