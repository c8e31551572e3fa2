// Changes the light of a picture: the object's quad covers everything to be lit, and darkens it.
#pragma once

#include "engine/base/maths.h"
#include "engine/objects/component.h"

class SceneLight : public Component {
public:
    float intensity = 1; // 0: night
    Color color;

    void Update() override;
};

// Fades a light to another intensity.
class LightFade : public Component {
public:
    float seconds = 1, delay = 0, targetIntensity = 0;
    bool destroyAtEnd = false;

    void Start() override;
    void Update() override;

private:
    float startIntensity = 1, elapsed = 0;
};
