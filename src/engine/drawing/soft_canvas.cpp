#include "engine/drawing/soft_canvas.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstring>

namespace {

constexpr int One = 1 << 16; // places on the image are counted in parts of a pixel

// Two parts of a colour side by side in one number, so that one step of arithmetic does for both.
constexpr std::uint32_t Both = 0xFF00FF, Halves = 0x800080;

std::uint32_t Mixed(std::uint32_t a, std::uint32_t b, std::uint32_t share) { // of 256
    return (a * (256 - share) + b * share + Halves) >> 8 & Both;
}

std::uint32_t Times(std::uint32_t a, std::uint32_t b) {
    return (a * b + 127) / 255;
}

struct Texel {
    std::uint32_t blueRed, alphaGreen;
};

// Reads an image between its pixels.
class Sampler {
public:
    Sampler(const PixelImage& image, bool hardPixels) : image(image), hardPixels(hardPixels) {}

    Texel At(int u, int v) const {
        if (hardPixels) return Pixel(u >> 16, v >> 16);
        u += 128 - One / 2; // rounded to a 256th, from the middle of a pixel
        v += 128 - One / 2;
        std::uint32_t x = u >> 8 & 255, y = v >> 8 & 255;
        Texel result = Pixel(u >> 16, v >> 16);
        if (x) result = Mix(result, Pixel((u >> 16) + 1, v >> 16), x);
        if (y) {
            Texel below = Pixel(u >> 16, (v >> 16) + 1);
            if (x) below = Mix(below, Pixel((u >> 16) + 1, (v >> 16) + 1), x);
            result = Mix(result, below, y);
        }
        return result;
    }

private:
    Texel Pixel(int x, int y) const {
        std::uint32_t pixel;
        std::memcpy(&pixel, image.At(std::clamp(x, 0, image.width - 1), std::clamp(y, 0, image.height - 1)),
                    4);
        return {pixel & Both, pixel >> 8 & Both};
    }
    static Texel Mix(const Texel& a, const Texel& b, std::uint32_t share) {
        return {Mixed(a.blueRed, b.blueRed, share), Mixed(a.alphaGreen, b.alphaGreen, share)};
    }

    const PixelImage& image;
    bool hardPixels;
};

void Blend(std::uint32_t& pixel, Texel colour, SDL_Color tint, bool isTinted, std::uint32_t cover = 255) {
    std::uint32_t alpha = colour.alphaGreen >> 16;
    if (isTinted) {
        alpha = Times(alpha, tint.a);
        colour.blueRed = Times(colour.blueRed >> 16, tint.b) << 16 | Times(colour.blueRed & 255, tint.r);
        colour.alphaGreen = Times(colour.alphaGreen & 255, tint.g);
    }
    if (cover != 255) alpha = Times(alpha, cover);
    if (alpha == 0) return;
    alpha += alpha >> 7; // of 256
    std::uint32_t redBlue = colour.blueRed << 16 | colour.blueRed >> 16;
    pixel = 255u << 24 | Mixed(pixel & Both, redBlue, alpha) |
            (Mixed(pixel >> 8 & 255, colour.alphaGreen & 255, alpha) << 8);
}

// The first pixel whose middle lies behind this edge. A little off the middle, so that two neighbours never
// disagree about the pixel between them.
int FirstPixel(float edge) {
    return static_cast<int>(std::floor(std::clamp(edge, -1e6f, 1e6f) + 0.501f));
}

} // namespace

void SoftCanvas::Draw(const Quad& quad) {
    const SDL_Vertex* corners = quad.corners;
    SDL_FPoint start = corners[0].position;
    double rightX = double(corners[1].position.x) - start.x, rightY = double(corners[1].position.y) - start.y;
    double downX = double(corners[3].position.x) - start.x, downY = double(corners[3].position.y) - start.y;
    double area = rightX * downY - rightY * downX;
    if (!(std::abs(area) > 1e-6)) return;
    bool isStraight = rightY == 0 && downX == 0;

    float left = 1e9f, right = -1e9f, top = 1e9f, bottom = -1e9f;
    for (int i = 0; i < 4; ++i) {
        left = std::min(left, corners[i].position.x);
        right = std::max(right, corners[i].position.x);
        top = std::min(top, corners[i].position.y);
        bottom = std::max(bottom, corners[i].position.y);
    }
    float margin = isStraight ? 0 : 1;
    int firstX = std::max({FirstPixel(left - margin), quad.clip.x, 0});
    int endX = std::min({FirstPixel(right + margin), quad.clip.x + quad.clip.w, target.w});
    int firstY = std::max({FirstPixel(top - margin), quad.clip.y, 0});
    int endY = std::min({FirstPixel(bottom + margin), quad.clip.y + quad.clip.h, target.h});
    if (firstX >= endX || firstY >= endY) return;

    // How the place on the image changes with each pixel to the right and down.
    double partWidth = double(corners[1].tex_coord.x - corners[0].tex_coord.x) * quad.image->width * One;
    double partHeight = double(corners[3].tex_coord.y - corners[0].tex_coord.y) * quad.image->height * One;
    double startU = double(corners[0].tex_coord.x) * quad.image->width * One;
    double startV = double(corners[0].tex_coord.y) * quad.image->height * One;
    double lengthRight = std::abs(area) / std::hypot(downX, downY);
    double lengthDown = std::abs(area) / std::hypot(rightX, rightY);

    Sampler sampler(*quad.image, quad.hardPixels);
    SDL_Color tint = corners[0].color;
    bool isTinted = (tint.r & tint.g & tint.b & tint.a) != 255;
    for (int y = firstY; y < endY; ++y) {
        auto* row = reinterpret_cast<std::uint32_t*>(static_cast<char*>(target.pixels) +
                                                     std::ptrdiff_t(y) * target.pitch);
        double offY = y + 0.5 - start.y;
        if (isStraight) {
            int v = static_cast<int>(startV + offY / downY * partHeight);
            double step = partWidth / rightX, u = startU + (firstX + 0.5 - start.x) * step;
            for (int x = firstX; x < endX; ++x, u += step)
                Blend(row[x], sampler.At(static_cast<int>(u), v), tint, isTinted);
            continue;
        }
        for (int x = firstX; x < endX; ++x) {
            double offX = x + 0.5 - start.x;
            double across = (offX * downY - offY * downX) / area,
                   down = (rightX * offY - rightY * offX) / area;
            // Slanting edges fade out over the next pixel, so that the sides of a die leave no gap between
            // them.
            double outside =
                std::max(std::max(-across, across - 1) * lengthRight, std::max(-down, down - 1) * lengthDown);
            if (outside >= 1) continue;
            auto u = static_cast<int>(startU + std::clamp(across, 0.0, 1.0) * partWidth);
            auto v = static_cast<int>(startV + std::clamp(down, 0.0, 1.0) * partHeight);
            Blend(row[x], sampler.At(u, v), tint, isTinted,
                  outside > 0 ? static_cast<std::uint32_t>((1 - outside) * 255) : 255);
        }
    }
}
