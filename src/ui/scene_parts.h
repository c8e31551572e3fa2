// Change parts of a scene. They do nothing if the scene doesn't have that part.
#pragma once

#include "engine/drawing/label.h"
#include "engine/objects/game_object.h"

#include <string>

inline void Write(const Ref<KitTextLabel>& label, const std::string& text) {
    if (!label) return;
    label->SetText(text);
    label->Commit();
}

inline void Show(const Ref<GameObject>& object, bool shown) {
    if (object) object->SetActive(shown);
}
