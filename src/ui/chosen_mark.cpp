#include "ui/chosen_mark.h"

#include "engine/drawing/stretched_sprite.h"
#include "engine/objects/class_table.h"

COMPONENT(ChosenMark);

namespace {

constexpr Color ink = {0.18f, 0.145f, 0.263f, 1};

} // namespace

void ChosenMark::OnEnable() {
    const Ref<GameObject> parent = gameObject->transform.Parent()->gameObject;
    if (const auto ground = parent->GetComponent<StretchedSprite>())
        gameObject->GetComponent<StretchedSprite>()->SetSize(ground->size);
    for (const Ref<KitTextLabel>& label : parent->GetComponentsInChildren<KitTextLabel>(true)) {
        letters.Add({label, label->GetColor()});
        label->SetColor(ink);
        label->Commit();
    }
}

void ChosenMark::OnDisable() {
    for (const Letters& each : letters) {
        if (!each.label) continue;
        each.label->SetColor(each.color);
        each.label->Commit();
    }
    letters.clear();
}
