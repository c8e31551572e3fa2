// Loads the pages with the sprites for drawing.
#pragma once

#include "engine/drawing/screen_image.h"

namespace SpritePages {

// Reads the descriptions of all pictures, once for each assets folder.
void LoadPictures();
ScreenImage& Image(int page);

} // namespace SpritePages
