#include "ui/column.h"

#include "engine/drawing/stretched_sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"

#include <algorithm>

COMPONENT(Column)
    .field("step", &Column::step)
    .field("height", &Column::height)
    .field("gap", &Column::gap)
    .field("window", &Column::window);

void Column::Arrange() {
    if (window) window->SetSize({window->size.x, Height() + 2 * gap});
    float top = Height() / 2;
    for (GameObject* item : Shown()) {
        const Vector3 place = item->transform.LocalPosition();
        item->transform.SetLocalPosition({place.x, top - HeightOf(*item) / 2, place.z});
        top -= HeightOf(*item);
        if (const auto column = item->GetComponent<Column>()) column->Arrange();
    }
}

List<GameObject*> Column::Shown() const {
    List<GameObject*> shown;
    for (int i = 0; i < gameObject->transform.ChildCount(); ++i) {
        GameObject* child = gameObject->transform.Child(i)->gameObject;
        if (child->IsSelfActive()) shown.Add(child);
    }
    return shown;
}

float Column::Height() const {
    float sum = 0;
    for (const GameObject* item : Shown()) sum += HeightOf(*item);
    return sum;
}

float Column::HeightOf(const GameObject& item) const {
    if (const auto column = item.GetComponent<Column>()) return column->Height() + gap;
    if (const auto ground = item.GetComponent<StretchedSprite>()) return ground->size.y + gap;
    return std::min(step, height / static_cast<float>(Shown().Count()));
}
