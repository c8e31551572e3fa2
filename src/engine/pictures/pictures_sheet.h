// Makes contact sheets: all sprites of a collection with ids and names.
#pragma once

#include "engine/pictures/pixel_image.h"

#include <string>

// Zoom 2 shows each drawn pixel, 1 the size on the board, 0.5 the smallest view. Throws Failure if the
// collection is unknown. Call Pictures::Load() first.
PixelImage PictureSheet(const std::string& collection, float zoom);
