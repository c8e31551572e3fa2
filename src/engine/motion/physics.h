// Thrown dice: cubes that fly, bounce and roll in a closed tray.
//
// Physics runs only while a visible body is not kinematic, and starts from zero each time. So the same start
// and the same impulses give the same throw.
#pragma once

#include "engine/base/maths.h"
#include "engine/objects/component.h"

class Transform;

namespace Physics {
// Units per second squared. Valid in all scenes until it is changed.
void SetGravity(Vector3 gravity);

// The side of a die that the player sees best, 1 to 6 in the order of its texture; and the angles that show a
// side upright.
int SideSeen(const Transform& die);
Vector3 AnglesToShow(int side);
} // namespace Physics

// A cube that physics moves by changing its transform. If other code changes the transform, the body
// continues from there. The die is fair: the first turning push after its release also chooses a random side.
class RigidBody : public Component {
public:
    bool kinematic = false; // physics does not move it, and forgets its old speed
    bool useGravity = true;
    float mass = 1;
    float drag = 0, angularDrag = 0.05f;
    float bounce = 0.4f, friction = 0.5f;
    Vector3 size = {1, 1, 1}; // times the object's scale

    // Change the speed of the body at once. No effect while the body is kinematic.
    void AddImpulse(Vector3 impulse);
    void AddTorqueImpulse(Vector3 impulse);
    // True: it has been still for a moment, or is held.
    bool IsAtRest() const { return kinematic || stillFor > 0.25f; }

    void OnEnable() override;
    void OnDisable() override;

private:
    friend class PhysicsWorld;
    Vector3 pendingImpulse, pendingTorque;
    float stillFor = 0; // seconds
};

// A closed box that is turned and scaled with its object: floor, walls and lid. Bodies can't leave it at any
// speed.
class DiceTray : public Component {
public:
    Vector3 size = {1, 1, 1}; // inner size, times the object's scale
    float bounce = 0.4f, friction = 0.5f;

    void OnEnable() override;
    void OnDisable() override;
};
