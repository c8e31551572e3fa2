// Draws the world on a machine without a graphics device. The picture is divided into squares, each with a
// list of what it shows, from back to front. Only squares that have changed are drawn again, and only from
// the first changed layer on. So a breathing figure costs little.
#pragma once

#include "engine/base/containers.h"
#include "engine/drawing/painter.h"
#include "engine/drawing/soft_canvas.h"

#include <SDL.h>

#include <cstdint>
#include <vector>

class SoftWorld {
public:
    // Both surfaces have 32 bits for each pixel and the same size. `still` keeps the parts that don't change.
    SoftWorld(SDL_Surface& shown, SDL_Surface& still);

    // Draws what these cameras show now. Returns the changed parts.
    std::vector<SDL_Rect> Draw(const List<Camera*>& cameras);

private:
    struct Layer {
        std::uint32_t quad;
        std::uint64_t looks; // a number for the look of this layer and all below
    };
    struct Square {
        std::vector<Layer> layers, layersBefore;
        std::size_t stillLayers = 0; // number of layers that are already drawn in `still`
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
