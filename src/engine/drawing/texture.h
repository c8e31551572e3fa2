// Single pictures: grounds, die faces, hints, and those that the game paints itself. Keep a pointer to those
// that you make:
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
    Texture2D(int width, int height); // clear at first
    explicit Texture2D(PixelImage image);
    // Drawn when it is seen, and once more when it had to make room for others.
    Texture2D(int width, int height, std::function<PixelImage()> draw);

    int Width() const { return screenImage.Width(); }
    int Height() const { return screenImage.Height(); }
    const PixelImage& Pixels();

    // Origin lower left; what is outside is ignored. What is painted shows after Apply.
    void SetPixel(int x, int y, Color color);
    void Fill(Color color);
    void Apply();

    static Ref<Texture2D> White();

    ScreenImage& OnScreen();
    // Before each frame that is drawn: when the pictures of the assets have become many, those that the last
    // one did not show go.
    static void MakeRoom();

private:
    PixelImage shown;
    std::function<PixelImage()> draw;
    int lastSeen = 0; // frame
    std::optional<PixelImage> painted;
    ScreenImage screenImage;
};

// One of assets/pictures that stands alone, or any sprite, as "items/key-1".
template<> Ref<Texture2D> Resources::Load<Texture2D>(const std::string& path);
