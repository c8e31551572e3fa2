// Before a run the player names its hero, or takes a name that is made up for him.
#pragma once

#include "engine/controls/widgets.h"
#include "engine/objects/ref.h"

#include <string>

class KitTextLabel;

class NameEntry {
public:
    // Set by scenes.
    Ref<GameObject> panel;
    Ref<KitTextInput> input;
    Ref<KitTextLabel> message;

    void Ask(const std::string& proposal);
    void Suggest();
    bool Accept(); // into the game's state, and closes. False: the player reads what is wrong with it
};
