#include "rules/fight/fight_formula.h"

#include "engine/base/maths.h"

#include <algorithm>

BlowFigures FiguresOf(int attack, int defence, int bonus, int percent) {
    BlowFigures blow = {.attack = attack, .defence = defence, .bonus = bonus, .percent = percent};
    const float share = static_cast<float>(blow.BeforeDice() * percent) / 100;
    blow.damage = blow.BeforeDice() + (percent > 0 ? CeilToInt(share) : FloorToInt(share));
    // A blow does at least a tenth of the attack.
    const int least = std::max(PercentUp(static_cast<float>(attack), 10), 1);
    blow.raised = blow.damage < least;
    blow.damage = std::max(blow.damage, least);
    return blow;
}
