#include "ui/fitting_text.h"

#include "ui/scene_parts.h"

void WriteWithin(float width, const Ref<KitTextLabel>& label, const std::string& text) {
    if (!label) return;
    Write(label, text);
    const float length = KitTextLabel::Measure(text, label->size, 0, label->bold).x;
    const float scale = length > width ? width / length : 1;
    label->gameObject->transform.SetLocalScale({scale, scale, 1});
}
