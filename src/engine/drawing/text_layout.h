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
            y; // where the letter begins; from the upper left corner of the text, with y growing upwards
    };
    std::vector<Spot> spots;
    float width = 0, height = 0;

    // `side`: 0 aligns the lines to the left, 0.5 to the middle, 1 to the right.
    TextLayout(const std::string& text, float size, float wrap, bool bold, float side = 0);
};
