#include "ui/tooltip_window.h"

#include "engine/class_table.h"
#include "engine/clock.h"
#include "engine/game_object.h"
#include "engine/gui.h"
#include "engine/label.h"
#include "engine/screen.h"

#include <algorithm>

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
    .field("delay", &TooltipWindow::delay)
    .module("PointerTarget", &TooltipWindow::pointer);

void TooltipWindow::Start() {
    pointer.Prepare(gameObject);
}

void TooltipWindow::Update() {
    if (!pointer.IsInSight() || Input::MouseHeld()) {
        rested = -1;
    } else {
        rested = rested < 0 ? 0 : rested + Time::FrameSeconds();
    }
}

Rect TooltipWindow::Place() const {
    Vector2 pointed = Input::PointerPosition();
    Vector2 anchor = pointed, top = pointed;
    if (!followCursor) {
        BoxCollider::Box box = gameObject->GetComponent<BoxCollider>()->CurrentBox();
        const auto edge = [&](float side) {
            const Vector3 middle = box.center + Vector3{0, side * box.size.y / 2, 0};
            return Vector2(pointer.camera->WorldToScreen(gameObject->transform.ToWorld(middle)));
        };
        anchor = edge(-1);
        top = edge(1);
    }
    float screenWidth = static_cast<float>(Screen::Width()),
          screenHeight = static_cast<float>(Screen::Height());
    Rect place = {anchor.x + offset.x, screenHeight - anchor.y + offset.y, Width(),
                  static_cast<float>(lines.size()) * (lineHeight + spacing) + 2 * spacing};
    place.x = std::clamp(place.x, 0.0f, std::max(screenWidth - place.width, 0.0f));
    // Without room below it stands above, or it would hide what it tells of.
    if (place.y + place.height > screenHeight) place.y = screenHeight - top.y - offset.y - place.height;
    place.y = std::clamp(place.y, 0.0f, std::max(screenHeight - place.height, 0.0f));
    float pointerY = screenHeight - pointed.y;
    if (place.Contains(pointed.x, pointerY)) place.y = std::max(pointerY - place.height - spacing, 0.0f);
    return place;
}

float TooltipWindow::Width() const {
    if (width > 0) return width;
    float longest = 0;
    for (const TooltipLine& line : lines) {
        float length = KitTextLabel::Measure(line.text, TextSize()).x;
        if (!line.value.empty()) length += 3 * spacing + KitTextLabel::Measure(line.value, TextSize()).x;
        longest = std::max(longest, length);
    }
    return longest + 4 * spacing;
}

void TooltipWindow::OnGui() {
    if (!IsVisible()) return;
    Rect window = Place();
    Gui::Tooltip frame(window);
    float y = spacing;
    for (const TooltipLine& line : lines) {
        Rect place = {2 * spacing, y, window.width - 4 * spacing, lineHeight};
        Gui::Label(place, line.text, {.color = line.color, .size = TextSize()});
        if (!line.value.empty()) {
            Gui::Label(place, line.value,
                       {.color = line.color, .size = TextSize(), .align = Gui::Align::Right});
        }
        y += lineHeight + spacing;
    }
}
