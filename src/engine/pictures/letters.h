// Letters: how wide they are, and how they look at a certain size, drawn once and kept on pages. In the text
// font, or in another installed one that has the letter.
#pragma once

#include "engine/drawing/painter.h"

#include <string>

namespace Letters {

// All measures are shares of the font's size.
constexpr float LineHeight = 1.25f, Ascent = 1.0f;

struct Kind {
    char32_t code;
    bool bold;
};

float Advance(Kind letter);
float Kerning(Kind left, Kind right); // how much closer or farther they stand than their widths say

// A drawn letter. It is placed on quarters of a pixel from left to right and whole pixels up and down.
struct Picture {
    ScreenImage* page;
    Painter::Part part;
    int left, top, width, height; // around the point where the letter begins on its line; y down
};
constexpr int Quarters = 4;
constexpr float Largest = 200; // pixels; what is larger is stretched
// Null: nothing to see, as for a space.
const Picture* Draw(Kind letter, float pixels, int quarter);

// Before each frame: begins new pages when the old ones are too many.
void MakeRoom();

} // namespace Letters
