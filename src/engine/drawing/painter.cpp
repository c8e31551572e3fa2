/*
 * Collects what one camera sees as quads of four vertices, then hands them to the graphics device
 * or to a list of quads. Look sets the scale and the origin and, for each object, the fade and
 * clip that Add reads; the objects call back into Quad and Letter while they draw. Consecutive
 * quads with the same image and clip share a batch, which keeps the order from back to front. Show
 * and AddTo only read what the last Look left.
 */
#include "engine/drawing/painter.h"

#include "engine/drawing/camera.h"
#include "engine/drawing/clip_area.h"
#include "engine/drawing/drawn_index.h"
#include "engine/drawing/screen.h"
#include "engine/objects/game_object.h"
#include "engine/pictures/letters.h"

#include <algorithm>
#include <cmath>

namespace {

// Adding 0.5 rounds instead of cutting off: a share of 0.5 gives 128.
std::uint8_t Byte(float share) {
    return static_cast<std::uint8_t>(Clamp01(share) * 255 + 0.5f);
}

std::uint32_t LayersOf(const Camera& camera) {
    std::uint32_t bits = 0;
    for (int layer = 0; layer < 32; ++layer) {
        if (camera.Draws(layer)) bits |= 1u << layer;
    }
    return bits;
}

} // namespace

