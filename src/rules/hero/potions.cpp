#include "rules/hero/potions.h"

#include "data/tables/balance.h"
#include "engine/base/maths.h"
#include "rules/hero/hero_strength.h"

#include <utility>

namespace {

int Swallow(Game& game, Potion potion) {
    const bool heals = potion == Potion::Health;
    int amount =
        (heals ? BalanceOf(game).healPotionAmount : BalanceOf(game).energyPotionAmount)[game.worldInPlay - 1];
    if (game.fight.on) amount = PercentUp(static_cast<float>(amount), 20);
    if (heals)
        HealHero(game, static_cast<float>(amount));
    else
        GainEnergy(game, amount);
    return amount;
}

} // namespace

int& CountOf(Game& game, Potion potion) {
    return potion == Potion::Health ? game.hero.healPotions : game.hero.energyPotions;
}

int Drink(Game& game, Potion potion) {
    if (potion == Potion::BigHeal) {
        if (!std::exchange(game.hero.hasBigHeal, false)) return 0;
        HealHero(game, game.hero.healthMax / 2);
        return CeilToInt(game.hero.healthMax / 2);
    }
    if (CountOf(game, potion) == 0) return 0;
    --CountOf(game, potion);
    return Swallow(game, potion);
}

int TakePotion(Game& game, Potion potion) {
    if (CountOf(game, potion) >= MostPotions) return game.Rules().drinksAtLimit ? Swallow(game, potion) : 0;
    ++CountOf(game, potion);
    return 0;
}
