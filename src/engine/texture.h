// Pictures that stand alone: grounds, die faces, hints, and those that the game paints itself.
#pragma once

#include "engine/maths.h"
#include "engine/resources.h"

#include <memory>

struct PixelImage;
class ScreenImage;

class Texture2D : public Object {
public:
    // Clear at first.
    Texture2D(int width, int height);
    explicit Texture2D(PixelImage image);
    ~Texture2D() override;

    int Width() const;
    int Height() const;

    // Origin lower left. What is painted shows after Apply. Outside is ignored.
    void SetPixel(int x, int y, Color color);
    void Fill(Color color);
    void Apply();

    static Ref<Texture2D> White();
    static Ref<Texture2D> Create(int width, int height); // lives as long as the program or until Destroy

    ScreenImage& OnScreen() const { return *screenImage; }

private:
    std::unique_ptr<PixelImage> pixels;
    std::unique_ptr<ScreenImage> screenImage;
};

// One of assets/pictures that stands alone, or any sprite, as "items/key-1".
template<> Ref<Texture2D> Resources::Load<Texture2D>(const std::string& path);
