// Turns the objects that one camera shows into triangles for the graphics device, with as few calls as
// possible.
#pragma once

#include "engine/base/maths.h"
#include "engine/drawing/screen_image.h"
#include "engine/drawing/soft_canvas.h"

#include <SDL.h>

#include <optional>
#include <vector>

class Camera;
class Drawn;
namespace Letters {
struct Kind;
}

class Painter {
public:
    // A part of an image, measured from its upper left corner; 1 is the whole image.
    struct Part {
        float u0 = 0, v0 = 0, u1 = 1, v1 = 1;
    };

    // Collects what a camera shows, from back to front.
    void Look(const Camera& camera);
    // Draws what Look() has collected.
    void Show(SDL_Renderer* device) const;
    // Adds the same to a list instead, from back to front. Valid until the next Look().
    void AddTo(std::vector<SoftCanvas::Quad>& quads) const;

    // A parallelogram: its lower left corner in the world, and its sides to the right and upwards. `density`
    // is the number of image pixels for each world unit.
    void Quad(ScreenImage& image, const Part& part, Vector2 corner, Vector2 right, Vector2 up, Color color,
              float density, bool hardPixels = false);
    // A letter whose origin is at this place. `pixels` is its size; `right` and `up` lead from one of these
    // pixels to the next. Letters that are not turned are sharp.
    void Letter(const Letters::Kind& letter, float pixels, Vector2 place, Vector2 right, Vector2 up,
                Color color);

    const Rect& View() const { return view; } // the visible part of the world
    float PixelsPerUnit() const { return scale; }

private:
    struct Batch {
        const ScreenImage::Level* image;
        SDL_Rect clip;
        std::size_t firstVertex;
    };
    // Clockwise from the upper left corner.
    void Add(const ScreenImage::Level& image, const Part& part, const SDL_FPoint (&corners)[4], Color color);
    SDL_FPoint OnScreen(Vector2 place) const;
    std::size_t EndOf(std::size_t batch) const;
    SDL_Rect ClipFor(const Drawn& drawn) const;

    Rect view;
    float scale = 1;                 // window pixels per world unit
    double originX = 0, originY = 0; // the world's origin in the window
    float fade = 1;
    SDL_Rect wholeScreen = {}, clip = {};
    std::vector<SDL_Vertex> vertices;
    std::vector<int> indices;
    std::vector<Batch> batches;
};
