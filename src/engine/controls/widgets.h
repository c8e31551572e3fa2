// Switch, slider, scrolling list and text field as scene objects. Each makes its own pictures below its
// object, stands around the object's position as a sprite does, and works with mouse, finger and keyboard
// (Tab goes from one to the next, and arrows that it has no use for lead out). Setting a value from code
// calls the same handler as the player does; the handler may take the new value or nothing.
#pragma once

#include "engine/controls/text_editor.h"
#include "engine/drawing/label.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/input/collider.h"
#include "engine/objects/field_value.h"

#include <string>

// The base of all of them.
class Widget : public Component {
public:
    bool HasFocus() const; // it has the keyboard
    virtual void Focus();  // takes the keyboard
    void Unfocus();

    void Awake() override = 0;
    void OnEnable() override;
    void OnDisable() override;
    void Update() override;

protected:
    // The pointer in the object's own measure; under(): nothing else covers the widget there.
    Vector2 Pointer() const;
    bool IsUnderPointer() const;
    virtual void Press(Vector2) {}        // the pointer came down on it
    virtual void Drag(Vector2) {}         // every frame while it stays down, the first included
    virtual void Type(const TypedKey&) {} // while it has the keyboard
    virtual void ShowFocus(bool) {}

    Ref<StretchedSprite> AddPicture(const std::string& name, const std::string& sprite, Vector2 size,
                                    float border);
    void SetHitSize(Vector2 size);

private:
    friend class WidgetOrder;
    bool pressed = false, focusShown = false;
};

// A switch: on or off.
class KitUiItem : public Widget {
public:
    SceneCall changed;
    bool on = false; // scenes set it; code calls SetOn

    bool IsOn() const { return on; }
    void SetOn(bool value);

    void Awake() override;

protected:
    void Press(Vector2) override { SetOn(!on); }
    void Type(const TypedKey& key) override;
    void ShowFocus(bool focused) override;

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
    bool upright = false;           // 0 is the upper end
    Ref<KitScrollableArea> scrolls; // must stand before it in the scene
    float value = 0;                // scenes set it; code calls SetValue

    float Value() const { return value; }
    void SetValue(float newValue); // held within 0 .. 1

    void Awake() override;
    void Update() override;

protected:
    void Press(Vector2 place) override;
    void Drag(Vector2 place) override;
    void Type(const TypedKey& key) override;
    void ShowFocus(bool focused) override;

private:
    float Along(Vector2 place) const; // 0 .. 1 where the middle of the knob would be
    void Refresh();
    Ref<StretchedSprite> track, fill, knob;
    float knobLength = 0, grabbedAt = 0;
};

// Shows a part of a long list. What moves are the children of its object's child "Content", whose origin is
// the upper left corner of the list. What is outside of the area is cut and can't be pressed; nor can
// anything in it while the player drags the list.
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
    // What is shown stays in its place, so the value changes with the length.
    void SetContentLength(float newLength);
    Ref<GameObject> Content() const { return content; }
    float VisiblePart() const; // of the whole length, 0 .. 1
    // Moves the list as far as this place of it needs to be seen.
    void Reveal(Vector3 place);

    void Awake() override;
    void Update() override;

    // False: a scrolling area around the object cuts it off at this place, or is being dragged.
    static bool LetsThrough(const GameObject& object, Vector3 place);

protected:
    void Type(const TypedKey& key) override;

private:
    float Room() const; // how far the list can move
    void MoveBy(float distance);
    void FollowDrag();
    void Refresh();
    Ref<GameObject> content;
    Vector2 pressedAt;
    float lastPlace = 0, speed = 0;
    bool held = false;
};

// A line that the player types into.
class KitTextInput : public Widget {
public:
    SceneCall changed, entered; // every change; Return
    float width = 240;
    int maximumLength = 100; // characters; longer texts are cut, also those set by code
    bool password = false;   // shows dots
    std::string hint;        // shown while it is empty
    std::string text;        // scenes set it; code calls SetText

    const std::string& Text() const { return text; }
    void SetText(const std::string& newText);
    void StartTyping(); // like a press on it; for a button that opens the field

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
