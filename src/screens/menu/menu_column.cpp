#include "screens/menu/menu_column.h"

#include "engine/drawing/stretched_sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"

#include <algorithm>

COMPONENT(MenuColumn)
    .field("step", &MenuColumn::step)
    .field("height", &MenuColumn::height)
    .field("gap", &MenuColumn::gap);

void MenuColumn::Start() {
    List<GameObject*> shown;
    for (int i = 0; i < gameObject->transform.ChildCount(); ++i) {
        GameObject* child = gameObject->transform.Child(i)->gameObject;
        if (child->IsSelfActive()) shown.Add(child);
    }
    const float widest = height / static_cast<float>(std::max(shown.Count(), 1));
    const auto heightOf = [&](const GameObject* item) {
        auto ground = item->GetComponent<StretchedSprite>();
        return ground ? ground->size.y + gap : std::min(step, widest);
    };
    float top = 0;
    for (const GameObject* child : shown) top += heightOf(child) / 2;
    for (GameObject* child : shown) {
        const Vector3 place = child->transform.LocalPosition();
        child->transform.SetLocalPosition({place.x, top - heightOf(child) / 2, place.z});
        top -= heightOf(child);
    }
}
