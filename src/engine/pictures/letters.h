// Measures letters, and draws each once for each size. Letters that the text font lacks come from another
// installed font.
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

bool CanDraw(char32_t code); // false: no installed font has this letter
float Advance(Kind letter);
float Kerning(Kind left, Kind right); // correction of the distance between two letters

// A drawn letter. It can be placed on quarters of a pixel horizontally, and on whole pixels vertically.
struct Picture {
    ScreenImage* page;
    Painter::Part part;
    int left, top, width, height; // relative to the origin of the letter; y grows downwards
};
constexpr int Quarters = 4;
constexpr float Largest = 200; // pixels; larger letters are stretched
// Null: nothing to draw, as for a space.
const Picture* Draw(Kind letter, float pixels, int quarter);

// Call it before each frame. If there are too many pages, it starts new ones.
void MakeRoom();

} // namespace Letters
