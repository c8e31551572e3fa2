#include "rules/bag/finds.h"

#include "data/state/kinds.h"
#include "data/tables/flasks_and_scrolls.h"
#include "data/tables/item_catalogue.h"

#include <algorithm>

namespace {

int WorldOfFinds(const Game& game) {
    return std::clamp(game.worldInPlay, 1, 4);
}

// The lists may be shorter: they come from a file.
bool IsKindKnown(const Game& game, const HeldItem& item) {
    const List<bool>& known = item.kind == HeldKinds::Flask ? game.run.knownFlasks : game.run.knownScrolls;
    return item.item <= known.Count() && known[item.item - 1];
}

} // namespace

HeldItem ThingOnBoard(const Game& game, int boardItem, int number) {
    HeldItem item = {.world = WorldOfFinds(game)};
    if (boardItem == ItemKinds::Wearable) {
        item.item = std::clamp(number, 0, ItemCatalogue::Items.Count() - 1);
        item.kind = ItemCatalogue::Items[item.item].kind;
    } else {
        const bool flask = boardItem == ItemKinds::Flask;
        item.item = std::clamp(number, 1, flask ? FlaskKinds : ScrollKinds);
        item.kind = flask ? HeldKinds::Flask : HeldKinds::Scroll;
        item.identified = IsKindKnown(game, item);
    }
    return item;
}

HeldItem FoundItem(Game& game, int boardItem, int number) {
    constexpr int cursed = 4, outOf = 11;
    HeldItem item = ThingOnBoard(game, boardItem, number);
    item.cursed = item.IsWearable() && game.luck.Range(0, outOf) < cursed;
    return item;
}

HeldItem BoughtItem(const Game& game, int number) {
    return {.kind = ItemCatalogue::Items[number].kind,
            .item = number,
            .world = std::clamp(game.worldOfGoods, 1, 4),
            .identified = true};
}

std::optional<HeldItem> WornThing(const Game& game, int slot) {
    if (const HeldItem* worn = game.hero.bag.At(Bag::FirstWorn + slot)) return *worn;
    if (!game.hero.bought[slot]) return {};
    return HeldItem{
        .kind = slot, .item = ItemCatalogue::OfClass(slot, game.hero.heroClass), .identified = true};
}

void MakeKnown(Game& game, HeldItem& item) {
    item.identified = true;
    if (item.IsWearable()) return;
    List<bool>& known = item.kind == HeldKinds::Flask ? game.run.knownFlasks : game.run.knownScrolls;
    known.resize(std::max(known.size(), static_cast<std::size_t>(item.item)));
    known[item.item - 1] = true;
}

bool IsSold(const Game& game, int item) {
    return ItemCatalogue::Items[item].Grade() == ItemCatalogue::OfOneClass ||
           (game.known && game.known->HasFound(game.hard, item, WorldOfFinds(game)));
}

bool NoteFind(const Game& game, Discoveries& known, const HeldItem& item) {
    const int world = WorldOfFinds(game);
    if (!item.IsWearable() || item.cursed || !item.identified ||
        ItemCatalogue::Items[item.item].Grade() == ItemCatalogue::OfOneClass ||
        known.HasFound(game.hard, item.item, world))
        return false;
    Discoveries::Finds& found = game.hard ? known.foundHard : known.foundNormal;
    found.resize(std::max(found.size(), ItemCatalogue::Items.size()), List<bool>(4));
    found[item.item][world - 1] = true;
    return true;
}

bool MayWear(const Game& game, const HeldItem& item) {
    return item.IsWearable() && ItemCatalogue::Items[item.item].forClass[game.hero.heroClass];
}
