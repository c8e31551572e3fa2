// A small board with all kinds of objects, to see how the pictures of a world look together.
#pragma once

#include "engine/pictures/pixel_image.h"

// World 1 to 5, tile variant 'a' or 'b'.
PixelImage SampleBoard(int world, char variant);
