// Space with depth, for scenes that need it. Things stand in space as plain objects; pictures show them where
// a camera there would see them, smaller the farther away they are.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"
#include "engine/objects/game_object.h"

Quaternion LookAlong(Vector3 direction); // upright
// Through all points, from the first (0) to the last (1).
Vector3 AlongCurve(const List<Vector3>& points, float t);

// Looks along its object's forward direction.
class SpaceCamera : public Component {
public:
    float fieldOfView = 60; // degrees, from below to above
    float farthest = 60;    // what is so far away has faded

    struct Seen {
        Vector2 place;  // on the screen
        float size = 0; // pixels for a unit there; 0: behind the camera
        float depth = 0;
    };
    Seen See(Vector3 point) const;
    // Through a place of the picture: 0 .. 1 from left to right and from below to above.
    Ray ViewRay(Vector2 place) const;

private:
    float PixelsAtUnit() const;
};

// Stands on a picture.
class SpacePicture : public Component {
public:
    Ref<GameObject> shows;
    Ref<SpaceCamera> camera; // the scene's own when none is set
    float size = 1;          // of the picture, for a unit of space
    bool turns = true;       // a solid thing; else it always faces the player

    void Start() override;
    void LateUpdate() override;
};

// The ground up to the horizon, on a quad that hides nothing in space.
class SpaceGround : public Component {
public:
    void LateUpdate() override;
};
