// The engine's own example, assets/scenes/Example.yaml: moving pictures, a button with its sound, a slider, a
// list, a text field, a dialog and two dice. Started with --scene Example.
#include "engine/class_table.h"
#include "engine/clock.h"
#include "engine/gui.h"
#include "engine/label.h"
#include "engine/scene.h"
#include "engine/text.h"
#include "engine/widgets.h"

#include <cmath>

// Shows how a scene and its code work together. The scene file links the fields and sends the
// messages registered at the end. `Start` sets the first state through the same methods that the
// messages call, and `Update` and `OnGui` then read the flags which these have set.
class ExampleScene : public Component {
public:
    Ref<KitTextLabel> greeting, amount;
    List<Ref<GameObject>> dancers;
    Ref<KitScrollableArea> list;

    void Start() override {
        constexpr float rowHeight = 60;
        // `Start` uses `list`, `amount` and `greeting` without a test, so the scene must link all
        // three.
        const Transform& rows = list->Content()->transform;
        for (int i = 0; i < rows.ChildCount(); ++i) {
            // Rows are placed by their middle and y grows upwards, so the first is at -30, the
            // second at -90.
            rows.Child(i)->SetLocalPosition({0, -(static_cast<float>(i) + 0.5f) * rowHeight, 0});
        }
        list->SetContentLength(static_cast<float>(rows.ChildCount()) * rowHeight);
        SetAmount(0.5f);
        Greet("");
    }

    void Update() override {
        if (!dancing) return;
        // Adds up the time instead of multiplying the whole time by the speed. Otherwise each move
        // of the slider would make the dancers jump.
        danced += Time::FrameSeconds() * speed;
        for (int i = 0; i < dancers.Count(); ++i) {
            // Each dancer is one radian ahead of the one before, so they don't move in step.
            float turn = danced * 6 + static_cast<float>(i);
            Vector3 place = dancers[i]->transform.LocalPosition();
            // The absolute value makes them bounce between 490 and 510 instead of swinging through
            // the lower place. The tilt below keeps its sign and goes from -8 to 8 degrees.
            dancers[i]->transform.SetLocalPosition({place.x, 490 + 20 * std::abs(std::sin(turn)), place.z});
            dancers[i]->transform.SetLocalRotation(Quaternion::Euler(0, 0, 8 * std::sin(turn)));
        }
    }

    void OnGui() override {
        if (!dialogOpen) return;
        // Needs a name: a temporary would end with this line, but the window must last until the
        // controls below are done.
        Gui::Window window({310, 160, 340, 300}, "A dialog");
        Gui::Label({24, 56, 280, 24}, "Name");
        Gui::TextField({24, 82, 292, 32}, name, 16);
        Gui::Label({24, 122, 280, 24}, "Note");
        Gui::TextArea({24, 148, 292, 80}, note, 120);
        if (Gui::Button({24, 246, 120, 34}, "Close") || Gui::EscapePressed()) dialogOpen = false;
    }

    void SetAmount(float value) {
        // The slider's 0.5 gives speed 1 and the text "Speed 50 %".
        speed = value * 2;
        amount->SetText("Speed " + ToText(RoundToInt(value * 100)) + " %");
        amount->Commit();
    }
    void SetDancing(bool on) { dancing = on; }
    void Greet(const std::string& who) {
        greeting->SetText(who.empty() ? "Who are you?" : "Hello, " + who + "!");
        greeting->Commit();
    }
    void OpenDialog() { dialogOpen = true; }

private:
    float danced = 0, speed = 1;
    bool dancing = true, dialogOpen = true;
    std::string name, note = "A text area breaks its lines at the right edge.";
};

// Scene files use these texts, so a renamed member needs its old text here or a change in the
// scenes.
COMPONENT(ExampleScene)
    .field("greeting", &ExampleScene::greeting)
    .field("amount", &ExampleScene::amount)
    .field("list", &ExampleScene::list)
    .field("dancers", &ExampleScene::dancers)
    .message("SetAmount", &ExampleScene::SetAmount)
    .message("SetDancing", &ExampleScene::SetDancing)
    .message("Greet", &ExampleScene::Greet)
    .message("OpenDialog", &ExampleScene::OpenDialog);
