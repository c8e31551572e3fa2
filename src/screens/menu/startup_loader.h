// The first thing that runs: brings back what the player has reached, or begins a new game, and opens the
// menu.
#pragma once

#include "engine/objects/component.h"

class StartupLoader : public Component {
public:
    void Start() override;

private:
    void FindOrBeginGame();
};
