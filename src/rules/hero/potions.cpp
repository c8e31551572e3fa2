#include "rules/hero/potions.h"

#include "data/state/level_data.h"
#include "engine/base/maths.h"
#include "rules/hero/hero_strength.h"

#include <utility>

namespace {

int Swallow(Potion potion) {
    const bool heals = potion == Potion::Health;
    int amount = (heals ? InPlay.balance.healPotionAmount : InPlay.balance.energyPotionAmount)[InPlay.worldInPlay - 1];
    if (InPlay.fight.On) amount = PercentUp(static_cast<float>(amount), 20);
    if (heals)
        HealHero(static_cast<float>(amount));
    else
        GainEnergy(amount);
    return amount;
}

} // namespace

int& CountOf(Potion potion) {
    return potion == Potion::Health ? InPlay.hero.healPotions : InPlay.hero.energyPotions;
}

int Drink(Potion potion) {
    if (potion == Potion::BigHeal) {
        if (!std::exchange(InPlay.hero.hasBigHeal, false)) return 0;
        HealHero(InPlay.hero.healthMax / 2);
        return CeilToInt(InPlay.hero.healthMax / 2);
    }
    if (CountOf(potion) == 0) return 0;
    --CountOf(potion);
    return Swallow(potion);
}

int TakePotion(const RuleSet& rules, Potion potion) {
    if (CountOf(potion) >= MostPotions) return rules.DrinksAtLimit ? Swallow(potion) : 0;
    ++CountOf(potion);
    return 0;
}
