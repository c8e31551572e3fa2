// Turns what one camera sees into triangles for the graphics device, as few calls as the pictures allow.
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
    // A part of an image, from its upper left corner; 1 is the whole of it.
    struct Part {
        float u0 = 0, v0 = 0, u1 = 1, v1 = 1;
    };

    // Takes up what a camera sees, from back to front.
    void Look(const Camera& camera);
    // Draws what was seen last.
    void Show(SDL_Renderer* device) const;
    // Hands it over instead, from back to front; valid until the next look.
    void AddTo(std::vector<SoftCanvas::Quad>& quads) const;

    // One parallelogram: its lower left corner in the world and the sides that lead right and up from there.
    // The density says how many pixels of the image stand on one world unit.
    void Quad(ScreenImage& image, const Part& part, Vector2 corner, Vector2 right, Vector2 up, Color color,
              float density, bool hardPixels = false);
    // A letter that begins at this place on its line, drawn in so many pixels; right and up lead from one of
    // them to the next. Upright ones are sharp.
    void Letter(const Letters::Kind& letter, float pixels, Vector2 place, Vector2 right, Vector2 up,
                Color color);

    const Rect& View() const { return view; } // what is seen of the world
    float PixelsPerUnit() const { return scale; }

private:
    struct Batch {
        const ScreenImage::Level* image;
        SDL_Rect clip;
        std::size_t firstVertex;
    };
    // From the upper left corner with the clock.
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
