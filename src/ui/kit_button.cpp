#include "ui/kit_button.h"

#include "audio/audio_kit.h"
#include "audio/sound_catalogue.h"
#include "engine/base/clock.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/displacement.h"
#include "engine/objects/scene.h"
#include "engine/program/app.h"
#include "ui/input_locks.h"
#include "ui/key_cursor.h"
#include "ui/panels.h"

#include <algorithm>
#include <optional>

COMPONENT(KitButton)
    .order(Order::Button)
    .field("press", &KitButton::press)
    .field("point", &KitButton::point)
    .field("sideways", &KitButton::sideways)
    .field("style", &KitButton::style)
    .field("sound", &KitButton::sound, SoundCatalogue::Has)
    .field("key", &KitButton::key, Input::HasButton)
    .field("quick", &KitButton::quick)
    .field("heldPicture", &KitButton::heldPicture)
    .field("restPicture", &KitButton::restPicture)
    .module("PointerTarget", &KitButton::pointer);

namespace {

struct StyleValues {
    const char* sound;
    float heldScale;
    float pauseSeconds; // after a click, until it takes the next press
    bool toggles;
    float firstAlpha;
};

const StyleValues& ValuesOf(ButtonStyle style) {
    static constexpr StyleValues values[] = {
        {"", 1.1f, 0.3f, false, 1},
        {"click", 1.1f, 0.3f, false, 1},
        {"select", 1, 0, true, 0.5f},
        {"select", 1, 0, true, 1},
    };
    return values[static_cast<int>(style)];
}

constexpr float PointedScale = 1.04f;
constexpr float SwellSeconds = 0.05f;
// A key that is held longer only reads what the button does.
constexpr double ReadingSeconds = 0.45;

// The last click of any button. A button that appears after it must ignore the second half of a double click.
constexpr double DoubleClickSeconds = 0.3;
constexpr float DoubleClickPixels = 12;
struct {
    Ref<KitButton> button;
    double time = -1;
    Vector2 place;
} lastClick;
std::optional<Vector2> ignoredPlace; // of the pointer
[[maybe_unused]] const bool forgets = App::AtStart([] {
    lastClick = {};
    ignoredPlace.reset();
});

bool IsPointerIgnored() {
    if (ignoredPlace != Input::PointerPosition()) ignoredPlace.reset();
    return ignoredPlace.has_value();
}

} // namespace

KitButton::KitButton() = default;
KitButton::~KitButton() = default;

void KitButton::IgnoreRestingPointer() {
    ignoredPlace = Input::PointerPosition();
}

void KitButton::Start() {
    pointer.Prepare(gameObject);
}

void KitButton::Reset() {
    if (state == State::Held) ShowPicture(restPicture);
    state = State::Idle;
    swollen = 1;
    displacement = nullptr;
}

void KitButton::Update() {
    // The button was disabled for a while: its last press is over.
    if (lastFrame != Time::FrameNumber() - 1 && state != State::Idle) Reset();
    float seconds =
        lastFrame == Time::FrameNumber() - 1 ? static_cast<float>(Time::RealSeconds() - lastTime) : 0;
    lastFrame = Time::FrameNumber();
    lastTime = Time::RealSeconds();

    if (state == State::Pausing && Time::RealSeconds() >= pauseEnds) EndPause();
    if (state == State::Idle) LookForPress();
    if (state == State::Held) Follow();
    if (IsDead() || !gameObject->IsActive()) return;

    const Ref<KitButton> reached = KeyCursor::Button();
    const bool byKey = state == State::Held && presser == Key;
    const bool pointed =
        byKey || (reached ? reached == Ref<KitButton>(this) : !IsPointerIgnored() && pointer.IsInSight());
    if (pointed && point.target) point.Send();
    const bool looksPointedAt = byKey || reached || Input::HasPointer();
    const StyleValues& values = ValuesOf(style);
    Swell(state == State::Held && inside ? std::max(values.heldScale, PointedScale)
          : pointed && looksPointedAt    ? PointedScale
                                         : 1.0f,
          seconds);
}

