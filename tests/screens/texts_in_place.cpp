#include "texts_in_place.h"

#include "engine/drawing/camera.h"
#include "engine/drawing/clip_area.h"
#include "engine/drawing/label.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/objects/scene.h"

namespace {

struct SeenText {
    const KitTextLabel* label;
    std::string name;
    Rect box; // on the screen
};

Rect OnScreen(const Drawn& drawn) {
    GameObject& object = *drawn.gameObject;
    const Ref<Camera> camera = Camera::For(drawn.gameObject);
    const Rect box = drawn.LocalBox();
    const Vector2 low = camera->WorldToScreen(object.transform.ToWorld({box.x, box.y, 0}));
    const Vector2 high =
        camera->WorldToScreen(object.transform.ToWorld({box.x + box.width, box.y + box.height, 0}));
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

// How far the inner box sticks out of the outer one.
float Overhang(const Rect& inner, const Rect& outer) {
    return std::max({outer.x - inner.x, outer.y - inner.y, inner.x + inner.width - outer.x - outer.width,
                     inner.y + inner.height - outer.y - outer.height});
}

// The panel or button that it belongs to: the nearest one above it in the tree, or beside such a one.
const StretchedSprite* GroundOf(const KitTextLabel& label) {
    const Rect text = OnScreen(label);
    for (Ref<Transform> up = label.gameObject->transform.Parent(); up; up = up->Parent()) {
        const StretchedSprite* best = nullptr;
        for (const Ref<StretchedSprite>& ground :
             up->gameObject->GetComponentsInChildren<StretchedSprite>()) {
            const Rect box = OnScreen(*ground);
            if (!box.Contains(text.x + text.width / 2, text.y + text.height / 2)) continue;
            if (!best || box.width * box.height < OnScreen(*best).width * OnScreen(*best).height)
                best = &*ground;
        }
        if (best) return best;
    }
    return nullptr;
}

// Whether a panel lies over the text there.
bool IsCovered(const KitTextLabel& label, Vector2 place) {
    const Ref<Camera> camera = Camera::For(label.gameObject);
    return FindComponentWhere([&](Component& component) {
               auto* panel = dynamic_cast<StretchedSprite*>(&component);
               if (!panel || !panel->IsEnabled() || !panel->gameObject->IsActive() || panel->color.a < 0.9f)
                   return false;
               const Ref<Camera> other = Camera::For(panel->gameObject);
               const bool inFront = other == camera ? panel->gameObject->transform.Position().z <
                                                          label.gameObject->transform.Position().z
                                                    : other->order > camera->order;
               return inFront && OnScreen(*panel).Contains(place.x, place.y);
           }) != nullptr;
}

bool LieOnOneAnother(const SeenText& a, const SeenText& b) {
    const float left = std::max(a.box.x, b.box.x), low = std::max(a.box.y, b.box.y);
    const float width = std::min(a.box.x + a.box.width, b.box.x + b.box.width) - left;
    const float height = std::min(a.box.y + a.box.height, b.box.y + b.box.height) - low;
    if (width < 3 || height < 0.3f * std::min(a.box.height, b.box.height)) return false;
    const Vector2 middle = {left + width / 2, low + height / 2};
    return !IsCovered(*a.label, middle) && !IsCovered(*b.label, middle);
}

} // namespace

List<std::string> TextsOutOfPlace() {
    List<std::string> faults;
    List<SeenText> seen;
    FindComponentWhere([&](Component& component) {
        auto* label = dynamic_cast<KitTextLabel*>(&component);
        if (!label || !label->IsEnabled() || !label->gameObject->IsActive()) return false;
        if (label->GetText().empty() || label->GetColor().a * label->Fade() < 0.1f) return false;
        if (ClipArea::For(*label->gameObject)) return false;
        const Rect box = OnScreen(*label);
        const Rect window = {0, 0, 960, 640};
        const Vector2 middle = {box.x + box.width / 2, box.y + box.height / 2};
        if (!window.Contains(middle.x, middle.y) || IsCovered(*label, middle)) return false;
        const std::string name = "\"" + label->GetText() + "\" (" + label->gameObject->Name() + ")";
        if (Overhang(box, window) > 1) faults.Add(name + " is cut off at the window's edge");
        if (const StretchedSprite* ground = GroundOf(*label); ground && Overhang(box, OnScreen(*ground)) > 1)
            faults.Add(name + " hangs over " + ground->gameObject->Name());
        const SeenText text = {label, name, box};
        for (const SeenText& other : seen)
            if (LieOnOneAnother(text, other)) faults.Add(name + " lies on " + other.name);
        seen.Add(text);
        return false;
    });
    return faults;
}
