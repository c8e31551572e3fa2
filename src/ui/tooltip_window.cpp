#include "ui/tooltip_window.h"

#include "engine/controls/gui.h"
#include "engine/drawing/label.h"
#include "engine/drawing/screen.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"
#include "ui/key_cursor.h"
#include "ui/kit_button.h"

#include <algorithm>
#include <cmath>

RECORD(TooltipLine)
    .field("text", &TooltipLine::text)
    .field("value", &TooltipLine::value)
    .field("color", &TooltipLine::color);

COMPONENT(TooltipWindow)
    .field("lines", &TooltipWindow::lines)
    .field("followCursor", &TooltipWindow::followCursor)
    .field("offset", &TooltipWindow::offset)
    .field("width", &TooltipWindow::width)
    .field("lineHeight", &TooltipWindow::lineHeight)
    .field("spacing", &TooltipWindow::spacing)
    .module("PointerTarget", &TooltipWindow::pointer);

namespace {

constexpr float margin = 14; // left and right of the lines

} // namespace

void TooltipWindow::Start() {
    pointer.Prepare(gameObject);
}

void TooltipWindow::Update() {
    const Ref<KitButton> reached = KeyCursor::Button();
    pointed = reached ? reached->gameObject == gameObject : Input::HasPointer() && pointer.IsInSight();
}

Rect TooltipWindow::Place() const {
    const Vector2 screen = {static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())};
    const Vector2 pointed = {Input::PointerPosition().x, screen.y - Input::PointerPosition().y};
    Rect place = {pointed.x + offset.x, pointed.y + offset.y, Width(),
                  static_cast<float>(lines.size()) * (lineHeight + spacing) + 2 * spacing};
    float above = pointed.y - offset.y; // its lower edge if there is no room below
    if (!followCursor || KeyCursor::Button()) {
        const BoxCollider::Box box = gameObject->GetComponent<BoxCollider>()->CurrentBox();
        const auto edge = [&](float up) {
            return pointer.camera->WorldToScreen(
                gameObject->transform.ToWorld(box.center + Vector3{0, up * box.size.y / 2, 0}));
        };
        place.x = edge(-1).x - place.width / 2;
        place.y = screen.y - edge(-1).y + offset.y;
        above = screen.y - edge(1).y - offset.y;
    }
    if (place.y + place.height > screen.y) place.y = above - place.height;
    place.x = std::clamp(place.x, 0.0f, std::max(screen.x - place.width, 0.0f));
    place.y = std::clamp(place.y, 0.0f, std::max(screen.y - place.height, 0.0f));
    // Near the edge of the screen the window could cover the pointer: then it goes above the pointer.
    if (place.Contains(pointed.x, pointed.y)) place.y = std::max(pointed.y - place.height - spacing, 0.0f);
    return place;
}

float TooltipWindow::Width() const {
    if (width > 0) return width;
    const auto length = [this](const std::string& text) {
        const Vector2 size = KitTextLabel::Measure(text, lineHeight);
        return size.y > 0 ? size.x / size.y * lineHeight : 0;
    };
    float longest = 0;
    for (const TooltipLine& line : lines) {
        const float value = line.value.empty() ? 0 : 3 * spacing + length(line.value);
        longest = std::max(longest, length(line.text) + value);
    }
    return std::ceil(longest) + 2 * margin;
}

void TooltipWindow::OnGui() {
    if (!IsVisible()) return;
    const Rect window = Place();
    Gui::Tooltip frame(window);
    float y = 1.5f * spacing;
    for (const TooltipLine& line : lines) {
        const Rect place = {margin, y, window.width - 2 * margin, lineHeight};
        Gui::Label(place, line.text, {.color = line.color, .size = lineHeight});
        if (!line.value.empty()) {
            Gui::Label(place, line.value,
                       {.color = line.color, .size = lineHeight, .align = Gui::Align::Right});
        }
        y += lineHeight + spacing;
    }
}
