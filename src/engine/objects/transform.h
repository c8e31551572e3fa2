// Position, rotation and scale of an object, relative to its parent if it has one.
#pragma once

#include "engine/base/maths.h"
#include "engine/objects/ref.h"

#include <string>
#include <vector>

class GameObject;

class Transform : public Object {
public:
    explicit Transform(GameObject* gameObject) : gameObject(gameObject) {}
    GameObject* const gameObject;

    // Place and rotation in the world, not relative to the parent.
    Vector3 Position() const;
    void SetPosition(Vector3 position);
    Quaternion Rotation() const;
    void SetRotation(Quaternion rotation);
    Vector3 Scale() const; // exact as long as no turned parent is scaled unevenly
    Vector3 Right() const { return Rotation() * Vector3{1, 0, 0}; }
    Vector3 Up() const { return Rotation() * Vector3{0, 1, 0}; }
    Vector3 Forward() const { return Rotation() * Vector3{0, 0, 1}; }
    Vector3 ToWorld(Vector3 local) const;
    Vector3 ToLocal(Vector3 world) const;

    // Relative to the parent.
    Vector3 LocalPosition() const { return localPosition; }
    void SetLocalPosition(Vector3 position);
    Quaternion LocalRotation() const { return localRotation; }
    void SetLocalRotation(Quaternion rotation);
    Vector3 LocalScale() const { return localScale; }
    void SetLocalScale(Vector3 scale);
    // Turns about its own axes, in degrees.
    void Rotate(Vector3 angles) { SetLocalRotation(localRotation * Quaternion::Euler(angles)); }

    Ref<Transform> Parent() const { return parent; }
    // Place, rotation and size in the world stay the same. Null: no parent.
    void SetParent(Ref<Transform> parent);
    void SetParent(Ref<GameObject> parent);

    int ChildCount() const { return static_cast<int>(children.size()); }
    Ref<Transform> Child(int index) const;
    Ref<GameObject>
    FindChild(const std::string& name) const; // a direct child, also a hidden one; null: there is none

    std::string Description() const override;

private:
    friend class GameObject;
    friend class World;
    void Refresh() const; // brings the cached world values up to date
    void Changed();       // tells the object and its children that it has moved
    void Detach();

    Transform* parent = nullptr;
    std::vector<Transform*> children;
    Vector3 localPosition, localScale = {1, 1, 1};
    Quaternion localRotation;
    mutable Vector3 worldPosition, worldScale = {1, 1, 1};
    mutable Quaternion worldRotation;
    mutable bool stale = true;
};
