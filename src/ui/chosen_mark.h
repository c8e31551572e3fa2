// Shows that its parent is the chosen one of several buttons, cards or rows: the ground of the prefab
// widgets/chosen, as large as the parent, and dark letters on it. Show and hide the object; the rest follows.
#pragma once

#include "engine/base/containers.h"
#include "engine/drawing/label.h"
#include "engine/objects/game_object.h"

class ChosenMark : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;

private:
    struct Letters {
        Ref<KitTextLabel> label;
        Color color; // while the parent is not chosen
    };
    List<Letters> letters;
};

// For an object with the child "Chosen".
inline void MarkChosen(const Ref<GameObject>& one, bool chosen) {
    one->transform.FindChild("Chosen")->SetActive(chosen);
}
inline void MarkChosen(const List<Ref<GameObject>>& several, int chosen) {
    for (int i = 0; i < several.Count(); ++i) MarkChosen(several[i], i == chosen);
}
