// Changing parts of a scene: a scene may leave out those that it does not need.
#pragma once

#include "engine/game_object.h"
#include "engine/label.h"

#include <string>

inline void Write(const Ref<KitTextLabel>& label, const std::string& text) {
    if (!label) return;
    label->SetText(text);
    label->Commit();
}

inline void Show(const Ref<GameObject>& object, bool shown) {
    if (object) object->SetActive(shown);
}
