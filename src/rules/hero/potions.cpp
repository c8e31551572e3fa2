#include "rules/hero/potions.h"

#include "data/tables/balance.h"
#include "data/tables/rule_set.h"
#include "engine/base/maths.h"
#include "rules/hero/hero_strength.h"

namespace {

int Swallow(Game& game, Potion potion, bool inFight) {
    const bool heals = potion == Potion::Health;
    int amount =
        (heals ? BalanceOf(game).healPotionAmount : BalanceOf(game).energyPotionAmount)[game.worldInPlay - 1];
    if (inFight) amount = PercentUp(static_cast<float>(amount), 20);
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

bool Has(const Game& game, Potion potion) {
    const Hero& hero = game.hero;
    return potion == Potion::BigHeal  ? hero.hasBigHeal
           : potion == Potion::Energy ? hero.energyPotions > 0
                                      : hero.healPotions > 0;
}

int Drink(Game& game, Potion potion, bool fightIsOpen) {
    if (!Has(game, potion)) return 0;
    if (potion == Potion::BigHeal) {
        game.hero.hasBigHeal = false;
        HealHero(game, game.hero.healthMax / 2);
        return CeilToInt(game.hero.healthMax / 2);
    }
    --CountOf(game, potion);
    return Swallow(game, potion, fightIsOpen || game.fight.on);
}

int TakePotion(Game& game, Potion potion) {
    if (CountOf(game, potion) >= MostPotions)
        return game.Rules().drinksAtLimit ? Swallow(game, potion, false) : 0;
    ++CountOf(game, potion);
    return 0;
}
