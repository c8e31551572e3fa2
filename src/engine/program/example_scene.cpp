// The engine's example, assets/scenes/Example.yaml: moving pictures, buttons with a sound, a slider, a
// switch, a text field, a list, a dialog, and two dice moved by physics. Start it with --scene Example.
#include "engine/base/clock.h"
#include "engine/base/random.h"
#include "engine/base/text.h"
#include "engine/controls/gui.h"
#include "engine/controls/widgets.h"
#include "engine/drawing/label.h"
#include "engine/motion/physics.h"
#include "engine/motion/tween.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "engine/sound/audio_source.h"

#include <cmath>

class ExampleButton : public Component {
public:
    SceneCall press;

    void OnMouseDown() override {
        Tweens::PunchScale(gameObject, {0.08f, 0.08f, 0}, 0.2f);
        press.Send();
    }
};

COMPONENT(ExampleButton).field("press", &ExampleButton::press);

class ExampleScene : public Component {
public:
    Ref<KitTextLabel> greeting, amount, result;
    Ref<KitScrollableArea> list;
    List<Ref<GameObject>> dancers;
    Array<Ref<RigidBody>, 2> dice;

    void Start() override {
        constexpr float RowHeight = 60;
        const Transform& rows = list->Content()->transform;
        for (int i = 0; i < rows.ChildCount(); ++i) {
            rows.Child(i)->SetLocalPosition({0, -(static_cast<float>(i) + 0.5f) * RowHeight, 0});
        }
        list->SetContentLength(static_cast<float>(rows.ChildCount()) * RowHeight);
        SetAmount(0.5f);
        Greet("");
    }

    void Update() override {
        if (!dancing) return;
        danced += Time::FrameSeconds() * speed;
        for (int i = 0; i < dancers.Count(); ++i) {
            float turn = danced * 6 + static_cast<float>(i);
            Vector3 place = dancers[i]->transform.LocalPosition();
            dancers[i]->transform.SetLocalPosition({place.x, 505 + 20 * std::abs(std::sin(turn)), place.z});
            dancers[i]->transform.SetLocalRotation(Quaternion::Euler(0, 0, 8 * std::sin(turn)));
        }
    }

    void OnGui() override {
        if (!dialogOpen) return;
        Gui::Window window({310, 160, 340, 300}, "A dialog");
        Gui::Label({24, 56, 280, 24}, "Name");
        Gui::TextField({24, 82, 292, 32}, name, 16);
        Gui::Label({24, 122, 280, 24}, "Note");
        Gui::TextArea({24, 148, 292, 80}, note, 120);
        if (Gui::Button({24, 246, 120, 34}, "Close") || Gui::EscapePressed()) dialogOpen = false;
    }

    // Called by the scene's widgets and buttons.
    void SetAmount(float value) {
        speed = value * 2;
        Write(amount, "Speed " + ToText(RoundToInt(value * 100)) + " %");
    }
    void SetDancing(bool on) { dancing = on; }
    void Greet(const std::string& who) {
        Write(greeting, who.empty() ? "Who are you?" : "Hello, " + who + "!");
    }
    void Choose(int item) { Write(result, "Item " + ToText(item)); }
    void OpenDialog() { dialogOpen = true; }
    void ThrowDice() {
        if (!throwing) StartCoroutine(Throw());
    }

private:
    static void Write(const Ref<KitTextLabel>& label, const std::string& text) {
        label->SetText(text);
        label->Commit();
    }

    // A knock on wood.
    static Ref<AudioClip> Knock() {
        constexpr float Length = 0.15f;
        static AudioClip clip("knock", Length, [] {
            AudioClip::Samples samples;
            for (int i = 0; i < static_cast<int>(Length * AudioClip::Rate); ++i) {
                float seconds = static_cast<float>(i) / AudioClip::Rate;
                float swing = std::sin(seconds * 1600) * std::exp(seconds * -40);
                samples.values.push_back(static_cast<std::int16_t>(swing * 20000));
            }
            return samples;
        });
        return &clip;
    }

    Coroutine Throw() {
        throwing = true;
        gameObject->GetComponent<AudioSource>()->PlayOneShot(Knock());
        Write(result, "...");
        Physics::SetGravity({0, 0, 1000});
        for (const Ref<RigidBody>& die : dice) {
            die->kinematic = false;
            die->AddImpulse({Random::RangeFloat(-500, 500), Random::RangeFloat(-300, 300), -400});
            die->AddTorqueImpulse(Random::Rotation() * Vector3{20000, 0, 0});
        }
        co_await Seconds(1.5f);
        int sum = 0;
        for (const Ref<RigidBody>& die : dice) {
            die->kinematic = true;
            const int side = Physics::SideSeen(die->gameObject->transform);
            Tweens::TurnTo(die->gameObject, Physics::AnglesToShow(side), 0.2f);
            sum += side;
        }
        Write(result, ToText(sum));
        throwing = false;
    }

    float danced = 0, speed = 1;
    bool dancing = true, dialogOpen = false, throwing = false;
    std::string name, note = "A text area breaks its lines at the right edge.";
};

COMPONENT(ExampleScene)
    .field("greeting", &ExampleScene::greeting)
    .field("amount", &ExampleScene::amount)
    .field("result", &ExampleScene::result)
    .field("list", &ExampleScene::list)
    .field("dancers", &ExampleScene::dancers)
    .field("dice", &ExampleScene::dice)
    .message("SetAmount", &ExampleScene::SetAmount)
    .message("SetDancing", &ExampleScene::SetDancing)
    .message("Greet", &ExampleScene::Greet)
    .message("Choose", &ExampleScene::Choose)
    .message("OpenDialog", &ExampleScene::OpenDialog)
    .message("ThrowDice", &ExampleScene::ThrowDice);
