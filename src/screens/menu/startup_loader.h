// Runs first: loads the player's progress or begins a new game, and opens the menu. If there is a progress
// that can't be read, it waits and tries again.
#pragma once

#include "engine/objects/component.h"

#include <string>

class StartupLoader : public Component {
public:
    void Start() override;
    void Update() override;
    void OnGui() override;

private:
    bool FindOrBeginGame(); // false: the progress can't be read now

    bool waits = false; // until the progress can be read
    double nextTry = 0; // in real seconds
};
