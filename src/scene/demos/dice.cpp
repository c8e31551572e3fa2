// Demonstrations of dice: one that throws itself, and two that are thrown by a key.
#include "audio/audio_kit.h"
#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/base/text.h"
#include "engine/input/input.h"
#include "engine/motion/physics.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "ui/press_latch.h"
#include "ui/scene_parts.h"

namespace {

constexpr Vector3 TowardsPlayer = {0, 0, -1};

Vector3 AnyTurn(float most) {
    return {most * Random::Value(), most * Random::Value(), most * Random::Value()};
}

void SpinInPlace(const Ref<GameObject>& die) {
    die->transform.Rotate(AnyTurn(360) * (2 * Time::FrameSeconds()));
}

void PutTo(const Ref<GameObject>& die, const Ref<GameObject>& place) {
    die->transform.SetRotation(place->transform.Rotation());
    die->transform.SetPosition(place->transform.Position());
}

// Down to the left and away from the player.
void Throw(RigidBody& die) {
    const float r1 = Random::Value(), r2 = Random::Value(), r3 = Random::Value(), r4 = Random::Value();
    const Vector3 way = Vector3{2 + 7 * r1, 0.5f + 4 * r2, -2 - 3 * r3}.Normalised();
    constexpr float Strength = 14; // pixels for each unit of the throw
    die.kinematic = false;
    die.AddImpulse(way * (-35 - 20 * r4) * Strength);
    die.AddTorqueImpulse(AnyTurn(-500) * die.gameObject->transform.Scale().Length());
}

} // namespace

// Throws itself and reports the upper side once.
class DieBody : public Component {
public:
    SceneCall rested; // sent with the number

    void Start() override {
        RigidBody& body = *gameObject->GetComponent<RigidBody>();
        const auto any = [](float least, float more) { return least + more * Random::Value(); };
        const Quaternion own = gameObject->transform.Rotation();
        constexpr float Strength = 5, Turning = 900;
        body.AddTorqueImpulse(own * Vector3{any(10, 20), any(10, 20), any(10, 20)} * Turning);
        body.AddImpulse(own * Vector3{-any(30, 170), any(30, 120), 0} * Strength);
    }

    void Update() override {
        if (atRest || !gameObject->GetComponent<RigidBody>()->IsAtRest()) return;
        atRest = true;
        rested.Send(TopFace());
    }

    // Opposite sides add up to seven.
    int TopFace() const {
        constexpr Vector3 Sides[] = {{0, 1, 0}, {1, 0, 0}, {0, 0, -1}}; // 1, 2 and 3
        float best = -1;
        int face = 0;
        for (int i = 0; i < 3; ++i) {
            const float height = Vector3::Dot(gameObject->transform.Rotation() * Sides[i], TowardsPlayer);
            if (height > best) {
                best = height;
                face = i + 1;
            }
            if (-height > best) {
                best = -height;
                face = 6 - i;
            }
        }
        Log::Information("The die shows " + ToText(face));
        return face;
    }

private:
    bool atRest = false;
};

// Spins until the submit key throws it; later it goes back to its place.
class DieRoller : public Component {
public:
    Ref<GameObject> target; // its place
    SceneCall rested;       // sent with the number

    void Start() override { PutTo(gameObject, target); }

    void Update() override {
        if (spinning) SpinInPlace(gameObject);
        if (!Input::Held("submit") || latch.IsHeld()) return;
        latch.Hold("submit");
        spinning = false;
        Throw(*gameObject->GetComponent<RigidBody>());
        After(2, &DieRoller::ReadFace);
    }

private:
    // The value belongs to the side away from the player. The opposite side shows it.
    void ReadFace() {
        gameObject->GetComponent<RigidBody>()->kinematic = true;
        constexpr Vector3 Sides[] = {{0, 1, 0}, {0, -1, 0}, {1, 0, 0}, {-1, 0, 0}, {0, 0, 1}, {0, 0, -1}};
        int face = 0;
        float least = 2;
        for (int i = 0; i < 6; ++i) {
            const float side = Vector3::Dot(gameObject->transform.Rotation() * Sides[i], TowardsPlayer);
            if (side >= least) continue;
            least = side;
            face = i + 1;
        }
        Log::Information("The die has fallen: " + ToText(face));
        rested.Send(face);
        After(4, [this] { PutTo(gameObject, target); });
    }

    PressLatch latch;
    bool spinning = true;
};

// Thrown at the start. Holding the submit key takes the die up, releasing it throws the die.
class DieRollerB : public Component {
public:
    Ref<GameObject> target;

    void Start() override {
        gameObject->transform.SetRotation(Random::Rotation());
        Throw(*gameObject->GetComponent<RigidBody>());
    }

    void Update() override {
        RigidBody& body = *gameObject->GetComponent<RigidBody>();
        if (Input::Held("submit")) {
            body.kinematic = true;
            gameObject->transform.SetPosition(target->transform.Position());
            SpinInPlace(gameObject);
        } else if (Input::Released("submit")) {
            Throw(body);
        }
    }
};

// Adds up the thrown numbers.
class DiceScores : public Component {
public:
    Ref<GameObject> panel;
    Ref<KitTextLabel> label;

    void Start() override { Show(panel, false); }
    void Toggle() {
        AudioKit::Play("open");
        Show(panel, !panel->IsSelfActive());
    }
    void Count(int face) {
        ++counts[face - 1];
        std::string text;
        for (int i = 0; i < 6; ++i) text += ToText(i + 1) + ":  " + ToText(counts[i]) + (i < 5 ? "\n" : "");
        Write(label, text);
    }

private:
    Array<int, 6> counts;
};

COMPONENT(DieBody).field("rested", &DieBody::rested);
COMPONENT(DieRoller).field("target", &DieRoller::target).field("rested", &DieRoller::rested);
COMPONENT(DieRollerB).field("target", &DieRollerB::target);
COMPONENT(DiceScores)
    .field("panel", &DiceScores::panel)
    .field("label", &DiceScores::label)
    .message("Toggle", &DiceScores::Toggle)
    .message("Count", &DiceScores::Count);
