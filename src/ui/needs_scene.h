// Hides its object when the game lacks the scene that it leads to.
#pragma once

#include "engine/objects/component.h"

#include <string>

class NeedsScene : public Component {
public:
    std::string scene; // set by scenes
    void Awake() override;
};
