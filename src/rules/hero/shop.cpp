#include "rules/hero/shop.h"

#include "engine/base/maths.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/prices.h"

#include <algorithm>

namespace {

// The gain is a share of the energy that the hero has now, not of his maximum.
void RaiseEnergy(Game& game) {
    Hero& hero = game.hero;
    hero.energyBonusPercent += 20;
    const int gain = PercentUp(hero.energy, hero.energyBonusPercent);
    hero.ownEnergy +=
        static_cast<float>(PercentUp(hero.energy + static_cast<float>(gain), hero.energyBonusPercent));
    RecomputeHero(game);
    GainEnergy(game, gain);
}

} // namespace

Sale BuyUpgrade(Game& game, Upgrade upgrade) {
    bool& bought = game.hero.bought[std::min(static_cast<int>(upgrade), 2)];
    const Sale sale = Pay(game, Currency::Coins, PriceOf(Ware::Upgrade), !bought);
    if (sale != Sale::Done) return sale;
    bought = true;
    switch (upgrade) {
    case Upgrade::Attack: ChangeAttack(game, 1); break;
    case Upgrade::Defence:
    case Upgrade::SecondDefence: ChangeDefence(game, 1); break;
    case Upgrade::MonsterMalus: game.hero.monsterAttackMalus = 1; break;
    case Upgrade::VictoryHeal: RecomputeHero(game); break;
    case Upgrade::Energy: RaiseEnergy(game); break;
    }
    return sale;
}

int PriceOf(Potion potion) {
    return PriceOf(potion == Potion::BigHeal ? Ware::BigHeal : Ware::Potion);
}

bool IsAvailable(Game& game, Potion potion) {
    return potion == Potion::BigHeal ? !game.hero.hasBigHeal : CountOf(game, potion) < MostPotions;
}

Sale Buy(Game& game, Potion potion) {
    const Sale sale = Pay(game, Currency::Coins, PriceOf(potion), IsAvailable(game, potion));
    if (sale != Sale::Done) return sale;
    if (potion == Potion::BigHeal)
        game.hero.hasBigHeal = true;
    else
        ++CountOf(game, potion);
    return sale;
}
