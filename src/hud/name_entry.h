// Asks the player to name the hero before a run, and can suggest a name.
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
    bool Accept(); // stores the name and closes. False: a message says what is wrong with it
};
