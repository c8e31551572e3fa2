// A sprite of any size whose border keeps its thickness: panels, bars, frames. It is cut into nine parts. The
// corners stay as they are, the others are stretched. It is centred on its object's position.
#pragma once

#include "engine/drawing/drawn.h"
#include "engine/drawing/sprite.h"

class StretchedSprite : public Drawn {
public:
    // Set by scenes; code uses the operations below.
    Ref<SpriteAsset> sprite;
    Vector2 size = {200, 100};
    float border = 16; // of the picture, in its own units
    Color color;

    void Show(const std::string& spritePath, Vector2 newSize, float newBorder);
    void SetSize(Vector2 value);
    void SetColor(Color value) { color = value; }

    Rect LocalBox() const override { return {-size.x / 2, -size.y / 2, size.x, size.y}; }

protected:
    void Draw(Painter& painter) const override;
};
