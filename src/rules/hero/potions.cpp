#include "rules/hero/potions.h"

#include "data/state/level_data.h"
#include "engine/base/maths.h"
#include "rules/hero/hero_strength.h"

#include <utility>

namespace {

int Swallow(Potion potion) {
    const bool heals = potion == Potion::Health;
    int amount =
        (heals ? LevelData.HealPotionAmount : LevelData.EnergyPotionAmount)[GameState.CurrentWorld - 1];
    if (GameState.Fight.On) amount = PercentUp(static_cast<float>(amount), 20);
    if (heals)
        HealHero(static_cast<float>(amount));
    else
        GainEnergy(amount);
    return amount;
}

} // namespace

int& CountOf(Potion potion) {
    return potion == Potion::Health ? GameState.HealPotionCount : GameState.EnergyPotionCount;
}

int Drink(Potion potion) {
    if (potion == Potion::BigHeal) {
        if (!std::exchange(GameState.HealItemHeld, false)) return 0;
        HealHero(GameState.HealthMax / 2);
        return CeilToInt(GameState.HealthMax / 2);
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
