// A small picture that is saved with the game's state.
#pragma once

#include <string>

struct PngPicture {
    std::string bytes; // from PixelImage::ToPng
};
