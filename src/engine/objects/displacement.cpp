#include "engine/objects/displacement.h"

#include <unordered_map>

struct Displacement::Pose {
    explicit Pose(Transform& transform);
    ~Pose();
    void Show();
    static std::unordered_map<const Transform*, std::weak_ptr<Pose>>& All();

    Ref<Transform> transform;
    const Transform* const key;
    struct Values {
        Vector3 position, scale;
        Quaternion rotation;
    };
    Values rest, shown;
    std::vector<const Share*> shares;
};

std::unordered_map<const Transform*, std::weak_ptr<Displacement::Pose>>& Displacement::Pose::All() {
    static std::unordered_map<const Transform*, std::weak_ptr<Pose>> all;
    return all;
}

Displacement::Pose::Pose(Transform& transform) : transform(&transform), key(&transform) {
    rest = shown = {transform.LocalPosition(), transform.LocalScale(), transform.LocalRotation()};
}

Displacement::Pose::~Pose() {
    auto found = All().find(key);
    if (found != All().end() && found->second.expired()) All().erase(found);
}

void Displacement::Pose::Show() {
    Transform* target = transform.Try();
    if (!target) return;
    // Other code has moved the object if it is not as it was last shown. Then its new place counts.
    if (target->LocalPosition() != shown.position) rest.position = target->LocalPosition();
    if (target->LocalScale() != shown.scale) rest.scale = target->LocalScale();
    if (target->LocalRotation() != shown.rotation) rest.rotation = target->LocalRotation();

    Values wanted = rest;
    for (const Share* share : shares) {
        wanted.position += share->position;
        wanted.scale = Scaled(wanted.scale, share->factor) + share->size;
        if (share->turn != Quaternion()) wanted.rotation = wanted.rotation * share->turn;
    }
    if (wanted.position != target->LocalPosition()) target->SetLocalPosition(wanted.position);
    if (wanted.scale != target->LocalScale()) target->SetLocalScale(wanted.scale);
    if (wanted.rotation != target->LocalRotation()) target->SetLocalRotation(wanted.rotation);
    shown = {target->LocalPosition(), target->LocalScale(), target->LocalRotation()};
}

Displacement::Displacement(Transform& transform) {
    // An old entry can belong to a destroyed transform with the same address.
    std::weak_ptr<Pose>& entry = Pose::All()[&transform];
    pose = entry.lock();
    if (!pose || !pose->transform) entry = pose = std::make_shared<Pose>(transform);
    pose->shares.push_back(&share);
}

Displacement::~Displacement() {
    std::erase(pose->shares, &share);
    pose->Show();
}

void Displacement::Set(const Share& newShare) {
    share = newShare;
    pose->Show();
}
