#include "rules/hero/purse.h"

#include <algorithm>

int& PurseOf(Game& game, Currency currency) {
    return currency == Currency::Coins ? game.hero.coins : game.hero.skillPoints;
}

int Earn(Game& game, Currency currency, int amount) {
    int& purse = PurseOf(game, currency);
    const int before = purse;
    purse = std::min(purse + amount, PurseHolds);
    return purse - before;
}

Sale Pay(Game& game, Currency currency, int price, bool available) {
    if (!available) return Sale::NotToBeHad; // checked first, because more coins would not help
    int& purse = PurseOf(game, currency);
    if (purse < price) return Sale::TooDear;
    purse -= price;
    return Sale::Done;
}
