// Finds and taps visible buttons, and finds cells.
#pragma once

#include "data/state/cell_place.h"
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

inline std::string PlaceOnScreen(GridPoint cell) {
    const Vector2 place = Camera::ForLayer(0)->WorldToScreen(PlaceOfCell(cell, 0));
    return ToText(static_cast<int>(place.x)) + " " + ToText(static_cast<int>(640 - place.y));
}

// Taps a button, then waits until it accepts the next press.
inline void Tap(Play& play, const std::string& name, int frames = 25) {
    play.Do("tap " + PlaceOf(play.Object(name)) + "\nwait " + ToText(frames));
}

// The names of all buttons that can be pressed, sorted. Leaves out covered buttons and those outside the
// screen.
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

// True: a visible label has exactly this text.
inline bool Reads(const std::string& text) {
    return static_cast<bool>(FindComponentWhere([&](Component& component) {
        const auto* label = dynamic_cast<KitTextLabel*>(&component);
        return label && label->gameObject->IsActive() && label->GetText() == text;
    }));
}
