// A row of buttons. Each shows one object, or all children of a group, and hides the others.
#include "engine/controls/gui.h"
#include "engine/drawing/screen.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"

class ObjectSwitch : public Component {
public:
    List<std::string> names; // of the buttons
    List<Ref<GameObject>> objects;
    Ref<GameObject> group; // shown by the last button; optional

    void OnGui() override {
        constexpr float Height = 56;
        const Gui::Area area({190, 0, static_cast<float>(Screen::Width()) - 250, Height});
        const Gui::Row row;
        for (int i = 0; i < names.Count(); ++i) {
            if (Gui::Button(names[i])) Show(i);
        }
    }

private:
    void Show(int chosen) {
        for (int i = 0; i < objects.Count(); ++i) objects[i]->SetActive(i == chosen);
        if (!group) return;
        for (int i = 0; i < group->transform.ChildCount(); ++i) {
            group->transform.Child(i)->gameObject->SetActive(chosen == objects.Count());
        }
    }
};

COMPONENT(ObjectSwitch)
    .field("names", &ObjectSwitch::names)
    .field("objects", &ObjectSwitch::objects)
    .field("group", &ObjectSwitch::group);
