// Writing on labels. A scene may leave out those that it does not need.
#pragma once

#include "engine/label.h"

#include <string>

inline void Write(const Ref<KitTextLabel>& label, const std::string& text) {
    if (!label) return;
    label->SetText(text);
    label->Commit();
}
