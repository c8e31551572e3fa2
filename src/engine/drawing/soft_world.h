// The world's picture on a machine without a graphics device. It is divided into squares, and each remembers
// what it shows, from back to front: only squares that show something else are drawn again, and of those only
// the layers that lie over what stayed the same. So a figure that breathes costs no more than itself.
#pragma once

#include "engine/base/containers.h"
#include "engine/drawing/painter.h"
#include "engine/drawing/soft_canvas.h"

#include <SDL.h>

#include <cstdint>
#include <vector>

class SoftWorld {
public:
    // Pictures of 32 bits a pixel: this one, and one as large for what stays the same.
    SoftWorld(SDL_Surface& shown, SDL_Surface& still);

    // Draws what these cameras see now; returns where something has changed.
    std::vector<SDL_Rect> Draw(const List<Camera*>& cameras);

private:
    struct Layer {
        std::uint32_t quad;
        std::uint64_t looks; // a number for it and all below
    };
    struct Square {
        std::vector<Layer> layers, layersBefore;
        std::size_t stillLayers = 0; // so many of them lie ready
        std::uint64_t stillLooks = 0;
    };
    SDL_Rect PlaceOf(std::size_t square) const;
    void AddLayer(std::uint32_t quad, const SDL_Rect& place, std::uint64_t looks);
    void DrawSquare(std::size_t number);

    SDL_Surface &shown, &still;
    int columns, rows;
    std::vector<Square> squares;
    std::vector<Painter> painters; // one for each camera
    std::vector<SoftCanvas::Quad> quads;
};
