// Draws without a graphics device, with the same result. For pictures without a window, and for machines
// without such a device.
#pragma once

#include "engine/drawing/screen_image.h"

#include <SDL.h>

#include <cstdint>

class SoftCanvas {
public:
    // The corners are in clockwise order, starting with the upper left one of the image. They must form a
    // parallelogram.
    struct Quad {
        const ScreenImage::Level* image;
        SDL_Rect clip;
        const SDL_Vertex* corners;
    };

    // 32 bits a pixel: alpha, red, green, blue.
    explicit SoftCanvas(SDL_Surface& target) : target(target) {}
    void Draw(const Quad& quad, const SDL_Rect& part); // only this part of the target

    // The pixels that a quad can cover, and a number that changes when the quad looks different.
    static SDL_Rect PlaceOf(const Quad& quad);
    static std::uint64_t LooksOf(const Quad& quad);

private:
    SDL_Surface& target;
};
