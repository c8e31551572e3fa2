// A card about a cell, an item or a skill. Its prefab has the text, with a # for every number that Fill()
// sets.
#pragma once

#include "engine/base/containers.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/component.h"

class InfoCard : public Component {
public:
    // Set by scenes.
    Ref<KitTextLabel> title;
    List<Ref<KitTextLabel>> labels; // the numbers go into these, in their order
    Ref<KitSprite> picture;
    Ref<GameObject> warning; // shown if going there would kill the hero

    void Fill(const List<int>& numbers);
};
