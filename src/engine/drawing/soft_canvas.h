// Draws without a graphics device, as it would look with one: for pictures without a window, and for machines
// whose window has no device.
#pragma once

#include "engine/pictures/pixel_image.h"

#include <SDL.h>

class SoftCanvas {
public:
    // Its corners go with the clock from the upper left one of the image's part; they make a parallelogram.
    struct Quad {
        const PixelImage* image;
        bool hardPixels; // else pixels between two of the image mix them
        SDL_Rect clip;
        const SDL_Vertex* corners;
    };

    // 32 bits a pixel: alpha, red, green, blue.
    explicit SoftCanvas(SDL_Surface& target) : target(target) {}
    void Draw(const Quad& quad);

private:
    SDL_Surface& target;
};
