// A text met on the board; taps wait.
#pragma once

#include "engine/drawing/label.h"

#include <set>

class MessagePanel {
public:
    // Set by scenes.
    Ref<GameObject> window;
    Ref<KitTextLabel> text;

    void Show(int number); // from 1; nothing while another one is open
    void Update();         // whoever walks on by keys has read it
    bool IsKnown(int number) const { return known.contains(number); }

private:
    std::set<int> known; // texts that he has read on this visit
    float readFrom = 0;  // until then his presses belong to the walk that led here
};
