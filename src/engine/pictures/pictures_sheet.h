// Contact sheets: all sprites of a collection with their ids and names, to look at everything at once.
#pragma once

#include "engine/pictures/pixel_image.h"

#include <string>

// Zoom 2 shows every drawn pixel, 1 the size on the board, 0.5 the farthest view. Throws Failure for an
// unknown collection. Pictures::Load comes first.
PixelImage PictureSheet(const std::string& collection, float zoom);
