// The pages on which the sprites lie, on their way to the screen.
#pragma once

#include "engine/drawing/screen_image.h"

namespace SpritePages {

// Reads the descriptions of all pictures, once for each assets folder.
void LoadPictures();
ScreenImage& Image(int page);

} // namespace SpritePages
