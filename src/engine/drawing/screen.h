// The screen as the game sees it: 960 x 640, whatever the window measures. The picture is scaled to the
// window, with bars where the shapes differ.
#pragma once

#include "engine/base/maths.h"

namespace Screen {

int Width();
int Height();
// Another measure, for tests and tools: some rules of the game read it.
void SetSize(int width, int height);

// The window in its own pixels. Called by the drawing when it opens or changes.
void SetWindow(int width, int height);
// Where the picture lies in the window, from its upper left corner, and window pixels per game pixel.
Rect Picture();
float Scale();

// A place in the window (pixels from the upper left) as the game counts: origin lower left. Places on the
// bars lie outside the screen.
Vector2 FromWindow(float x, float y);

} // namespace Screen
