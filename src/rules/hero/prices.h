// Prices of stalls and tents on the board. Those of gear are in the item catalogue, those of talking figures
// in their level.
#pragma once

enum class Ware { Upgrade, Potion, BigHeal, FirstSkill, SecondSkill, Cure };

constexpr int PriceOf(Ware ware) {
    switch (ware) {
    case Ware::Upgrade: return 70; // coins
    case Ware::Potion: return 50;
    case Ware::BigHeal: return 100;
    case Ware::FirstSkill: return 50; // skill points
    case Ware::SecondSkill: return 100;
    case Ware::Cure: return 40;
    }
    return 0;
}
