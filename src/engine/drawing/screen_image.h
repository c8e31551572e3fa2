// Pixels as the graphics device holds them: uploaded when first drawn, halved for small views, and made anew
// after the device was lost.
#pragma once

#include "engine/pictures/pixel_image.h"

#include <functional>
#include <map>

struct SDL_Texture;
struct SDL_Renderer;

class ScreenImage {
public:
    // Sizes are those of the image in full. It may be halved so often without its parts running into each
    // other.
    ScreenImage(std::function<PixelImage()> pixels, int width, int height, int halvings);
    ScreenImage(const ScreenImage&) = delete;
    ScreenImage& operator=(const ScreenImage&) = delete;
    ~ScreenImage();

    int Width() const { return width; }
    int Height() const { return height; }
    std::size_t BytesHeld() const { return levels.empty() ? 0 : std::size_t{4} * width * height; }

    struct Level {
        SDL_Texture* texture = nullptr;
        PixelImage pixels; // where there is no device to hold them
        bool hardPixels = false;
        int version = 0; // another one whenever the pixels change, and for each image
    };
    // For a view with so many pixels of the image to one of the screen. It stays until the pixels change.
    const Level& For(float density, bool hardPixels = false);
    // The pixels have changed: all of them, or this part, which is then given in full size.
    void Changed();
    void ChangedPart(int x, int y, const PixelImage& part);

    // All images are made anew for this device when they are next drawn; null: they stay in memory. What the
    // old device held ends with it.
    static void UseDevice(SDL_Renderer* device);

private:
    void Upload(int halving, PixelImage image);
    std::function<PixelImage()> pixels;
    int width, height, halvings;
    std::map<int, Level> levels; // by number of halvings; HardPixels
    int madeFor = 0;             // which device
};
