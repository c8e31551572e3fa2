// Shows the text of a sign on the board.
#pragma once

#include "engine/drawing/label.h"

#include <set>

class MessagePanel {
public:
    // Set by scenes.
    Ref<GameObject> window;
    Ref<KitTextLabel> text;

    void Show(int number); // from 1; does nothing while another panel is open
    void Update();         // the keys for walking close the text
    bool IsKnown(int number) const { return known.contains(number); }

private:
    std::set<int> known; // texts already shown on this visit
    float readFrom = 0;  // presses before this time are ignored: they were meant for the walk
};
