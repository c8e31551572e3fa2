#include "engine/drawing/soft_canvas.h"

#include "engine/base/fingerprint.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstring>
#include <vector>

namespace {

constexpr int One = 1 << 16; // a pixel of the image in the units used for places

// The four channels of two neighbouring pixels, to compute all eight values at once.
using Pair = std::uint16_t __attribute__((vector_size(16)));
using Bytes = std::uint8_t __attribute__((vector_size(8)));

Pair LoadPair(const std::uint8_t* pixels) {
    Bytes bytes;
    std::memcpy(&bytes, pixels, sizeof bytes);
    return __builtin_convertvector(bytes, Pair);
}

Pair Mix(Pair a, Pair b, Pair share) { // of 256
    return (a * (256 - share) + b * share + 128) >> 8;
}

Pair Times(Pair a, Pair b) { // parts of 255, rounded
    Pair product = a * b + 127;
    return (product + 1 + (product >> 8)) >> 8;
}

Pair Everywhere(int number) {
    return Pair{} + static_cast<std::uint16_t>(number);
}

// Reads an image at places between its pixels, rounded to 1/256 of a pixel.
class Sampler {
public:
    Sampler(const PixelImage& image, bool hardPixels)
        : image(image), toPixel(hardPixels ? 0 : 128 - One / 2), parts(hardPixels ? 0 : 255) {}

    // Two rows of pixels, and the share of the lower one.
    struct Row {
        const std::uint8_t *upper, *lower;
        Pair share;
        int lastX, toPixel, parts;

        // Red, green, blue and alpha, in the lower half.
        Pair At(int u) const {
            u += toPixel;
            const int x = u >> 16;
            const Pair above = Two(upper, x), below = Two(lower, x);
            const Pair left = __builtin_shufflevector(above, below, 0, 1, 2, 3, 8, 9, 10, 11);
            const Pair right = __builtin_shufflevector(above, below, 4, 5, 6, 7, 12, 13, 14, 15);
            const Pair mixed = Mix(left, right, Everywhere(u >> 8 & parts));
            return Mix(mixed, __builtin_shufflevector(mixed, mixed, 4, 5, 6, 7, 0, 1, 2, 3), share);
        }

    private:
        // A pixel and its right neighbour. Beyond the edge the last pixel is repeated.
        Pair Two(const std::uint8_t* row, int x) const {
            if (x >= 0 && x < lastX) return LoadPair(row + std::ptrdiff_t(x) * 4);
            std::uint8_t both[8];
            std::memcpy(both, row + std::clamp(x, 0, lastX) * 4, 4);
            std::memcpy(both + 4, row + std::clamp(x + 1, 0, lastX) * 4, 4);
            return LoadPair(both);
        }
    };
    Row RowAt(int v) const {
        v += toPixel;
        const int y = v >> 16, last = image.height - 1;
        return {image.At(0, std::clamp(y, 0, last)),
                image.At(0, std::clamp(y + 1, 0, last)),
                Everywhere(v >> 8 & parts),
                image.width - 1,
                toPixel,
                parts};
    }

private:
    const PixelImage& image;
    int toPixel, parts;
};

void Blend(std::uint32_t& pixel, Pair color, int cover = 255) {
    int alpha = color[3];
    if (cover != 255) alpha = (alpha * cover + 127) / 255;
    if (alpha == 0) return;
    alpha += alpha >> 7; // from 0 to 256
    std::uint8_t below[8] = {};
    std::memcpy(below, &pixel, 4);
    const Bytes mixed = __builtin_convertvector(
        Mix(LoadPair(below), __builtin_shufflevector(color, color, 2, 1, 0, 3, 4, 5, 6, 7),
            Everywhere(alpha)),
        Bytes);
    std::memcpy(&pixel, &mixed, 4);
    pixel |= 255u << 24;
}

// The first pixel whose middle is beyond this edge. Tests a point slightly beside the middle, so that two
// neighbours never both claim or both leave out the same pixel.
int FirstPixel(float edge) {
    return static_cast<int>(std::floor(std::clamp(edge, -1e6f, 1e6f) + 0.501f));
}

bool IsStraight(const SDL_Vertex* corners) {
    return corners[0].position.y == corners[1].position.y && corners[0].position.x == corners[3].position.x;
}

// The pixels to fill: from firstX and firstY up to, but not including, endX and endY.
struct Pixels {
    const SDL_Surface& target;
    int firstX, endX, firstY, endY;

    std::uint32_t* Row(int y) const {
        return reinterpret_cast<std::uint32_t*>(static_cast<char*>(target.pixels) +
                                                std::ptrdiff_t(y) * target.pitch);
    }
};

// A parallelogram by the two sides at its first corner, with the part of the image on it.
struct Parallelogram {
    SDL_FPoint start;
    double rightX, rightY, downX, downY;
    double area;
    double startU, startV, width, height; // on the image

