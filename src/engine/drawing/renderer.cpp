#include "engine/drawing/renderer.h"

#include "engine/drawing/painter.h"
#include "engine/objects/game_object.h"

#include <algorithm>
#include <cmath>

COMPONENT(Renderer)
    .field("shape", &Renderer::shape)
    .field("texture", &Renderer::texture)
    .field("color", &Renderer::color)
    .field("repeat", &Renderer::repeat)
    .field("pointFilter", &Renderer::pointFilter);

namespace {

// The visible repetitions of a texture in one direction.
struct Repeats {
    float count;
    int first, last; // the last one may be cut

    // `start` and `length` belong to the quad, the other two values to the view.
    Repeats(float wanted, float start, float length, float viewStart, float viewLength) {
        count = wanted > 0 && std::isfinite(wanted) ? wanted : 1;
        first = 0;
        last = static_cast<int>(std::ceil(std::min(count, 1e6f))) - 1;
        if (!(length > 0)) return; // a turned or mirrored quad shows all repetitions
        float size = length / count;
        first = std::max(first, static_cast<int>(std::floor((viewStart - start) / size)));
        last = std::min(last, static_cast<int>(std::floor((viewStart + viewLength - start) / size)));
    }
    float From(int number) const { return static_cast<float>(number) / count; }
    float To(int number) const { return std::min(1.0f, static_cast<float>(number + 1) / count); }
    float Shown(int number) const { return std::min(1.0f, count - static_cast<float>(number)); }
};

} // namespace

void Renderer::Draw(Painter& painter) const {
    Texture2D* own = texture.Try();
    ScreenImage& image = (own ? own : Texture2D::White().Try())->OnScreen();
    if (shape == Shape::Cube)
        DrawCube(painter, image);
    else
        DrawQuad(painter, image);
}

void Renderer::DrawQuad(Painter& painter, ScreenImage& image) const {
    Vector2 corner = Seen().At(-0.5f, -0.5f), right = Seen().right, up = Seen().up;
    const Rect& view = painter.View();
    bool straight = right.y == 0 && up.x == 0;
    Repeats columns(repeat.x, corner.x, straight ? right.x : 0, view.x, view.width);
    Repeats rows(repeat.y, corner.y, straight ? up.y : 0, view.y, view.height);
    float density = static_cast<float>(image.Width()) * columns.count / right.Length();
    for (int row = rows.first; row <= rows.last; ++row) {
        Vector2 lower = corner + up * rows.From(row), height = up * rows.To(row) - up * rows.From(row);
        for (int column = columns.first; column <= columns.last; ++column) {
            Vector2 left = right * columns.From(column), width = right * columns.To(column) - left;
            painter.Quad(image, {0, 1 - rows.Shown(row), columns.Shown(column), 1}, lower + left, width,
                         height, color, density, pointFilter);
        }
    }
}

void Renderer::DrawCube(Painter& painter, ScreenImage& image) const {
    // In the order of the texture. The value of a throw is the side that points away from the player, in the
    // order up, down, right, left, forward, back. He sees the opposite side, so that one has the picture of
    // the value.
    struct Face {
        Vector3 outward, right, up;
    };
    static constexpr Face Faces[] = {
        {{0, -1, 0}, {1, 0, 0}, {0, 0, -1}}, {{0, 1, 0}, {1, 0, 0}, {0, 0, 1}},
        {{-1, 0, 0}, {0, 0, -1}, {0, 1, 0}}, {{1, 0, 0}, {0, 0, 1}, {0, 1, 0}},
        {{0, 0, -1}, {1, 0, 0}, {0, 1, 0}},  {{0, 0, 1}, {-1, 0, 0}, {0, 1, 0}},
    };
    static const Vector3 Light = Vector3{-0.3f, 0.5f, -1}.Normalised();
    constexpr float Shadow = 0.45f; // brightness of a side away from the light

    const Transform& transform = gameObject->transform;
    Vector3 scale = transform.Scale();
    Quaternion rotation = transform.Rotation();
    for (int i = 0; i < 6; ++i) {
        const Face& face = Faces[i];
        Vector3 outward = rotation * face.outward;
        if (outward.z >= 0) continue;
        Vector3 right = rotation * Scaled(face.right, scale), up = rotation * Scaled(face.up, scale);
        Vector3 corner = rotation * Scaled(face.outward, scale) * 0.5f - right * 0.5f - up * 0.5f;
        float light = Lerp(Shadow, 1, Vector3::Dot(outward, Light));
        float u = static_cast<float>(i % 3) / 3, v = static_cast<float>(i / 3) / 2;
        painter.Quad(image, {u, v, u + 1.0f / 3, v + 0.5f}, Seen().origin + Vector2{corner.x, corner.y},
                     {right.x, right.y}, {up.x, up.y}, color * Color{light, light, light, 1},
                     static_cast<float>(image.Width()) / 3 / scale.x, pointFilter);
    }
}
