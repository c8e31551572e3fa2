// A space with depth, for scenes that need it. Plain objects have places in that space. Pictures show them as
// a camera there would see them, smaller in the distance.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"
#include "engine/objects/game_object.h"

Quaternion LookAlong(Vector3 direction); // upright
// A smooth curve through all points, from the first (0) to the last (1).
Vector3 AlongCurve(const List<Vector3>& points, float t);

// The camera looks in the forward direction of its object.
class SpaceCamera : public Component {
public:
    float fieldOfView = 60; // degrees, vertical
    float farthest = 60;    // objects at this distance have faded completely

    struct Seen {
        Vector2 place;  // on the screen
        float size = 0; // pixels for a unit there; 0: behind the camera
        float depth = 0;
    };
    Seen See(Vector3 point) const;
    // The direction through a place of the picture, 0 to 1 from left to right and from bottom to top.
    Ray ViewRay(Vector2 place) const;

private:
    float PixelsAtUnit() const;
};

// Shows an object of that space as a picture.
class SpacePicture : public Component {
public:
    Ref<GameObject> shows;
    Ref<SpaceCamera> camera; // null: the scene's own camera
    float size = 1;          // of the picture, for each unit of space
    bool turns = true;       // false: always faces the player

    void Start() override;
    void LateUpdate() override;
};

// The ground up to the horizon. Drawn behind all objects of that space.
class SpaceGround : public Component {
public:
    void LateUpdate() override;
};
