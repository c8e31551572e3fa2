// A panel that plays one timeline. It can pause, reverse and change the speed. The classes below bring their
// own timelines.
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

    std::unique_ptr<Timeline> current; // null: the panel is empty
    bool isSingle = true;              // a single move, so its curve can be chosen
};
