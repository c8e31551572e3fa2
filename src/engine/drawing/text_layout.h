// Breaks a text into lines and places its letters.
#pragma once

#include "engine/base/maths.h"
#include "engine/pictures/letters.h"

#include <string>
#include <vector>

struct TextLayout {
    struct Spot {
        Letters::Kind letter;
        float x,
            y; // where the letter begins on its line; from the upper left corner of the text, y grows upwards
    };
    std::vector<Spot> spots;
    float width = 0, height = 0;

    // Side: 0 sets the lines to the left, 0.5 in the middle, 1 to the right.
    TextLayout(const std::string& text, float size, float wrap, bool bold, float side = 0);
};
