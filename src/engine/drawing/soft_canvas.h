// Draws without a graphics device, as it would look with one: for pictures without a window, and for machines
// whose window has no device.
#pragma once

#include "engine/drawing/screen_image.h"

#include <SDL.h>

#include <cstdint>

class SoftCanvas {
public:
    // Its corners go with the clock from the upper left one of the image's part; they make a parallelogram.
    struct Quad {
        const ScreenImage::Level* image;
        SDL_Rect clip;
        const SDL_Vertex* corners;
    };

    // 32 bits a pixel: alpha, red, green, blue.
    explicit SoftCanvas(SDL_Surface& target) : target(target) {}
    void Draw(const Quad& quad, const SDL_Rect& part); // as much of it as lies there

    // Which pixels it may fill, and a number that is another one when it looks different.
    static SDL_Rect PlaceOf(const Quad& quad);
    static std::uint64_t LooksOf(const Quad& quad);

private:
    SDL_Surface& target;
};
