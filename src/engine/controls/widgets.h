// Switch, slider, scrolling list and text field as scene objects. Each creates its own pictures as children
// of its object, is centred on the object's position, and works with mouse, finger and keyboard. Tab moves to
// the next one. Arrow keys that the widget does not use leave it. Setting a value from code calls the same
// handler as the player does. The handler can have the new value as its argument, or none.
#pragma once

#include "engine/controls/list_drag.h"
#include "engine/controls/text_editor.h"
#include "engine/drawing/label.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/input/collider.h"
#include "engine/objects/field_value.h"

#include <string>

// Base of all widgets.
class Widget : public Component {
public:
    static Ref<Widget> WithKeyboard(); // null: none
    // Set by code that has panels. False: Tab leaves out this object, because it is behind a panel.
    static inline bool (*hearsKeys)(const Ref<GameObject>&) = nullptr;
    bool HasFocus() const; // it has the keyboard
    virtual void Focus();  // takes the keyboard
    void Unfocus();

    void Awake() override = 0;
    void OnEnable() override;
    void OnDisable() override;
    void Update() override;

protected:
    // The pointer in the object's own coordinates. IsUnderPointer(): also false if something covers the
    // widget there.
    Vector2 Pointer() const;
    bool IsUnderPointer() const;
    virtual void Press(Vector2) {}        // the pointer was pressed on it
    virtual void Drag(Vector2) {}         // each frame while it is pressed, including the first
    virtual void Type(const TypedKey&) {} // while it has the keyboard
    virtual void ShowFocus(bool) {}
    virtual bool UsesReturn() const { return false; } // false: Return presses the main button

    Ref<StretchedSprite> AddPicture(const std::string& name, const std::string& sprite, Vector2 size,
                                    float border);
    void SetHitSize(Vector2 size);

private:
    static void HearTab(bool back);
    bool pressed = false, focusShown = false;
};

// A switch: on or off.
class KitUiItem : public Widget {
public:
    SceneCall changed;
    bool on = false; // scenes set it; code calls SetOn

    void SetOn(bool value);

    void Awake() override;

protected:
    void Press(Vector2) override { SetOn(!on); }
    void Type(const TypedKey& key) override;
    void ShowFocus(bool focused) override;
    bool UsesReturn() const override { return true; }

private:
    void Refresh();
    Ref<StretchedSprite> track, knob;
};

class KitScrollableArea;

// A value from 0 to 1 on a bar. As the scrollbar of an area it follows that area, and the area follows it.
class KitSlider : public Widget {
public:
    SceneCall changed;
    float length = 200;             // from end to end
    bool upright = false;           // vertical; 0 is the upper end
    Ref<KitScrollableArea> scrolls; // must come before this slider in the scene
    float value = 0;                // scenes set it; code calls SetValue

    float Value() const { return value; }
    void SetValue(float newValue); // limited to 0 .. 1

    void Awake() override;
    void Update() override;

protected:
    void Press(Vector2 place) override;
    void Drag(Vector2 place) override;
    void Type(const TypedKey& key) override;
    void ShowFocus(bool focused) override;

private:
    float Along(Vector2 place) const; // value for a knob with its middle at this place, 0 .. 1
    void Refresh();
    Ref<StretchedSprite> track, fill, knob;
    float knobLength = 0, grabbedAt = 0;
};

// Shows a part of a long list. It moves the object's child "Content", whose origin is the upper left corner
// of the list. Everything outside of the area is cut off and can't be pressed. While the player drags the
// list, nothing in it can be pressed.
class KitScrollableArea : public Widget {
public:
    SceneCall changed;
    Vector2 size = {300, 300}; // the visible part
    bool sideways = false;
    float value = 0, contentLength = 300; // scenes set them; code calls the functions

    // 0 shows the beginning, 1 the end.
    float Value() const { return value; }
    void SetValue(float newValue);
    float ContentLength() const { return contentLength; }
    // The visible rows stay in their place, so the value changes.
    void SetContentLength(float newLength);
    Ref<GameObject> Content() const { return content; }
    float VisiblePart() const; // of the whole length, 0 .. 1
    // Scrolls the list until this place is visible.
    void Reveal(Vector3 place);

    void Awake() override;
    void Update() override;

    // False: a scrolling area around the object cuts it off at this place, or is being dragged.
    static bool LetsThrough(const GameObject& object, Vector3 place);

protected:
    void Type(const TypedKey& key) override;
    void ShowFocus(bool focused) override;

private:
    float Room() const; // how far the list can move
    void MoveBy(float distance);
    void Refresh();
    Ref<GameObject> content;
    Ref<StretchedSprite> mark; // made when the list first has the keyboard
    ListDrag drag;
};

// A line of text that the player can edit.
class KitTextInput : public Widget {
public:
    SceneCall changed; // sent at every change
    float width = 240;
    int maximumLength = 100; // characters; longer texts are cut, also those set by code
    bool password = false;   // shows dots
    std::string hint;        // shown while it is empty
    std::string text;        // scenes set it; code calls SetText

    const std::string& Text() const { return text; }
    void SetText(const std::string& newText);
    void StartTyping(); // as if the player had pressed the field; for a button that opens it

    void Awake() override;
    void Update() override;
    void Focus() override;

protected:
    void Press(Vector2 place) override;
    void Drag(Vector2 place) override;
    void ShowFocus(bool focused) override;

private:
    void Refresh();
    int PlaceUnder(Vector2 place);
    TextEditor editor;
    TextEditor::Layout layout;
    Ref<StretchedSprite> frame, cursor, selection;
    Ref<KitTextLabel> label;
    double pressedTime = -1;
};
