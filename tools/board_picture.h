// Draws a whole board, to see how its pictures look together.
#pragma once

#include "engine/pictures/pixel_image.h"

#include <string>
#include <vector>

struct PictureCell {
    char ground = '.'; // . floor, # wall, X barrier, w water, f fire
    std::string thing; // a sprite; empty: none. "monsters/..." gets the colours of the world
    bool covered = false;
};

// Rows from the top, the outer ring included; world 1 to 5, tile variant 'a' or 'b'.
PixelImage BoardPicture(const std::vector<std::vector<PictureCell>>& rows, int world, char variant);
