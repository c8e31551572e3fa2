// Controls of forms, made of those that dialogs have.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"

#include <string>

// A text that counts only when the player has done with it: with Return, or by going elsewhere. Escape takes
// back what he typed.
class FocusGui {
public:
    static constexpr int AnyLength = 1000;
    explicit FocusGui(const std::string& text = "") : value(text), committed(text) {}

    const std::string& Value() const { return value; }
    void SetValue(const std::string& text) { value = committed = text; }
    // True in the frame in which a changed text begins to count.
    bool Field(Rect place, int maximumLength = AnyLength, bool severalLines = false);

private:
    std::string value, committed;
    bool editing = false;
};

namespace FocusGuiBehaviour {

void LeaveField(); // nothing has the keyboard then

// A slider that falls to off (0) or on (1) when it is let go. It measures 121 x 41 times the scale.
void Switch(Vector2 place, float& value, float scale = 1);
void LabelledSwitch(Rect place, float& value, const std::string& text, float scale = 1);
void LabelledSlider(Rect place, float labelWidth, float& value, float from, float to,
                    const std::string& text);
// With a button that empties it.
void TextEntry(Rect place, std::string& text, int maximumLength = 255, bool password = false);
// A row of dots around a place, one for each page; a page whose flag is -1 is out of reach.
void PageDots(Vector2 middle, const List<int>& flags, int current, float scale = 1);

} // namespace FocusGuiBehaviour
