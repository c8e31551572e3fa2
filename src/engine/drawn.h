// The base of everything that is seen: sprites, labels, quads and dice. It keeps its place in the index of
// what is where, so that a frame costs what is in view and not what exists.
#pragma once

#include "engine/component.h"
#include "engine/maths.h"

class Painter;

class Drawn : public Component {
public:
    Drawn();
    ~Drawn() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnMoved() override { Refresh(); }

    // The box that it fills around its object's origin, before the object's own scale and rotation. Colliders
    // take their size from it.
    virtual Rect LocalBox() const = 0;

    // Multiplies the alpha of what is shown; for effects, which leave the colour to the game.
    void SetFade(float value) { fade = value; }
    float Fade() const { return fade; }

protected:
    friend class DrawnIndex;
    virtual void Draw(Painter& painter) = 0;
    // Call it when the picture or its size has changed.
    void Refresh();

private:
    struct Place { // in the index
        int cell = -1, slot = -1;
    };
    Place place;
    float fade = 1;
    int waiting = -1;         // its number among those that changed since the last frame
    const unsigned long born; // of equal depth the newer one is in front
};

// What lies below its object shows only inside this rectangle: lists that scroll.
class ClipArea : public Component {
public:
    Rect area; // around the object's origin, in its own measure

    void OnEnable() override;
    void OnDisable() override;
};
