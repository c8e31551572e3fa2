#include "rules/hero/shop.h"

#include "engine/base/maths.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/prices.h"

#include <algorithm>

namespace {

// It grows by a share of what he has now, not of what he can have.
void RaiseEnergy(Game& game) {
    game.hero.energyRaised = true;
    game.hero.energyBonusPercent += 20;
    game.hero.energy += static_cast<float>(PercentUp(game.hero.energy, game.hero.energyBonusPercent));
    game.hero.energyMax += static_cast<float>(PercentUp(game.hero.energy, game.hero.energyBonusPercent));
}

} // namespace

Sale BuyUpgrade(Game& game, Upgrade upgrade) {
    bool* const places[] = {&game.hero.boughtA, &game.hero.boughtB, &game.hero.boughtC};
    bool& bought = *places[std::min(static_cast<int>(upgrade), 2)];
    const Sale sale = Pay(game, Currency::Coins, PriceOf(Ware::Upgrade), !bought);
    if (sale != Sale::Done) return sale;
    bought = true;
    switch (upgrade) {
    case Upgrade::Attack: ChangeAttack(game, 1); break;
    case Upgrade::Defence:
    case Upgrade::SecondDefence: ChangeDefence(game, 1); break;
    case Upgrade::MonsterMalus:
        game.hero.monsterAttackMalus = 1;
        game.hero.monsterMalusFromGear = true;
        break;
    case Upgrade::VictoryHeal: game.hero.victoryHealFromGear = true; break;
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
