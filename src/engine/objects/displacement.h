// Moves an object for a moment and then puts it back exactly: punches, shakes, clips. Several can act on the
// same object; their changes are added to the pose that it has without them. Other code that moves the object
// changes that pose.
#pragma once

#include "engine/objects/game_object.h"

#include <memory>

class Displacement {
public:
    struct Share {
        Vector3 position = {};      // added locally
        Vector3 size = {};          // added to the scale
        Vector3 factor = {1, 1, 1}; // the scale times this
        Quaternion turn = {};       // about its own axes
    };

    explicit Displacement(Transform& transform);
    ~Displacement(); // removes its part
    Displacement(const Displacement&) = delete;
    Displacement& operator=(const Displacement&) = delete;

    void Set(const Share& newShare);

private:
    struct Pose;
    std::shared_ptr<Pose> pose;
    Share share;
};
