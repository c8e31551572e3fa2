// A quad or a die with a texture of its own. The unit square (or cube) stands around the object's position
// and takes its size from the object's scale.
#pragma once

#include "engine/drawn.h"
#include "engine/texture.h"

class Renderer : public Drawn {
public:
    enum class Shape { Quad, Cube };

    // Set by scenes; code uses the operations below.
    Shape shape = Shape::Quad;
    Ref<Texture2D> texture; // of a cube: six faces in two rows of three
    Color color;
    Vector2 repeat = {
        1, 1}; // how often the texture stands side by side and above one another, from the lower left
    bool pointFilter = false; // hard pixels
    bool visible = true;      // a hidden die still falls

    void SetTexture(const Ref<Texture2D>& value);
    void SetColor(Color value);
    void SetRepeat(Vector2 value);
    void SetPointFilter(bool value);
    void SetVisible(bool value);

    Rect LocalBox() const override { return {-0.5f, -0.5f, 1, 1}; }

protected:
    void Draw(Painter& painter) override;

private:
    void DrawQuad(Painter& painter);
    void DrawCube(Painter& painter);
};
