#include "rules/hero/shop.h"

#include "engine/base/maths.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/prices.h"

#include <algorithm>

namespace {

// It grows by a share of what he has now, not of what he can have.
void RaiseEnergy() {
    InPlay.hero.energyRaised = true;
    InPlay.hero.energyBonusPercent += 20;
    InPlay.hero.energy += static_cast<float>(PercentUp(InPlay.hero.energy, InPlay.hero.energyBonusPercent));
    InPlay.hero.energyMax +=
        static_cast<float>(PercentUp(InPlay.hero.energy, InPlay.hero.energyBonusPercent));
}

} // namespace

Sale BuyUpgrade(const RuleSet& rules, Upgrade upgrade) {
    bool* const places[] = {&InPlay.hero.boughtA, &InPlay.hero.boughtB, &InPlay.hero.boughtC};
    bool& bought = *places[std::min(static_cast<int>(upgrade), 2)];
    const Sale sale = Pay(Currency::Coins, PriceOf(Ware::Upgrade), !bought);
    if (sale != Sale::Done) return sale;
    bought = true;
    switch (upgrade) {
    case Upgrade::Attack: ChangeAttack(rules, 1); break;
    case Upgrade::Defence:
    case Upgrade::SecondDefence: ChangeDefence(rules, 1); break;
    case Upgrade::MonsterMalus:
        InPlay.hero.monsterAttackMalus = 1;
        InPlay.hero.monsterMalusFromGear = true;
        break;
    case Upgrade::VictoryHeal: InPlay.hero.victoryHealFromGear = true; break;
    case Upgrade::Energy: RaiseEnergy(); break;
    }
    return sale;
}

int PriceOf(Potion potion) {
    return PriceOf(potion == Potion::BigHeal ? Ware::BigHeal : Ware::Potion);
}

bool IsAvailable(Potion potion) {
    return potion == Potion::BigHeal ? !InPlay.hero.hasBigHeal : CountOf(potion) < MostPotions;
}

Sale Buy(Potion potion) {
    const Sale sale = Pay(Currency::Coins, PriceOf(potion), IsAvailable(potion));
    if (sale != Sale::Done) return sale;
    if (potion == Potion::BigHeal)
        InPlay.hero.hasBigHeal = true;
    else
        ++CountOf(potion);
    return sale;
}
