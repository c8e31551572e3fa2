// Remove popups and effects automatically.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/component.h"
#include "engine/objects/ref.h"

class GameObject;

// Removes its object after some seconds.
class SelfDestroy : public Component {
public:
    float seconds = 1;
    void Start() override;
    void DestroySoon(); // in this frame
};

// Removes its object at the next press of the pointer, or after some seconds.
class TapDismissPopup : public Component {
public:
    float seconds = 3;
    List<Ref<GameObject>> links; // destroyed together with it
    void Start() override;
    void Update() override;
    void Dismiss();
};
