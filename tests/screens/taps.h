// Finding and tapping what the player sees.
#pragma once

#include "engine/base/text.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/label.h"
#include "engine/motion/physics.h"
#include "play.h"
#include "ui/kit_button.h"

#include <algorithm>
#include <gtest/gtest.h>

inline std::string PlaceOf(const Ref<GameObject>& object, Vector3 beside = {}) {
    Vector2 place = Camera::For(object)->WorldToScreen(object->transform.Position() + beside);
    return ToText(static_cast<int>(place.x)) + " " + ToText(static_cast<int>(640 - place.y));
}

// Then waits until the button takes the next press.
inline void Tap(Play& play, const std::string& name, int frames = 25) {
    play.Do("tap " + PlaceOf(play.Object(name)) + "\nwait " + ToText(frames));
}

// By name, in order; those that lie under something or off the screen can't be pressed.
inline List<std::string> ButtonsInSight() {
    List<std::string> names;
    FindComponentWhere([&](Component& component) {
        auto* button = dynamic_cast<KitButton*>(&component);
        if (!button || !button->IsEnabled() || !button->gameObject->IsActive()) return false;
        const Vector2 place =
            Camera::For(button->gameObject)->WorldToScreen(button->gameObject->transform.Position());
        const Physics::Hit hit = Physics::Under(place);
        if (hit && hit.collider->gameObject == button->gameObject) names.Add(button->gameObject->Name());
        return false;
    });
    std::sort(names.begin(), names.end());
    return names;
}

// Does this text stand anywhere on the screen?
inline bool Reads(const std::string& text) {
    return static_cast<bool>(FindComponentWhere([&](Component& component) {
        const auto* label = dynamic_cast<KitTextLabel*>(&component);
        return label && label->gameObject->IsActive() && label->GetText() == text;
    }));
}
