// The screen as the game uses it: 960 x 640, whatever the size of the window. The picture is scaled to the
// window, with bars if the shapes differ.
#pragma once

#include "engine/base/maths.h"

namespace Screen {

int Width();
int Height();
// Sets another size, for tests and tools. Some rules of the game use it.
void SetSize(int width, int height);

// Size of the window in its own pixels. Set when it opens or changes.
void SetWindow(int width, int height);
// The place of the picture in the window, from its upper left corner, and window pixels for each game pixel.
Rect Picture();
float Scale();

// Converts a place in the window (pixels from the upper left) to game pixels (origin lower left). Places on
// the bars are outside the screen.
Vector2 FromWindow(float x, float y);

} // namespace Screen
