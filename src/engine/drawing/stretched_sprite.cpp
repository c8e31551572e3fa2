/*
 * Draws a sprite as a grid of three by three quads, so that its border isn't stretched with the
 * rest. `Draw` works out the cuts anew each time from `size` and `border`, and nothing is kept
 * between calls. The setters only store values, and `SetSize` reports the change.
 */
#include "engine/drawing/stretched_sprite.h"

#include "engine/drawing/painter.h"
#include "engine/objects/class_table.h"
#include "engine/pictures/sprite_pages.h"

#include <algorithm>

COMPONENT(StretchedSprite)
    .field("sprite", &StretchedSprite::sprite)
    .field("size", &StretchedSprite::size)
    .field("border", &StretchedSprite::border)
    .field("color", &StretchedSprite::color);

void StretchedSprite::Show(const std::string& spritePath, Vector2 newSize, float newBorder) {
    sprite = Resources::Load<SpriteAsset>(spritePath);
    border = newBorder;
    // This comes last because it calls `Refresh`, which must see the new sprite and border too.
    SetSize(newSize);
}

void StretchedSprite::SetSize(Vector2 value) {
    size = value;
    Refresh();
}

void StretchedSprite::Draw(Painter& painter) const {
    const SpriteAsset* shown = sprite.Try();
    // Written with `!` so that a size that is not a number is refused as well.
    if (!shown || !(size.x > 0) || !(size.y > 0)) return;
    const SpriteFrame& frame = shown->frame;
    ScreenImage& image = SpritePages::Image(frame.page);

    // The four cuts along each side, in the object's units and as shares of the picture.
    float inner = std::min({border, size.x / 2, size.y / 2});
    // With size 200 x 100 and border 16, x is cut at 0, 16, 184, 200 and y at 0, 16, 84, 100. If
    // the size is only 20 x 100, `inner` is 10 on both axes: the corners shrink evenly and the
    // middle column has no width.
    float x[] = {0, inner, size.x - inner, size.x}, y[] = {0, inner, size.y - inner, size.y};
    // These use the full `border`, not `inner`, so small corners still show the whole corner of
    // the picture. For a picture 64 wide and a border of 16 the shares are 0, 0.25, 0.75, 1.
    float u[] = {0, border / frame.width, 1 - border / frame.width, 1};
    // Runs from 1 to 0 because y grows upwards while v grows downwards. That is also why `part`
    // takes `row + 1` for its first v.
    float v[] = {1, 1 - border / frame.height, border / frame.height, 0};
    auto between = [](float from, float to, float part) { return from + (to - from) * part; };
    for (int column = 0; column < 3; ++column) {
        for (int row = 0; row < 3; ++row) {
            float width = x[column + 1] - x[column], height = y[row + 1] - y[row];
            if (width <= 0 || height <= 0) continue;
            Painter::Part part = {
                between(frame.u0, frame.u1, u[column]), between(frame.v0, frame.v1, v[row + 1]),
                between(frame.u0, frame.u1, u[column + 1]), between(frame.v0, frame.v1, v[row])};
            // The cuts count from the lower left corner. Half the size is taken off to centre the
            // whole on the object.
            painter.Quad(image, part, Seen().At(x[column] - size.x / 2, y[row] - size.y / 2),
                         Seen().right * width, Seen().up * height, color, Pictures::PixelsPerUnit);
        }
    }
}
