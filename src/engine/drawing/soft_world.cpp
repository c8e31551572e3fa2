#include "engine/drawing/soft_world.h"

#include "engine/base/all_cores.h"
#include "engine/base/fingerprint.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/texture.h"

#include <algorithm>

namespace {

constexpr int SquareSize = 32;

// Copies between two surfaces of the same format and size. SDL's own function can't be used by several
// threads.
void Copy(const SDL_Surface& from, const SDL_Surface& to, const SDL_Rect& place) {
    for (int y = place.y; y < place.y + place.h; ++y) {
        const std::ptrdiff_t start = std::ptrdiff_t(y) * from.pitch + place.x * 4;
        std::copy_n(static_cast<const char*>(from.pixels) + start, place.w * 4,
                    static_cast<char*>(to.pixels) + start);
    }
}

// The background colour as a quad, so that it is drawn like everything else.
struct Ground {
    SDL_Vertex corners[4];

    Ground(const SDL_Rect& place, Color color) {
        const auto left = static_cast<float>(place.x), top = static_cast<float>(place.y);
        const auto right = static_cast<float>(place.x + place.w),
                   bottom = static_cast<float>(place.y + place.h);
        const auto byte = [](float part) { return static_cast<Uint8>(Clamp01(part) * 255 + 0.5f); };
        const SDL_Color tint = {byte(color.r), byte(color.g), byte(color.b), 255};
        corners[0] = {{left, top}, tint, {0, 0}};
        corners[1] = {{right, top}, tint, {1, 0}};
        corners[2] = {{right, bottom}, tint, {1, 1}};
        corners[3] = {{left, bottom}, tint, {0, 1}};
    }
};

} // namespace

SoftWorld::SoftWorld(SDL_Surface& shown, SDL_Surface& still)
    : shown(shown), still(still), columns((shown.w + SquareSize - 1) / SquareSize),
      rows((shown.h + SquareSize - 1) / SquareSize), squares(static_cast<std::size_t>(columns * rows)) {}

SDL_Rect SoftWorld::PlaceOf(std::size_t square) const {
    const int x = static_cast<int>(square) % columns * SquareSize,
              y = static_cast<int>(square) / columns * SquareSize;
    return {x, y, std::min(SquareSize, shown.w - x), std::min(SquareSize, shown.h - y)};
}

std::vector<SDL_Rect> SoftWorld::Draw(const List<Camera*>& cameras) {
    for (Square& square : squares) {
        square.layers.swap(square.layersBefore);
        square.layers.clear();
    }
    // The bars beside the picture also have this colour.
    const Ground ground({0, 0, shown.w, shown.h},
                        cameras.empty() ? Color::Black : cameras.front()->background);
    const ScreenImage::Level& white = Texture2D::White()->OnScreen().For(1);
    quads = {{&white, {0, 0, shown.w, shown.h}, ground.corners}};
    painters.resize(cameras.size());
    for (std::size_t i = 0; i < painters.size(); ++i) {
        painters[i].Look(*cameras[i]);
        painters[i].AddTo(quads);
    }
    for (std::size_t i = 0; i < quads.size(); ++i) {
        const SoftCanvas::Quad& quad = quads[i];
        AddLayer(static_cast<std::uint32_t>(i), SoftCanvas::PlaceOf(quad), SoftCanvas::LooksOf(quad));
    }

    std::vector<std::size_t> changed;
    for (std::size_t i = 0; i < squares.size(); ++i) {
        const Square& square = squares[i];
        if (square.layersBefore.empty() || square.layers.back().looks != square.layersBefore.back().looks)
            changed.push_back(i);
    }
    constexpr std::size_t WorthAllCores = 200;
    if (changed.size() < WorthAllCores)
        for (std::size_t square : changed) DrawSquare(square);
    else
        OnAllCores(changed.size(), [&](std::size_t i) { DrawSquare(changed[i]); });

    std::vector<SDL_Rect> places;
    for (std::size_t square : changed) {
        const SDL_Rect place = PlaceOf(square);
        if (!places.empty() && places.back().y == place.y && places.back().x + places.back().w == place.x)
            places.back().w += place.w;
        else
            places.push_back(place);
    }
    return places;
}

void SoftWorld::AddLayer(std::uint32_t quad, const SDL_Rect& place, std::uint64_t looks) {
    if (place.w <= 0 || place.h <= 0) return;
    const int left = std::max(place.x, 0) / SquareSize, top = std::max(place.y, 0) / SquareSize;
    const int right = std::min((place.x + place.w - 1) / SquareSize, columns - 1),
              bottom = std::min((place.y + place.h - 1) / SquareSize, rows - 1);
    for (int row = top; row <= bottom; ++row) {
        for (int column = left; column <= right; ++column) {
            std::vector<Layer>& layers = squares[static_cast<std::size_t>(row * columns + column)].layers;
            layers.push_back({quad, Fingerprint(layers.empty() ? 0 : layers.back().looks, looks)});
        }
    }
}

void SoftWorld::DrawSquare(std::size_t number) {
    Square& square = squares[number];
    const std::vector<Layer>&layers = square.layers, &before = square.layersBefore;
    const SDL_Rect place = PlaceOf(number);
    SoftCanvas canvas(shown);
    std::size_t next = 0;
    const auto drawUpTo = [&](std::size_t end) {
        for (; next < end; ++next) canvas.Draw(quads[layers[next].quad], place);
    };

    const std::size_t lying = square.stillLayers;
    if (lying > 0 && lying <= layers.size() && layers[lying - 1].looks == square.stillLooks) {
        Copy(still, shown, place);
        next = lying;
    }
    std::size_t same = 0;
    while (same < std::min(layers.size(), before.size()) && layers[same].looks == before[same].looks) ++same;
    if (same > next) {
        drawUpTo(same);
        Copy(shown, still, place);
        square.stillLayers = same;
        square.stillLooks = layers[same - 1].looks;
    }
    drawUpTo(layers.size());
}
