// Controls of forms, made from the controls of dialogs.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"

#include <string>

// A text that counts only when the player has finished it, by Return or by choosing another control. Escape
// restores the old text.
class FocusGui {
public:
    static constexpr int AnyLength = 1000;
    explicit FocusGui(const std::string& text = "") : value(text), committed(text) {}

    const std::string& Value() const { return value; }
    void SetValue(const std::string& text) { value = committed = text; }
    // True in the frame in which a changed text starts to count.
    bool Field(Rect place, int maximumLength = AnyLength, bool severalLines = false);

private:
    std::string value, committed;
    bool editing = false;
};

namespace FocusGuiBehaviour {

void LeaveField(); // takes the keyboard away from all fields

// A slider that moves to off (0) or on (1) when it is released. Its size is 121 x 41, multiplied by the
// scale.
void Switch(Vector2 place, float& value, float scale = 1);
void LabelledSwitch(Rect place, float& value, const std::string& text, float scale = 1);
void LabelledSlider(Rect place, float labelWidth, float& value, float from, float to,
                    const std::string& text);
// Has a button that deletes the text.
void TextEntry(Rect place, std::string& text, int maximumLength = 255, bool password = false);
// A row of dots, one for each page. A page with the flag -1 can't be reached.
void PageDots(Vector2 middle, const List<int>& flags, int current, float scale = 1);

} // namespace FocusGuiBehaviour
