// Switch, slider, scrolling list and text field as scene objects. Each makes its own pictures below its
// object and works with mouse, finger and keyboard. Setting a value from code calls the same handler as the
// player does; the handler may take the new value or nothing.
#pragma once

#include "engine/component.h"
#include "engine/field_value.h"
#include "engine/maths.h"

#include <string>

// A switch: on or off.
class KitUiItem : public Component {
public:
    SceneCall changed;

    bool IsOn() const { return on; }
    void SetOn(bool value);

    bool on = false; // scenes set it; code calls SetOn
};

// A value from 0 to 1 on a bar. As the scrollbar of an area it follows that area, and the area follows it.
class KitSlider : public Component {
public:
    SceneCall changed;
    float length = 200;     // game pixels from end to end
    bool upright = false;   // 0 is the upper end
    Ref<Component> scrolls; // a KitScrollableArea

    float Value() const { return value; }
    void SetValue(float newValue); // held within 0 .. 1

    float value = 0; // scenes set it; code calls SetValue
};

// Shows a part of a long list. What moves are the children of its object's child "Content"; they lie below
// each other (or from left to right), the first at the upper left corner of the area. What is outside is cut.
class KitScrollableArea : public Component {
public:
    SceneCall changed;
    Vector2 size = {300, 300}; // the visible part; the object stands at its upper left corner
    bool sideways = false;

    // 0 shows the beginning, 1 the end.
    float Value() const { return value; }
    void SetValue(float newValue);
    float ContentLength() const { return contentLength; }
    // What is shown stays in its place, so the value changes with the length.
    void SetContentLength(float newLength);
    Ref<GameObject> Content() const;

    float value = 0, contentLength = 300; // scenes set them; code calls the functions
};

// A line that the player types into.
class KitTextInput : public Component {
public:
    SceneCall changed, entered; // every change; Return
    float width = 240;
    int maximumLength = 100; // characters; longer texts are cut, also those set by code
    bool password = false;   // shows dots
    std::string hint;        // shown while it is empty

    const std::string& Text() const { return text; }
    void SetText(const std::string& newText);
    bool HasFocus() const;
    void Focus(); // takes the keyboard from any other field
    void Unfocus();

    std::string text; // scenes set it; code calls SetText
};
