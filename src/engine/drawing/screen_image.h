// An image on the graphics device. Uploaded when it is first drawn, in smaller versions for distant views,
// and again after the device was lost.
#pragma once

#include "engine/pictures/pixel_image.h"

#include <functional>
#include <map>

struct SDL_Texture;
struct SDL_Renderer;

class ScreenImage {
public:
    // Width and height of the full image. `halvings` says how often it can be halved before its parts run
    // into each other.
    ScreenImage(std::function<PixelImage()> pixels, int width, int height, int halvings);
    ScreenImage(const ScreenImage&) = delete;
    ScreenImage& operator=(const ScreenImage&) = delete;
    ~ScreenImage();

    int Width() const { return width; }
    int Height() const { return height; }
    std::size_t BytesHeld() const { return levels.empty() ? 0 : std::size_t{4} * width * height; }

    struct Level {
        SDL_Texture* texture = nullptr;
        PixelImage pixels; // only without a device
        bool hardPixels = false;
        int version = 0; // changes with the pixels, and differs for each image
    };
    // The version for a view with this number of image pixels for each screen pixel. Valid until the pixels
    // change.
    const Level& For(float density, bool hardPixels = false);
    // Call one of these when the pixels have changed: all of them, or only this part, given in full size.
    void Changed();
    void ChangedPart(int x, int y, const PixelImage& part);

    // Images are uploaded to this device when they are next drawn. Null: they stay in memory. Everything on
    // the old device is lost.
    static void UseDevice(SDL_Renderer* device);

private:
    void Upload(int halving, PixelImage image);
    std::function<PixelImage()> pixels;
    int width, height, halvings;
    std::map<int, Level> levels; // by number of halvings, or HardPixels
    int madeFor = 0;             // the device that has the versions
};
