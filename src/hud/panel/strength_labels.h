// Attack or defence in up to three labels: without its bonus, the bonus, and what comes of it.
#pragma once

#include "engine/drawing/label.h"

struct StrengthLabels {
    Ref<KitTextLabel> base, bonus, total;

    void Show(float strength, int steps, float sum) const; // steps of 10 percent
};
