// Shows a rectangle or a die with its own texture. The unit square or cube is centred on the object's
// position and takes its size from the object's scale. SetEnabled(false) hides it, but a hidden die still
// falls.
#pragma once

#include "engine/drawing/drawn.h"
#include "engine/drawing/texture.h"
#include "engine/objects/field_value.h"

class Renderer : public Drawn {
public:
    enum class Shape { Quad, Cube };

    // Set by scenes; code may change them as well.
    Shape shape = Shape::Quad;
    // None: plain colour. The texture of a cube has six sides in two rows of three.
    Ref<Texture2D> texture;
    Color color;
    Vector2 repeat = {1, 1};  // how often the texture is repeated in each direction, from the lower left
    bool pointFilter = false; // hard pixels

    void SetTexture(const Ref<Texture2D>& value) { texture = value; }
    void SetColor(Color value) { color = value; }
    void SetRepeat(Vector2 value) { repeat = value; }
    void SetPointFilter(bool value) { pointFilter = value; }

    Rect LocalBox() const override { return {-0.5f, -0.5f, 1, 1}; }
    float Reach() const override { return shape == Shape::Cube ? 0.5f : 0; }

protected:
    void Draw(Painter& painter) const override;

private:
    void DrawQuad(Painter& painter, ScreenImage& image) const;
    void DrawCube(Painter& painter, ScreenImage& image) const;
};

template<> struct EnumWords<Renderer::Shape> {
    static constexpr std::pair<const char*, Renderer::Shape> words[] = {{"quad", Renderer::Shape::Quad},
                                                                        {"cube", Renderer::Shape::Cube}};
};
