// Pictures that stand alone: grounds, die faces, hints, and those that the game paints itself. Who makes one
// keeps it:
//
//   preview = std::make_unique<Texture2D>(64, 64);
#pragma once

#include "engine/base/maths.h"
#include "engine/drawing/screen_image.h"
#include "engine/objects/resources.h"
#include "engine/pictures/pixel_image.h"

#include <optional>

class Texture2D : public Object {
public:
    Texture2D(int width, int height); // clear at first
    explicit Texture2D(PixelImage image);

    int Width() const { return shown.width; }
    int Height() const { return shown.height; }
    const PixelImage& Pixels() const { return shown; }

    // Origin lower left; what is outside is ignored. What is painted shows after Apply.
    void SetPixel(int x, int y, Color color);
    void Fill(Color color);
    void Apply();

    static Ref<Texture2D> White();

    ScreenImage& OnScreen() { return screenImage; }

private:
    PixelImage shown;
    std::optional<PixelImage> painted;
    ScreenImage screenImage;
};

// One of assets/pictures that stands alone, or any sprite, as "items/key-1".
template<> Ref<Texture2D> Resources::Load<Texture2D>(const std::string& path);
