#include "rules/bag/bag_use.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/item_catalogue.h"
#include "rules/bag/worn_effects.h"
#include "rules/hero/purse.h"

void TakeThing(Game& game, Bag& bag, GridPoint cell, const Piece& thing) {
    game.Put(cell, Piece::OfHero());
    bag.Add(FoundItem(game, thing.kind, thing.number));
}

Fit FitOf(const Game& game, Bag& bag, const HeldItem& item) {
    if (!MayWear(game, item)) return Fit::NotForHim;
    const HeldItem* worn = bag.At(item.WornPlace());
    return worn && worn->cursed ? Fit::CursedThere : Fit::Good;
}

void PutOn(Game& game, Bag& bag, int place) {
    HeldItem& item = *bag.At(place);
    HeldItem* worn = bag.At(item.WornPlace());
    ChangeWorn(game, bag, [&] {
        if (worn) worn->cell = place;
        item.cell = item.WornPlace();
    });
}

void FreeOfCurse(Game& game, Bag& bag, int place) {
    HeldItem& item = *bag.At(place);
    ChangeWorn(game, bag, [&] {
        item.identified = true;
        item.cursed = false;
        item.value = -1;
    });
}

int PriceOf(const HeldItem& item) {
    constexpr int smallPrice = 20; // of flasks and scrolls
    if (!item.IsWearable()) return smallPrice;
    return item.cursed && item.identified ? 0 : ItemCatalogue::Items[item.item].price / 4;
}

void SellThing(Game& game, Bag& bag, int place) {
    Earn(game, Currency::Coins, PriceOf(*bag.At(place)));
    ChangeWorn(game, bag, [&] { bag.Remove(place); });
}
