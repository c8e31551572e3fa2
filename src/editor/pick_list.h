// A button that shows the chosen value. A press opens the list of all values in its place, the chosen one
// first.
#pragma once

#include "engine/drawing/sprite.h"
#include "engine/objects/component.h"
#include "engine/objects/field_value.h"
#include "engine/objects/prefab.h"

struct PickEntry {
    int value = 0;
    Ref<SpriteAsset> picture;
    std::string words;
};

class PickList : public Component {
public:
    // Set by scenes.
    List<PickEntry> entries; // the first is chosen
    Ref<Prefab> list;        // with a button "Entry1", "Entry2" ... for each of them
    Ref<KitSprite> picture;  // of the chosen one
    SceneCall chosen;        // gets the value

    void Start() override { Refresh(); }
    void Open();
    void Choose(int place); // in the open list, from 1
    void Show(int value);   // makes it the chosen one; ignores unknown values
    void SetPicture(int value, const std::string& sprite);
    int Value() const { return entries[0].value; }

private:
    void Refresh();
    void Fill(const Ref<GameObject>& button, const PickEntry& entry);
};
