// Moves to play with: a panel that lets one timeline run, pause, turn round and change its pace, and those
// that bring their own timeline to it.
#pragma once

#include "engine/objects/component.h"
#include "scene/demos/timeline.h"

#include <memory>

class TweenControlPanel : public Component {
public:
    void Update() override;
    void OnGui() override;

protected:
    void DrawEaseButtons();

    std::unique_ptr<Timeline> current; // nothing: an empty panel
    bool isSingle = true;              // not made of several moves, so that its curve can be chosen
};
