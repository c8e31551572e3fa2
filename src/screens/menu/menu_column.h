// Menus whose buttons come and go.
#pragma once

#include "engine/objects/component.h"

// Puts what is shown below its object under one another, around the middle.
class MenuColumn : public Component {
public:
    // From one to the next; less when they would not fit into the height. Things with a ground of their own
    // take its height and a gap.
    float step = 44, height = 1000;
    float gap = 12;
    void Start() override;
};
