// A figure that steps on a pad appears above the pad to which it leads.
#include "engine/input/collider.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"

#include <cmath>

class TeleportPad : public Component {
public:
    Ref<BoxCollider> traveller;
    int targetId = -1; // below 0: leads nowhere
    int padId = -1;

    void Update() override {
        const bool wasOn = std::exchange(isOn, Touches(*gameObject->GetComponent<BoxCollider>(), *traveller));
        if (targetId < 0 || wasOn || !isOn) return;
        for (const Ref<GameObject>& object : FindObjectsWithTag("TeleportPad")) {
            const Ref<TeleportPad> pad = object->GetComponent<TeleportPad>();
            if (!pad || pad->padId != targetId) continue;
            traveller->gameObject->transform.SetPosition(object->transform.Position() + Vector3{0, 2, 0});
        }
    }

private:
    static bool Touches(const BoxCollider& a, const BoxCollider& b) {
        const Transform &first = a.gameObject->transform, &second = b.gameObject->transform;
        const BoxCollider::Box boxA = a.CurrentBox(), boxB = b.CurrentBox();
        const Vector3 away = first.ToWorld(boxA.center) - second.ToWorld(boxB.center);
        const Vector3 room = (Scaled(boxA.size, first.Scale()) + Scaled(boxB.size, second.Scale())) / 2;
        return std::abs(away.x) < room.x && std::abs(away.y) < room.y && std::abs(away.z) < room.z;
    }
    bool isOn = false;
};

COMPONENT(TeleportPad)
    .field("traveller", &TeleportPad::traveller)
    .field("targetId", &TeleportPad::targetId)
    .field("padId", &TeleportPad::padId);
