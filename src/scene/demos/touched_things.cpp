// Objects that react to the pointer, and a display of the frame rate.
#include "audio/audio_kit.h"
#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/base/text.h"
#include "engine/drawing/renderer.h"
#include "engine/input/gestures.h"
#include "engine/motion/physics.h"
#include "engine/motion/tween.h"
#include "engine/objects/class_table.h"
#include "ui/pointer_target.h"
#include "ui/scene_parts.h"

#include <cmath>
#include <numbers>

// Can be dragged, and gets another colour each time. Its label shows its place.
class DragColourTouch : public Component {
public:
    Ref<KitTextLabel> label;

    void Start() override {
        pointer.Prepare(gameObject);
        ownColor = Quad().color;
    }

    void Update() override {
        const Vector3 place = pointer.camera->ScreenToWorld(Input::PointerPosition());
        if (Input::MousePressed() && pointer.IsInSight()) {
            dragged = true;
            last = place;
            offset = place - gameObject->transform.Position();
            Quad().SetColor({Random::Value(), Random::Value(), Random::Value(), 1});
        }
        if (!dragged) return;
        if (!Input::MouseHeld()) {
            dragged = false;
            Quad().SetColor(ownColor);
            return Write(label, "Drag me");
        }
        const Vector3 way = place - last;
        if (way == Vector3()) return;
        last = place;
        gameObject->transform.SetPosition(place - offset);
        const bool level = std::abs(way.x) > std::abs(way.y);
        const char* direction = level ? (way.x > 0 ? "right" : "left") : way.y > 0 ? "up" : "down";
        const float angle = std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>;
        Write(label, ToText(RoundToInt(angle)) + " degrees, " + direction);
    }

private:
    Renderer& Quad() const { return *gameObject->GetComponent<Renderer>(); }
    PointerTarget pointer;
    Color ownColor;
    Vector3 offset, last;
    bool dragged = false;
};

class BounceOnCall : public Component {
public:
    void OnMouseDown() override { Bounce(); }
    void Bounce() {
        AudioKit::Play("thud");
        Tweens::PunchPosition(gameObject, {0, -16, 0}, 1);
    }
};

// Turns with the movements of the mouse.
class AxisLook : public Component {
public:
    enum class Axes { Both, Turn, Tilt } axes = Axes::Both;
    float sensitivityX = 15, sensitivityY = 15, minimumY = -60, maximumY = 60;

    void Start() override {
        if (const Ref<RigidBody> body = gameObject->GetComponent<RigidBody>()) body->kinematic = true;
    }

    void Update() override {
        const float turn = Input::Axis("pan-x") * sensitivityX, tilt = Input::Axis("pan-y") * sensitivityY;
        if (axes == Axes::Turn) return gameObject->transform.Rotate({0, turn, 0});
        pitch = Clamp(pitch + tilt, minimumY, maximumY);
        const float yaw = gameObject->transform.LocalRotation().EulerAngles().y;
        gameObject->transform.SetLocalRotation(
            Quaternion::Euler(-pitch, axes == Axes::Both ? yaw + turn : yaw, 0));
    }

private:
    float pitch = 0;
};
template<> struct EnumWords<AxisLook::Axes> {
    static constexpr std::pair<const char*, AxisLook::Axes> words[] = {
        {"both", AxisLook::Axes::Both}, {"turn", AxisLook::Axes::Turn}, {"tilt", AxisLook::Axes::Tilt}};
};

// Reads the state of a named button at each gesture. This has no effect.
class GestureButtonProbe : public Component {
public:
    void OnEnable() override {
        TouchKit::Subscribe(GestureKind::Taps, this, &GestureButtonProbe::OnTaps);
        TouchKit::Subscribe(GestureKind::SwipeStart, this, &GestureButtonProbe::OnMove);
        TouchKit::Subscribe(GestureKind::Swipe, this, &GestureButtonProbe::OnMove);
        TouchKit::Subscribe(GestureKind::PinchIn, this, &GestureButtonProbe::OnPinch);
        TouchKit::Subscribe(GestureKind::PinchOut, this, &GestureButtonProbe::OnPinch);
        TouchKit::Subscribe(GestureKind::PinchEnd, this, &GestureButtonProbe::OnPinch);
    }
    void OnDisable() override {
        TouchKit::Unsubscribe(GestureKind::Taps, this, &GestureButtonProbe::OnTaps);
        TouchKit::Unsubscribe(GestureKind::SwipeStart, this, &GestureButtonProbe::OnMove);
        TouchKit::Unsubscribe(GestureKind::Swipe, this, &GestureButtonProbe::OnMove);
        for (GestureKind kind : {GestureKind::PinchIn, GestureKind::PinchOut, GestureKind::PinchEnd})
            TouchKit::Unsubscribe(kind, this, &GestureButtonProbe::OnPinch);
    }

private:
    void OnTaps(const Gesture& gesture) {
        if (gesture.count == 3) Input::Held("back");
    }
    void OnMove(const Gesture& gesture) {
        if (!gesture.direction.empty()) Input::Held(gesture.direction);
    }
    void OnPinch() { Input::Held("submit"); }
};

// Frames per second, updated twice a second: green, yellow below 20, red below 10.
class FrameRateDisplay : public Component {
public:
    float updateInterval = 0.5f;

    void Start() override {
        label = gameObject->GetComponent<KitTextLabel>();
        if (label) return;
        Log::Information(Description() + " needs a label.");
        SetEnabled(false);
    }

    void Update() override {
        ++frames;
        const auto passed = static_cast<float>(Time::RealSeconds() - since);
        if (passed < updateInterval) return;
        const float rate = static_cast<float>(frames) / passed;
        label->SetColor(rate < 10 ? Color::Red : rate < 20 ? Color::Yellow : Color::Green);
        Write(label, ToText(RoundToInt(rate)) + " frames per second");
        since = Time::RealSeconds();
        frames = 0;
    }

private:
    Ref<KitTextLabel> label;
    double since = Time::RealSeconds();
    int frames = 0;
};

COMPONENT(DragColourTouch).field("label", &DragColourTouch::label);
COMPONENT(BounceOnCall).message("Bounce", &BounceOnCall::Bounce);
COMPONENT(AxisLook)
    .field("axes", &AxisLook::axes)
    .field("sensitivityX", &AxisLook::sensitivityX)
    .field("sensitivityY", &AxisLook::sensitivityY)
    .field("minimumY", &AxisLook::minimumY)
    .field("maximumY", &AxisLook::maximumY);
COMPONENT(GestureButtonProbe);
COMPONENT(FrameRateDisplay).field("updateInterval", &FrameRateDisplay::updateInterval);
