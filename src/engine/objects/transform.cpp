/*
 * Keeps the place of an object relative to its parent and works out the world values when they are
 * read. The local setters store a value and call Changed, which marks this transform and those
 * below it as stale; readers call Refresh, which updates the parents first. The world setters
 * convert to local values, and SetParent uses them to keep the object in place.
 */
#include "engine/objects/transform.h"

#include "engine/objects/game_object.h"

#include <algorithm>

void Transform::Refresh() const {
    if (!stale) return;
    if (parent) {
        parent->Refresh();
        // With a parent at x 10, scaled by 2 and not turned, local x 1 gives 10 + 2 * 1 = 12.
        worldPosition =
            parent->worldPosition + parent->worldRotation * Scaled(parent->worldScale, localPosition);
        worldRotation = parent->worldRotation * localRotation;
        worldScale = Scaled(parent->worldScale, localScale);
    } else {
        worldPosition = localPosition;
        worldRotation = localRotation;
        worldScale = localScale;
    }
    stale = false;
}

void Transform::Changed() {
    // If nobody has read the place since the last change, this object and its children already know of it.
    if (stale) return;
    // Set before OnMoved, so that a component that reads its place there gets the new one. Several
    // changes without a read between them cause only one OnMoved.
    stale = true;
    if (gameObject->hearsMoves) {
        for (const auto& component : gameObject->components) component->OnMoved();
    }
    for (Transform* child : children) child->Changed();
}

Vector3 Transform::Position() const {
    Refresh();
    return worldPosition;
}

void Transform::SetPosition(Vector3 position) {
    SetLocalPosition(parent ? parent->ToLocal(position) : position);
}

Quaternion Transform::Rotation() const {
    Refresh();
    return worldRotation;
}

void Transform::SetRotation(Quaternion rotation) {
    SetLocalRotation(parent ? parent->Rotation().Inverse() * rotation : rotation);
}

Vector3 Transform::Scale() const {
    Refresh();
    return worldScale;
}

Vector3 Transform::ToWorld(Vector3 local) const {
    Refresh();
    return worldPosition + worldRotation * Scaled(worldScale, local);
}

// Undoes ToWorld in reverse order: move, turn, divide. World x 12 below a parent at 10 with scale
// 2 gives 1. An axis scaled to 0 gives 0.
Vector3 Transform::ToLocal(Vector3 world) const {
    Refresh();
    Vector3 turned = worldRotation.Inverse() * (world - worldPosition);
    auto divided = [](float value, float by) { return by != 0 ? value / by : 0.0f; };
    return {divided(turned.x, worldScale.x), divided(turned.y, worldScale.y),
            divided(turned.z, worldScale.z)};
}

void Transform::SetLocalPosition(Vector3 position) {
    localPosition = position;
    Changed();
}

void Transform::SetLocalRotation(Quaternion rotation) {
    localRotation = rotation;
    Changed();
}

void Transform::SetLocalScale(Vector3 scale) {
    localScale = scale;
    Changed();
}

void Transform::Detach() {
    if (!parent) return;
    std::erase(parent->children, this);
    parent = nullptr;
}

// Objects without a layer take that of their parent.
static void TakeLayer(GameObject& object, int layer) {
    // An object with its own layer ends the descent, so its children are not visited either.
    if (object.Layer() != 0) return;
    object.SetLayer(layer);
    for (int i = 0; i < object.transform.ChildCount(); ++i)
        TakeLayer(*object.transform.Child(i)->gameObject, layer);
}

void Transform::SetParent(Ref<Transform> newParent) {
    Transform* target = newParent.Try();
    if (target == parent) return;
    // A loop of parents would make Refresh and Changed call themselves without end. The test comes
    // before anything is modified.
    for (Transform* above = target; above; above = above->parent) {
        if (above == this) throw Failure("'" + gameObject->Name() + "' cannot hang below itself");
    }
    // Read before Detach, while they still follow from the old parent. This also clears stale,
    // without which Changed would return early below and not reach the children.
    Vector3 position = Position(), scale = Scale();
    Quaternion rotation = Rotation();
    Detach();
    if (target) {
        parent = target;
        target->children.push_back(this);
        TakeLayer(*gameObject, target->gameObject->Layer());
        Vector3 outer = target->Scale();
        // Unlike in ToLocal, a 0 keeps the value itself, so the object's size is not lost. World
        // scale 3 below a parent of scale 2 becomes 1.5.
        auto divided = [](float value, float by) { return by != 0 ? value / by : value; };
        localScale = {divided(scale.x, outer.x), divided(scale.y, outer.y), divided(scale.z, outer.z)};
    } else {
        localScale = scale;
    }
    // These convert by the new parent, and their Changed also announces the scale, which was
    // stored directly.
    SetRotation(rotation);
    SetPosition(position);
    gameObject->RefreshActive();
}

void Transform::SetParent(Ref<GameObject> newParent) {
    // A null Ref must be tested first, as reaching for its transform would throw.
    SetParent(newParent ? Ref<Transform>(&newParent->transform) : Ref<Transform>());
}

Ref<Transform> Transform::Child(int index) const {
    if (index < 0 || index >= ChildCount()) throw OutOfRange(index, ChildCount());
    return children[static_cast<std::size_t>(index)];
}

Ref<GameObject> Transform::FindChild(const std::string& name) const {
    for (Transform* child : children) {
        if (child->gameObject->Name() == name) return child->gameObject;
    }
    return nullptr;
}

std::string Transform::Description() const {
    return gameObject->Name();
}
