#include "rules/bag/bag_use.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/item_catalogue.h"
#include "rules/bag/worn_effects.h"

HeldItem TakeThing(Game& game, GridPoint cell, const Thing& thing) {
    game.cells.things[cell] = {};
    const HeldItem found = FoundItem(game, thing.kind, thing.number);
    game.hero.bag.Add(found);
    return found;
}

Fit FitOf(const Game& game, const HeldItem& item) {
    if (!MayWear(game, item)) return Fit::NotForHim;
    const HeldItem* worn = game.hero.bag.At(item.WornPlace());
    return worn && worn->cursed ? Fit::CursedThere : Fit::Good;
}

void PutOn(Game& game, int place) {
    HeldItem& item = *game.hero.bag.At(place);
    HeldItem* worn = game.hero.bag.At(item.WornPlace());
    const auto change = [&] {
        if (worn) worn->cell = place;
        item.cell = item.WornPlace();
    };
    ChangeWorn(game, change, item.WornPlace());
}

Sale PayToIdentify(Game& game, const HeldItem& item, const BagPrices& prices) {
    return Pay(game, Currency::Coins, prices.identify, !item.identified);
}

// Also works on unidentified items. A hero who can't pay gets the same answer for all of them, so he can't
// test for curses for free.
Sale PayToLiftCurse(Game& game, const HeldItem& item, const BagPrices& prices) {
    const bool hides = item.IsWearable() && !item.identified && game.hero.skillPoints < prices.liftCurse;
    return Pay(game, Currency::SkillPoints, prices.liftCurse, item.cursed || hides);
}

void FreeOfCurse(Game& game, int place) {
    HeldItem& item = *game.hero.bag.At(place);
    const auto free = [&] {
        item.identified = true;
        item.cursed = false;
        item.value = -1;
    };
    ChangeWorn(game, free, place);
}

int PriceOf(const HeldItem& item) {
    constexpr int smallPrice = 20; // of flasks and scrolls
    if (!item.IsWearable()) return smallPrice;
    return item.cursed && item.identified ? 0 : ItemCatalogue::Items[item.item].price / 4;
}

void SellThing(Game& game, int place) {
    Earn(game, Currency::Coins, PriceOf(*game.hero.bag.At(place)));
    ChangeWorn(
        game, [&] { game.hero.bag.Remove(place); }, place);
}
