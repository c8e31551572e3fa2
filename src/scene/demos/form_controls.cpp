#include "scene/demos/form_controls.h"

#include "engine/controls/gui.h"
#include "engine/drawing/texture.h"
#include "engine/input/input.h"

#include <utility>

bool FocusGui::Field(Rect place, int maximumLength, bool severalLines) {
    if (severalLines)
        Gui::TextArea(place, value, maximumLength, "\n");
    else
        Gui::TextField(place, value, maximumLength);

    if (!Gui::FieldHasKeyboard()) {
        if (!std::exchange(editing, false) || value == committed) return false;
        committed = value;
        return true;
    }
    editing = true;
    if (Gui::EscapePressed()) value = committed;
    if (Gui::EscapePressed() || Gui::EnterPressed()) FocusGuiBehaviour::LeaveField();
    return false;
}

namespace FocusGuiBehaviour {

void LeaveField() {
    static const char nobody = 0;
    Input::TakeKeyboard(&nobody);
    Input::LeaveKeyboard(&nobody);
}

constexpr Vector2 SwitchSize = {121, 41};

void Switch(Vector2 place, float& value, float scale) {
    Gui::Slider({place.x, place.y, SwitchSize.x * scale, SwitchSize.y * scale}, value, 0, 1);
    if (Input::MouseReleased()) value = value > 0.5f ? 1 : 0;
}

void LabelledSwitch(Rect place, float& value, const std::string& text, float scale) {
    const float width = SwitchSize.x * scale;
    Gui::Label({place.x, place.y, place.width - width + 3 * scale, place.height}, text);
    Switch({place.x + place.width - width, place.y}, value, scale);
}

void LabelledSlider(Rect place, float labelWidth, float& value, float from, float to,
                    const std::string& text) {
    Gui::Label({place.x, place.y, labelWidth + 3, place.height}, text);
    Gui::Slider({place.x + labelWidth, place.y, place.width - labelWidth, place.height}, value, from, to);
}

void TextEntry(Rect place, std::string& text, int maximumLength, bool password) {
    const Rect clear = {place.x + place.width - 29, place.y + 12, 19, 19};
    // Of two controls at the same place the first one receives the press, and the last one is visible.
    if (Gui::Button(clear, "")) {
        text.clear();
        Gui::FocusNext();
    }
    if (password)
        Gui::PasswordField(place, text, maximumLength);
    else
        Gui::TextField(place, text, maximumLength);
    Gui::Picture(clear, Resources::Load<Texture2D>("log/close"));
}

void PageDots(Vector2 middle, const List<int>& flags, int current, float scale) {
    constexpr Color On = {1, 0.8f, 0.3f, 1}, Off = {1, 1, 1, 0.6f}, OutOfReach = {1, 1, 1, 0.2f};
    const float size = 13 * scale, left = middle.x - size * static_cast<float>(flags.Count()) / 2;
    for (int i = 0; i < flags.Count(); ++i) {
        const Rect place = {left + size * static_cast<float>(i), middle.y - size / 2, size, size};
        Gui::Picture(place, Resources::Load<Texture2D>("textures/dot"),
                     i == current     ? On
                     : flags[i] == -1 ? OutOfReach
                                      : Off);
    }
}

} // namespace FocusGuiBehaviour
