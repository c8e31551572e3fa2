// A card about one thing: what lies on a cell, a potion, a skill. Its prefab has the words, with a # for
// every number that the code fills in.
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
    Ref<GameObject> warning; // shown when the hero would not survive it

    void Fill(const List<int>& numbers);
};
