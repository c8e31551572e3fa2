// Puts what is shown below its object under one another, around the middle.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/component.h"

class StretchedSprite;

class Column : public Component {
public:
    // Set by scenes. From one to the next; less when they would not fit into the height. Things with a ground
    // of their own take its height and a gap, columns in the column that of all they hold.
    float step = 44, height = 1000;
    float gap = 12;
    Ref<StretchedSprite> window; // becomes as high as the column, with a rim

    void Start() override { Arrange(); }
    void Arrange(); // once more, when other things are shown

private:
    float HeightOf(const GameObject& item) const;
    float Height() const;
    List<GameObject*> Shown() const;
};
