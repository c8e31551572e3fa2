#include "rules/hero/purse.h"

#include <algorithm>

static constexpr int purseHolds = 999;

int& PurseOf(Currency currency) {
    return currency == Currency::Coins ? InPlay.hero.coins : InPlay.hero.skillPoints;
}

void Earn(Currency currency, int amount) {
    int& purse = PurseOf(currency);
    purse = std::min(purse + amount, purseHolds);
}

Sale Pay(Currency currency, int price, bool available) {
    int& purse = PurseOf(currency);
    if (purse < price) return Sale::TooDear;
    if (!available) return Sale::NotToBeHad;
    purse -= price;
    return Sale::Done;
}
