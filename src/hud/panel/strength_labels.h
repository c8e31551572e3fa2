// Attack or defence in up to three labels: the value without its bonus, the bonus, and the total.
#pragma once

#include "engine/drawing/label.h"

struct StrengthLabels {
    Ref<KitTextLabel> base, bonus, total;

    void Show(float strength, int steps, float sum) const; // steps of 10 percent
};
