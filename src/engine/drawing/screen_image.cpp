#include "engine/drawing/screen_image.h"

#include "engine/base/log.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>

namespace {

constexpr int HardPixels = -1;
SDL_Renderer* currentDevice = nullptr;
int deviceNumber = 0, lastVersion = 0;

} // namespace

ScreenImage::ScreenImage(std::function<PixelImage()> pixels, int width, int height, int halvings)
    : pixels(std::move(pixels)), width(width), height(height), halvings(halvings) {}

ScreenImage::~ScreenImage() {
    Changed();
}

void ScreenImage::UseDevice(SDL_Renderer* device) {
    if (!device && !currentDevice) return; // in memory nothing is lost
    currentDevice = device;
    ++deviceNumber;
}

void ScreenImage::Changed() {
    if (madeFor == deviceNumber) {
        for (auto& [halving, level] : levels) SDL_DestroyTexture(level.texture);
    }
    levels.clear();
    madeFor = deviceNumber;
}

const ScreenImage::Level& ScreenImage::For(float density, bool hardPixels) {
    if (madeFor != deviceNumber) Changed();
    int wanted = HardPixels;
    if (!hardPixels) {
        constexpr float Rounding = 1.01f;
        wanted = density >= 2 / Rounding ? static_cast<int>(std::log2(density * Rounding)) : 0;
        wanted = std::min(wanted, halvings);
    }
    auto found = levels.find(wanted);
    if (found != levels.end()) return found->second;

    // Also uploads the smaller versions, so that zooming out later causes no delay.
    PixelImage image = pixels();
    if (hardPixels) Upload(HardPixels, image);
    for (int halving = 0; !hardPixels && halving <= halvings; ++halving) {
        if (halving > 0) image = image.Halved();
        if (halving >= wanted && !levels.contains(halving)) Upload(halving, image);
    }
    return levels[wanted];
}

void ScreenImage::Upload(int halving, PixelImage image) {
    Level& level = levels[halving];
    level.hardPixels = halving == HardPixels;
    level.version = ++lastVersion;
    if (!currentDevice) {
        level.pixels = std::move(image);
        return;
    }
    level.texture = SDL_CreateTexture(currentDevice, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                                      image.width, image.height);
    if (!level.texture) {
        Log::Error(std::string("a picture cannot be drawn: ") + SDL_GetError());
        return;
    }
    SDL_UpdateTexture(level.texture, nullptr, image.pixels.data(), image.width * 4);
    SDL_SetTextureBlendMode(level.texture, SDL_BLENDMODE_BLEND);
    SDL_SetTextureScaleMode(level.texture, level.hardPixels ? SDL_ScaleModeNearest : SDL_ScaleModeLinear);
}

void ScreenImage::ChangedPart(int x, int y, const PixelImage& part) {
    if (madeFor != deviceNumber) Changed();
    SDL_Rect place = {x, y, part.width, part.height};
    for (auto& [halving, level] : levels) {
        level.version = ++lastVersion;
        if (level.texture) SDL_UpdateTexture(level.texture, &place, part.pixels.data(), part.width * 4);
        if (level.pixels.pixels.empty()) continue;
        for (int row = 0; row < part.height; ++row) {
            std::copy(part.At(0, row), part.At(0, row) + part.width * 4, level.pixels.At(x, y + row));
        }
    }
}
