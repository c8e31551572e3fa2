// Base of everything visible: sprites, labels, quads and dice. An index stores their places, so the time for
// a frame depends on what is visible, not on everything that exists.
#pragma once

#include "engine/base/maths.h"
#include "engine/objects/component.h"

#include <cstdint>

class Painter;

class Drawn : public Component {
public:
    Drawn();
    void OnEnable() override;
    void OnDisable() override;
    void OnMoved() override { Refresh(); }

    // The box around the object's origin, before the object's own scale and rotation. Colliders take their
    // size from it.
    virtual Rect LocalBox() const = 0;
    // How far a solid object can reach beyond that box when it is turned.
    virtual float Reach() const { return 0; }

    // Multiplies the alpha. For effects, so that they don't change the colour set by the game.
    void SetFade(float value) { fade = value; }
    float Fade() const { return fade; }

protected:
    friend class DrawnIndex;
    virtual void Draw(Painter& painter) const = 0;
    // Call it when the box has changed.
    void Refresh();

    // The object's origin and the ends of its x and y axes on the screen. Up to date while drawing.
    struct Pose {
        Vector2 origin, right, up;
        Vector2 At(float x, float y) const { return origin + right * x + up * y; }
    };
    const Pose& Seen() const { return pose; }

private:
    friend class Painter;
    Pose pose;
    float fade = 1;
    const std::uint32_t born;
    bool shown = false;
    // Set by the index.
    int changedAt = -1, slot = -1;
    void* square = nullptr;
};