    Parallelogram(const SDL_Vertex* corners, const PixelImage& image)
        : start(corners[0].position), rightX(double(corners[1].position.x) - start.x),
          rightY(double(corners[1].position.y) - start.y), downX(double(corners[3].position.x) - start.x),
          downY(double(corners[3].position.y) - start.y), area(rightX * downY - rightY * downX),
          startU(double(corners[0].tex_coord.x) * image.width * One),
          startV(double(corners[0].tex_coord.y) * image.height * One),
          width(double(corners[1].tex_coord.x - corners[0].tex_coord.x) * image.width * One),
          height(double(corners[3].tex_coord.y - corners[0].tex_coord.y) * image.height * One) {}
};

void DrawStraight(const Parallelogram& quad, const Sampler& sampler, SDL_Color color, const Pixels& pixels) {
    const Pair tint = {color.r, color.g, color.b, color.a};
    const bool isTinted = (color.r & color.g & color.b & color.a) != 255;
    thread_local std::vector<int> columns; // the place on the image for each pixel of a row
    columns.clear();
    for (int x = pixels.firstX; x < pixels.endX; ++x) {
        columns.push_back(
            static_cast<int>(quad.startU + (x + 0.5 - quad.start.x) * (quad.width / quad.rightX)));
    }
    for (int y = pixels.firstY; y < pixels.endY; ++y) {
        const int v = static_cast<int>(quad.startV + (y + 0.5 - quad.start.y) / quad.downY * quad.height);
        const Sampler::Row row = sampler.RowAt(v);
        std::uint32_t* pixel = pixels.Row(y) + pixels.firstX;
        if (isTinted)
            for (int u : columns) Blend(*pixel++, Times(row.At(u), tint));
        else
            for (int u : columns) Blend(*pixel++, row.At(u));
    }
}

// Slanting edges fade out over the next pixel, so that the sides of a die leave no gap.
void DrawSlanted(const Parallelogram& quad, const Sampler& sampler, SDL_Color color, const Pixels& pixels) {
    const Pair tint = {color.r, color.g, color.b, color.a};
    const double lengthRight = std::abs(quad.area) / std::hypot(quad.downX, quad.downY);
    const double lengthDown = std::abs(quad.area) / std::hypot(quad.rightX, quad.rightY);
    for (int y = pixels.firstY; y < pixels.endY; ++y) {
        std::uint32_t* row = pixels.Row(y);
        const double offY = y + 0.5 - quad.start.y;
        for (int x = pixels.firstX; x < pixels.endX; ++x) {
            const double offX = x + 0.5 - quad.start.x;
            const double across = (offX * quad.downY - offY * quad.downX) / quad.area;
            const double down = (quad.rightX * offY - quad.rightY * offX) / quad.area;
            const double outside =
                std::max(std::max(-across, across - 1) * lengthRight, std::max(-down, down - 1) * lengthDown);
            if (outside >= 1) continue;
            const auto u = static_cast<int>(quad.startU + std::clamp(across, 0.0, 1.0) * quad.width);
            const auto v = static_cast<int>(quad.startV + std::clamp(down, 0.0, 1.0) * quad.height);
            Blend(row[x], Times(sampler.RowAt(v).At(u), tint),
                  outside > 0 ? static_cast<int>((1 - outside) * 255) : 255);
        }
    }
}

} // namespace

SDL_Rect SoftCanvas::PlaceOf(const Quad& quad) {
    const SDL_Vertex* corners = quad.corners;
    const SDL_FPoint a = corners[0].position, b = corners[1].position, c = corners[2].position,
                     d = corners[3].position;
    const auto [left, right] = std::minmax({a.x, b.x, c.x, d.x});
    const auto [top, bottom] = std::minmax({a.y, b.y, c.y, d.y});
    const float margin = IsStraight(corners) ? 0 : 1;
    const SDL_Rect& clip = quad.clip;
    const int x = std::max(FirstPixel(left - margin), clip.x), y = std::max(FirstPixel(top - margin), clip.y);
    return {x, y, std::min(FirstPixel(right + margin), clip.x + clip.w) - x,
            std::min(FirstPixel(bottom + margin), clip.y + clip.h) - y};
}

std::uint64_t SoftCanvas::LooksOf(const Quad& quad) {
    const std::uint64_t image = static_cast<std::uint64_t>(quad.image->version);
    return Fingerprint(Fingerprint(image, &quad.clip, sizeof quad.clip), quad.corners,
                       4 * sizeof(SDL_Vertex));
}

void SoftCanvas::Draw(const Quad& quad, const SDL_Rect& part) {
    const SDL_Rect place = PlaceOf(quad);
    const Pixels pixels = {target, std::max(place.x, part.x), std::min(place.x + place.w, part.x + part.w),
                           std::max(place.y, part.y), std::min(place.y + place.h, part.y + part.h)};
    if (pixels.firstX >= pixels.endX || pixels.firstY >= pixels.endY) return;

    const PixelImage& image = quad.image->pixels;
    const Parallelogram shape(quad.corners, image);
    if (!(std::abs(shape.area) > 1e-6)) return;
    const auto draw = IsStraight(quad.corners) ? DrawStraight : DrawSlanted;
    draw(shape, Sampler(image, quad.image->hardPixels), quad.corners[0].color, pixels);
}
