// Arranges the visible children of its object in a column, centred on the object.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/component.h"

class StretchedSprite;

class Column : public Component {
public:
    // Set by scenes. `step` is the distance between children, less if they don't fit into `height`. A child
    // with a StretchedSprite or its own column takes the height of that and a gap.
    float step = 44, height = 1000;
    float gap = 12;
    Ref<StretchedSprite> window; // gets the height of the column and a margin

    void Start() override { Arrange(); }
    void Arrange(); // call it again after showing or hiding children

private:
    float HeightOf(const GameObject& item) const;
    float Height() const;
    List<GameObject*> Shown() const;
};