void Painter::Look(const Camera& camera) {
    vertices.clear();
    batches.clear();

    Rect picture = Screen::Picture();
    wholeScreen = {static_cast<int>(picture.x), static_cast<int>(picture.y), static_cast<int>(picture.width),
                   static_cast<int>(picture.height)};
    view = camera.View();
    scale = Screen::Scale() * camera.Zoom();
    // Moves the world only by whole pixels, so that resting objects don't shake while the view moves.
    originX = picture.x + std::round(-double(view.x) * scale);
    // Screen y grows downwards, so the lower edge of the view is matched with the lower edge of
    // the picture.
    originY = picture.y + picture.height + std::round(double(view.y) * scale);
    float pixel = 1 / scale; // the view may show a little more then
    view = {view.x - pixel, view.y - pixel, view.width + 2 * pixel, view.height + 2 * pixel};

    // Draw must not search the index itself, because that would refill the list that is walked
    // here.
    for (const auto& [depth, drawn] : DrawnIndex::Get().Find(view, LayersOf(camera))) {
        if (!drawn->IsEnabled() || drawn->fade <= 0) continue;
        fade = drawn->fade;
        clip = ClipFor(*drawn);
        drawn->Draw(*this);
    }
    // The pattern is the same for each quad, so the indices are kept between frames and only grow.
    // The second quad gets 4, 5, 6, 4, 6, 7.
    while (indices.size() < vertices.size() / 4 * 6) {
        int first = static_cast<int>(indices.size() / 6 * 4);
        for (int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(first + corner);
    }
}

SDL_Rect Painter::ClipFor(const Drawn& drawn) const {
    std::optional<Rect> visible = ClipArea::For(*drawn.gameObject);
    if (!visible) return wholeScreen;
    SDL_FPoint upperLeft = OnScreen({visible->x, visible->y + visible->height});
    SDL_FPoint lowerRight = OnScreen({visible->x + visible->width, visible->y});
    SDL_Rect inner = {static_cast<int>(std::lround(upperLeft.x)), static_cast<int>(std::lround(upperLeft.y)),
                      0, 0};
    // Rounds both edges instead of the size, so that areas that touch in the world also touch on
    // the screen.
    inner.w = static_cast<int>(std::lround(lowerRight.x)) - inner.x;
    inner.h = static_cast<int>(std::lround(lowerRight.y)) - inner.y;
    SDL_Rect both = {};
    SDL_IntersectRect(&wholeScreen, &inner, &both);
    return both;
}

SDL_FPoint Painter::OnScreen(Vector2 place) const {
    return {static_cast<float>(originX + double(place.x) * scale),
            static_cast<float>(originY - double(place.y) * scale)};
}

void Painter::Quad(ScreenImage& image, const Part& part, Vector2 corner, Vector2 right, Vector2 up,
                   Color color, float density, bool hardPixels) {
    if (!(color.a > 0)) return;
    SDL_FPoint corners[] = {OnScreen(corner + up), OnScreen(corner + right + up), OnScreen(corner + right),
                            OnScreen(corner)};
    // Passes the number of image pixels for each window pixel: a density of 128 at a scale of 64
    // gives 2.
    Add(image.For(density / scale, hardPixels), part, corners, color);
}

void Painter::Letter(const Letters::Kind& letter, float pixels, Vector2 place, Vector2 right, Vector2 up,
                     Color color) {
    if (!(color.a > 0)) return;
    constexpr float Small = 0.01f;
    bool isSharp = std::abs(right.x * scale - 1) < Small && std::abs(up.y * scale - 1) < Small &&
                   std::abs(right.y * scale) < Small;
    SDL_FPoint start = OnScreen(place);
    // A sharp letter is placed on whole pixels; the fraction cut from x goes into the choice of
    // its picture instead.
    float x = std::floor(start.x), y = std::round(start.y);
    int quarter = isSharp ? static_cast<int>((start.x - x) * Letters::Quarters) : 0;
    const Letters::Picture* picture = Letters::Draw(letter, pixels, quarter);
    if (!picture) return;
    auto left = static_cast<float>(picture->left), top = static_cast<float>(picture->top);
    auto width = static_cast<float>(picture->width), height = static_cast<float>(picture->height);
    if (!isSharp) {
        // left and top count picture pixels from the letter's origin, top downwards, so the lower
        // edge is top + height below the origin.
        Quad(*picture->page, picture->part, place + right * left - up * (top + height), right * width,
             up * height, color, scale);
        return;
    }
    x += left;
    y += top;
    Add(picture->page->For(1), picture->part,
        {{x, y}, {x + width, y}, {x + width, y + height}, {x, y + height}}, color);
}

void Painter::Add(const ScreenImage::Level& image, const Part& part, const SDL_FPoint (&corners)[4],
                  Color color) {
    // Compares only with the last batch, because joining an earlier one would change which quads
    // cover the others.
    if (batches.empty() || batches.back().image != &image || !SDL_RectEquals(&batches.back().clip, &clip)) {
        batches.push_back({&image, clip, vertices.size()});
    }
    SDL_Color tint = {Byte(color.r), Byte(color.g), Byte(color.b), Byte(color.a * fade)};
    vertices.push_back({corners[0], tint, {part.u0, part.v0}});
    vertices.push_back({corners[1], tint, {part.u1, part.v0}});
    vertices.push_back({corners[2], tint, {part.u1, part.v1}});
    vertices.push_back({corners[3], tint, {part.u0, part.v1}});
}

void Painter::Show(SDL_Renderer* device) const {
    for (std::size_t i = 0; i < batches.size(); ++i) {
        const Batch& batch = batches[i];
        if (!batch.image->texture) continue;
        int count = static_cast<int>(EndOf(i) - batch.firstVertex);
        SDL_RenderSetClipRect(device, &batch.clip);
        // The vertices are passed from the batch's first one onwards, so the same indices,
        // starting at 0, fit each batch.
        SDL_RenderGeometry(device, batch.image->texture, &vertices[batch.firstVertex], count, indices.data(),
                           count / 4 * 6);
    }
    SDL_RenderSetClipRect(device, nullptr);
}

void Painter::AddTo(std::vector<SoftCanvas::Quad>& quads) const {
    for (std::size_t i = 0; i < batches.size(); ++i) {
        for (std::size_t corner = batches[i].firstVertex; corner < EndOf(i); corner += 4) {
            quads.push_back({batches[i].image, batches[i].clip, &vertices[corner]});
        }
    }
}

// A batch ends where the next one begins; the last one ends with the vertices.
std::size_t Painter::EndOf(std::size_t batch) const {
    return batch + 1 < batches.size() ? batches[batch + 1].firstVertex : vertices.size();
}
