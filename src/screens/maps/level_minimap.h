// The level in play as a small picture on its object's quad, one pixel a cell.
#pragma once

#include "engine/drawing/texture.h"
#include "engine/objects/component.h"

#include <memory>

class LevelMinimap : public Component {
public:
    void Start() override;

private:
    std::unique_ptr<Texture2D> texture;
};
