#include "hud/panel/strength_labels.h"

#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "ui/scene_parts.h"

RECORD(StrengthLabels)
    .field("base", &StrengthLabels::base)
    .field("bonus", &StrengthLabels::bonus)
    .field("total", &StrengthLabels::total);

static constexpr Color raised = {0.71f, 0.85f, 0.29f}, lowered = {1, 0.5f, 0.53f};

void StrengthLabels::Show(float strength, int steps, float sum) const {
    Write(base, ToText(CeilToInt(strength)));
    if (bonus) bonus->SetColor(steps > 0 ? raised : lowered);
    Write(bonus, steps == 0 ? "" : ToSignedText(10 * steps) + "%");
    Write(total, steps == 0 ? "" : "= " + ToText(CeilToInt(sum)));
}
