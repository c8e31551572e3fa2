#include "rules/hero/shop.h"

#include "engine/base/maths.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/prices.h"

#include <algorithm>

namespace {

// It grows by a share of what he has now, not of what he can have.
void RaiseEnergy() {
    GameState.EnergyRaised = true;
    GameState.EnergyBonusPercent += 20;
    GameState.Energy += static_cast<float>(PercentUp(GameState.Energy, GameState.EnergyBonusPercent));
    GameState.EnergyMax += static_cast<float>(PercentUp(GameState.Energy, GameState.EnergyBonusPercent));
}

} // namespace

Sale BuyUpgrade(const RuleSet& rules, Upgrade upgrade) {
    bool* const places[] = {&GameState.GearABought, &GameState.GearBBought, &GameState.GearCBought};
    bool& bought = *places[std::min(static_cast<int>(upgrade), 2)];
    const Sale sale = Pay(Currency::Coins, PriceOf(Ware::Upgrade), !bought);
    if (sale != Sale::Done) return sale;
    bought = true;
    switch (upgrade) {
    case Upgrade::Attack: ChangeAttack(rules, 1); break;
    case Upgrade::Defence:
    case Upgrade::SecondDefence: ChangeDefence(rules, 1); break;
    case Upgrade::MonsterMalus:
        GameState.MonsterAttackMalus = 1;
        GameState.MonsterMalusFromGear = true;
        break;
    case Upgrade::VictoryHeal: GameState.VictoryHealFromGear = true; break;
    case Upgrade::Energy: RaiseEnergy(); break;
    }
    return sale;
}

int PriceOf(Potion potion) {
    return PriceOf(potion == Potion::BigHeal ? Ware::BigHeal : Ware::Potion);
}

bool IsAvailable(Potion potion) {
    return potion == Potion::BigHeal ? !GameState.HealItemHeld : CountOf(potion) < MostPotions;
}

Sale Buy(Potion potion) {
    const Sale sale = Pay(Currency::Coins, PriceOf(potion), IsAvailable(potion));
    if (sale != Sale::Done) return sale;
    if (potion == Potion::BigHeal)
        GameState.HealItemHeld = true;
    else
        ++CountOf(potion);
    return sale;
}
