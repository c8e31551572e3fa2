/*
 * Keeps the SDL textures of pictures, one for each halving in use, and makes them from a pixel
 * function on demand. Texture picks the size; on a miss it asks for the pixels and uploads what is
 * needed. Changed drops the textures, so the next request makes them anew. A set of all living
 * images lets UseDevice do this for each of them.
 */
#include "engine/screen_image.h"

#include "engine/log.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <set>

namespace {

constexpr int HardPixels = -1;
SDL_Renderer* currentDevice = nullptr;

std::set<ScreenImage*>& All() {
    static std::set<ScreenImage*> all;
    return all;
}

} // namespace

ScreenImage::ScreenImage(std::function<PixelImage()> pixels, int width, int height, int halvings)
    : pixels(std::move(pixels)), width(width), height(height), halvings(halvings) {
    All().insert(this);
}

ScreenImage::~ScreenImage() {
    Changed();
    All().erase(this);
}

void ScreenImage::UseDevice(SDL_Renderer* device) {
    // Textures belong to the renderer that made them, so call this while the old one still exists.
    for (ScreenImage* image : All()) image->Changed();
    currentDevice = device;
}

void ScreenImage::Changed() {
    for (auto& [halving, texture] : textures) SDL_DestroyTexture(texture);
    textures.clear();
}

SDL_Texture* ScreenImage::Texture(float density, bool hardPixels) {
    int wanted = HardPixels;
    if (!hardPixels) {
        constexpr float Rounding = 1.01f;
        // The 1% lets a density just below a power of two count as that power: 1.99 * 1.01 is
        // about 2.01 and gives 1, while 3.9 * 1.01 is about 3.94 and still gives 1.
        wanted = density >= 2 / Rounding ? static_cast<int>(std::log2(density * Rounding)) : 0;
        wanted = std::min(wanted, halvings);
    }
    auto found = textures.find(wanted);
    if (found != textures.end()) return found->second;
    if (!currentDevice) return nullptr;

    // The smaller ones as well: whoever looks from far away next should not wait.
    PixelImage image = pixels();
    if (hardPixels) Upload(HardPixels, image);
    // Each size is halved from the one before, so the loop starts at 0 even if only smaller ones
    // are uploaded.
    for (int halving = 0; !hardPixels && halving <= halvings; ++halving) {
        if (halving > 0) image = image.Halved();
        if (halving >= wanted && !textures.contains(halving)) Upload(halving, image);
    }
    return textures[wanted];
}

void ScreenImage::Upload(int halving, const PixelImage& image) {
    SDL_Texture* texture = SDL_CreateTexture(currentDevice, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                                             image.width, image.height);
    if (texture) {
        SDL_UpdateTexture(texture, nullptr, image.pixels.data(), image.width * 4);
        SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
        SDL_SetTextureScaleMode(texture, halving == HardPixels ? SDL_ScaleModeNearest : SDL_ScaleModeLinear);
    } else {
        Log::Error(std::string("a picture cannot be drawn: ") + SDL_GetError());
    }
    // A failed texture is kept as null, so it is not tried and logged again until Changed.
    textures[halving] = texture;
}

void ScreenImage::ChangedPart(int x, int y, const PixelImage& part) {
    SDL_Rect place = {x, y, part.width, part.height};
    for (auto& [halving, texture] : textures) {
        if (texture) SDL_UpdateTexture(texture, &place, part.pixels.data(), part.width * 4);
    }
}
