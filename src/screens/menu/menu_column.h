// Menus that show only what the game has.
#pragma once

#include "engine/objects/component.h"

#include <string>

// Hides its object when the game lacks the scene that it leads to.
class NeedsScene : public Component {
public:
    std::string scene;
    void Awake() override;
};

// Puts what is shown below its object under one another, around the middle.
class MenuColumn : public Component {
public:
    // From one to the next; less when they would not fit into the height. Things with a ground of their own
    // take its height and a gap.
    float step = 44, height = 1000;
    float gap = 12;
    void Start() override;
};