void KitButton::LookForPress() {
    if (IsSceneLoading()) return;
    auto starts = [&](int finger, Vector2 place) {
        if (!pointer.IsOver(place)) return false;
        // Even if something covers the button: a press here is never meant for the board.
        ButtonLock::HoldTapUntilRelease();
        bool sameClick = lastClick.button != Ref<KitButton>(this) &&
                         Time::RealSeconds() - lastClick.time < DoubleClickSeconds &&
                         (place - lastClick.place).Length() < DoubleClickPixels;
        if (sameClick || !pointer.IsInSight(place)) return false;
        presser = finger;
        return true;
    };
    bool pressed = false;
    for (const Touch& touch : Input::Touches()) {
        if (touch.phase == TouchPhase::Began && !pressed) pressed = starts(touch.finger, touch.position);
    }
    if (!pressed && Input::MousePressed()) pressed = starts(Mouse, Input::PointerPosition());
    // Return presses the button that the arrows have reached. Without one, it presses the button with the key
    // "submit".
    const Ref<KitButton> reached = KeyCursor::Button();
    if (!pressed && !key.empty() && Input::Pressed(key) && !(reached && Input::Pressed("submit")) &&
        Panels::HearsKeys(gameObject)) {
        presser = Key;
        pressed = true;
    }
    if (!pressed && Input::Pressed("submit") && reached == Ref<KitButton>(this)) {
        presser = Cursor;
        pressed = true;
    }
    if (!pressed) return;
    state = State::Held;
    inside = true;
    heldSince = Time::RealSeconds();
    ShowPicture(heldPicture);
}

void KitButton::Follow() {
    bool held = false, released = false, wasInside = inside;
    if (presser == Key || presser == Cursor) {
        const std::string_view name = presser == Key ? std::string_view(key) : "submit";
        held = Input::Held(name);
        released = Input::Released(name);
    } else if (presser == Mouse) {
        held = Input::MouseHeld();
        released = Input::MouseReleased();
        if (held) inside = pointer.IsOver();
    } else {
        for (const Touch& touch : Input::Touches()) {
            if (touch.finger != presser) continue;
            held = touch.phase != TouchPhase::Ended && touch.phase != TouchPhase::Cancelled;
            if (held) inside = pointer.IsOver(touch.position);
            released = touch.phase == TouchPhase::Ended;
        }
    }
    if (held) {
        if (inside != wasInside) ShowPicture(inside ? heldPicture : restPicture);
        return;
    }
    state = State::Idle;
    const bool mayRead = presser == Key && key != "submit" && point.target; // Return always presses
    const bool hasRead = mayRead && Time::RealSeconds() - heldSince > ReadingSeconds;
    const bool clicks = released && inside && !hasRead && !IsSceneLoading();
    if (clicks)
        Click();
    else
        ShowPicture(restPicture);
}

void KitButton::Click() {
    ShowPicture(restPicture);
    // Resets before the call, which may hide or destroy the button.
    float before = swollen;
    Reset();
    if (presser != Key && presser != Cursor)
        lastClick = {this, Time::RealSeconds(), Input::PointerPosition()};
    if (press.target) press.Send();
    if (IsDead() || !gameObject->IsActive()) return;
    const StyleValues& values = ValuesOf(style);
    const std::string& clickSound = sound.empty() ? values.sound : sound;
    if (!clickSound.empty()) AudioKit::Play(clickSound);
    swollen = before;
    state = State::Pausing;
    const float pause = quick ? 0 : values.pauseSeconds;
    pauseEnds = Time::RealSeconds() + pause;
    if (pause == 0) EndPause();
}

void KitButton::EndPause() {
    state = State::Idle;
    const StyleValues& values = ValuesOf(style);
    if (!values.toggles) return;
    toggled = !toggled;
    if (auto sprite = gameObject->GetComponent<KitSprite>()) {
        Color color = sprite->GetColor();
        color.a = toggled ? values.firstAlpha : 1.5f - values.firstAlpha;
        sprite->SetColor(color);
    }
}

void KitButton::Swell(float factor, float seconds) {
    float step = (ValuesOf(ButtonStyle::Push).heldScale - 1) / SwellSeconds * seconds;
    swollen = factor > swollen ? std::min(factor, swollen + step) : std::max(factor, swollen - step);
    if (swollen == 1) {
        displacement = nullptr;
        return;
    }
    if (!displacement) displacement = std::make_unique<Displacement>(gameObject->transform);
    displacement->Set({.factor = {swollen, swollen, 1}});
}

void KitButton::ShowPicture(const Ref<SpriteAsset>& picture) {
    if (!picture) return;
    if (auto sprite = gameObject->GetComponent<KitSprite>()) sprite->SetSprite(picture);
    if (auto panel = gameObject->GetComponent<StretchedSprite>()) panel->sprite = picture;
}
