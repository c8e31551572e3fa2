#include "ui/gauge.h"

#include "engine/base/text.h"
#include "engine/drawing/sprite.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"
#include "ui/scene_parts.h"

#include <algorithm>

COMPONENT(Gauge);

void Gauge::Awake() {
    filling = gameObject->GetComponent<StretchedSprite>();
    fullSize = filling->size;
    place = gameObject->transform.LocalPosition();
}

static float ShareOf(float value, float maximum) {
    return maximum > 0 ? Clamp01(value / maximum) : 0;
}

void Gauge::Show(const Ref<Gauge>& gauge, const Ref<KitTextLabel>& label, float value, float maximum) {
    if (gauge) gauge->SetShare(ShareOf(value, maximum));
    Write(label, ToText(std::max(CeilToInt(value), 0)) + " / " + ToText(CeilToInt(maximum)));
}

void ShowUprightBar(const Ref<GameObject>& bar, float value, float maximum) {
    if (bar) bar->GetComponent<KitSprite>()->SetScale({100, 100 * ShareOf(value, maximum), 100});
}

void Gauge::SetShare(float share) {
    // Any value above 0 can be seen: the filling is never shorter than its two round ends.
    const float length = share > 0 ? std::max(fullSize.x * share, fullSize.y) : 0;
    filling->SetSize({length, fullSize.y});
    gameObject->transform.SetLocalPosition({place.x - (fullSize.x - length) / 2, place.y, place.z});
}
