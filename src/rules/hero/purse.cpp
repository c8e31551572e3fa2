#include "rules/hero/purse.h"

#include <algorithm>

static constexpr int purseHolds = 999;

int& PurseOf(Currency currency) {
    return currency == Currency::Coins ? GameState.Coins : GameState.SkillPoints;
}

void Earn(Currency currency, int amount) {
    int& purse = PurseOf(currency);
    purse = std::min(purse + amount, purseHolds);
}
