// A push button. It acts when it is released, unless the pointer has left it. If it has an explanation, its
// key only shows that while it is held. A board below never receives the press. For 0.3 s after a click, the
// next click at the same place is ignored, even by a button that has just appeared there, so a double click
// never starts two actions. Set `quick` for a button that should take each click.
//
//   KitButton: {press: {to: Board, call: Potions.Use, with: 1}, sound: click}
#pragma once

#include "engine/drawing/sprite.h"
#include "engine/objects/component.h"
#include "engine/objects/field_value.h"
#include "ui/pointer_target.h"

#include <memory>
#include <string>

class Displacement;

enum class ButtonStyle {
    Push,
    Classic,   // with the common click sound
    Toggle,    // the first click dims the picture, the next one lights it up again
    ToggleOff, // the first click lights the picture up, the next one dims it
};

class KitButton : public Component {
public:
    // Set by scenes; code may change them as well.
    SceneCall press;
    SceneCall point;    // sent on every frame on which the pointer rests on it
    SceneCall sideways; // sent with -1 or 1 by the left and right arrows, once they have reached it
    ButtonStyle style = ButtonStyle::Push;
    std::string sound;  // after the click; empty: that of the style
    std::string key;    // a named button of the keyboard that presses it too
    bool quick = false; // takes the next click at once: for stepping through many values
    Ref<SpriteAsset> heldPicture, restPicture; // while held, and otherwise; none: no change
    PointerTarget pointer;

    KitButton();
    ~KitButton() override;
    // No button counts as pointed at until the pointer moves. For what the player has chosen by key: its card
    // must not make room for that of a button on which the pointer happens to rest.
    static void IgnoreRestingPointer();
    bool IsHeld() const { return state == State::Held; }
    bool IsToggled() const { return toggled; }

    void Start() override;
    void Update() override;
    void OnDisable() override { Reset(); }

private:
    enum class State { Idle, Held, Pausing };
    static constexpr int Mouse = -1, Key = -2, Cursor = -3; // values of `presser` that are not a finger

    void Reset();
    void LookForPress();
    void Follow();
    void Click();
    void EndPause();
    void Swell(float factor, float seconds);
    void ShowPicture(const Ref<SpriteAsset>& picture);

    State state = State::Idle;
    int presser = Mouse;
    bool inside = false, toggled = false;
    double heldSince = 0, pauseEnds = 0;
    int lastFrame = 0;
    double lastTime = 0;
    float swollen = 1;
    std::unique_ptr<Displacement> displacement;
};

template<> struct EnumWords<ButtonStyle> {
    static constexpr std::pair<const char*, ButtonStyle> words[] = {{"push", ButtonStyle::Push},
                                                                    {"classic", ButtonStyle::Classic},
                                                                    {"toggle", ButtonStyle::Toggle},
                                                                    {"toggle-off", ButtonStyle::ToggleOff}};
};
