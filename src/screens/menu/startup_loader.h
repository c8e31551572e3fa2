// The first thing that runs: brings back what the player has reached, or begins a new game, and opens the
// menu. A progress that is there but can't be read is waited for.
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

    bool waits = false; // for a progress that can't be read
    double nextTry = 0; // in real seconds
};
