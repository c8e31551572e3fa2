#include "rules/bag/flasks.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "rules/hero/ailments.h"
#include "rules/hero/hero_strength.h"

#include <algorithm>

namespace {

int Hurt(const RuleSet& rules, int amount) {
    const int loss = std::clamp(amount, 0, std::max(static_cast<int>(InPlay.hero.health) - 1, 0));
    LoseHealth(rules, loss, EndCauses::Poison);
    return -loss;
}

int Heal(float amount) {
    const float before = InPlay.hero.health;
    HealHero(amount);
    return static_cast<int>(InPlay.hero.health - before);
}

Flasks::Draught WorkOf(const RuleSet& rules, int flask) {
    using namespace Flasks;
    const int world = InPlay.worldInPlay - 1;
    switch (flask) {
    case Bitter: return {.health = Hurt(rules, InPlay.balance.spikeDamage[world]), .hurts = true};
    case Health: return {.health = Heal(InPlay.hero.healthMax)};
    case Energy: {
        const float before = InPlay.hero.energy;
        InPlay.hero.energy = InPlay.hero.energyMax;
        return {.energy = static_cast<int>(InPlay.hero.energy - before)};
    }
    case Quenching:
        QuenchBurn();
        return {.health = Heal(static_cast<float>(InPlay.balance.healPotionAmount[world]))};
    case Weakness: WeakenHero(rules); return {.hurts = true};
    case Venom: {
        // Who has worse in his blood already takes no harm at once.
        const int strength = InPlay.balance.poisonStrengthTable[3 * world];
        const bool worse = strength > InPlay.hero.poisonStrength;
        PoisonHero(strength);
        return {.health = worse ? Hurt(rules, InPlay.balance.poisonTrapDamage[world]) : 0, .hurts = worse};
    }
    case Strength: ChangeAttack(rules, 1); return {};
    case Armour: ChangeDefence(rules, 1); return {};
    default: return {};
    }
}

} // namespace

Flasks::Draught Flasks::Drink(const RuleSet& rules, int flask) {
    const Draught draught = WorkOf(rules, flask);
    if (draught.hurts) InPlay.hero.unseen = false;
    return draught;
}
