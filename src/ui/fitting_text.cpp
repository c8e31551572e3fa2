#include "ui/fitting_text.h"

#include "ui/scene_parts.h"

void WriteWithin(float width, const Ref<KitTextLabel>& label, const std::string& text) {
    if (!label) return;
    Write(label, text);
    const float length = KitTextLabel::Measure(text, label->size, 0, label->bold).x;
    const float scale = length > width ? width / length : 1;
    label->gameObject->transform.SetLocalScale({scale, scale, 1});
}

void WriteInside(Vector2 room, const Ref<KitTextLabel>& label, const std::string& text) {
    constexpr float smallest = 0.3f, step = 0.05f;
    float scale = 1;
    const auto height = [&] {
        return scale * KitTextLabel::Measure(text, label->size, room.x / scale, label->bold).y;
    };
    while (scale > smallest && height() > room.y) scale -= step;
    label->SetWrap(room.x / scale);
    label->gameObject->transform.SetLocalScale({scale, scale, 1});
    Write(label, text);
}

void WriteCut(float width, const Ref<KitTextLabel>& label, const std::string& text) {
    std::string shown = text;
    std::size_t end = text.size();
    while (end > 0 && KitTextLabel::Measure(shown, label->size, 0, label->bold).x > width) {
        do --end;
        while (end > 0 && (text[end] & 0xC0) == 0x80); // a letter may take several bytes
        shown = text.substr(0, end) + "...";
    }
    Write(label, shown);
}
