// Single pictures: backgrounds, sides of dice, hints, and those that the game paints itself. Keep a pointer
// to textures that you create:
//
//   preview = std::make_unique<Texture2D>(64, 64);
#pragma once

#include "engine/base/maths.h"
#include "engine/drawing/screen_image.h"
#include "engine/objects/resources.h"
#include "engine/pictures/pixel_image.h"

#include <functional>
#include <optional>

class Texture2D : public Object {
public:
    Texture2D(int width, int height); // transparent at first
    explicit Texture2D(PixelImage image);
    // Calls `draw` when the texture is first shown, and again if it was removed to free memory.
    Texture2D(int width, int height, std::function<PixelImage()> draw);

    int Width() const { return screenImage.Width(); }
    int Height() const { return screenImage.Height(); }
    const PixelImage& Pixels();

    // The origin is the lower left corner. Places outside are ignored. Changes are shown after Apply().
    void SetPixel(int x, int y, Color color);
    void Fill(Color color);
    void Apply();

    static Ref<Texture2D> White();

    ScreenImage& OnScreen();
    // Call it before each drawn frame. If the textures take too much memory, it removes those that the last
    // frame did not show.
    static void MakeRoom();

private:
    PixelImage shown;
    std::function<PixelImage()> draw;
    int lastSeen = 0; // number of a frame
    std::optional<PixelImage> painted;
    ScreenImage screenImage;
};

// A single texture of assets/pictures, or any sprite, such as "items/key-1".
template<> Ref<Texture2D> Resources::Load<Texture2D>(const std::string& path);
