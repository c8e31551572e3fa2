#include "rules/bag/finds.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/tables/item_catalogue.h"
#include "engine/base/random.h"

#include <algorithm>

namespace {

int WorldOfFinds(const Game& game) {
    return std::clamp(game.worldInPlay, 1, 4);
}

List<bool>& KnownOf(Game& game, int kind) {
    BoardRecord& board = Progress.boards[game.mode];
    List<bool>& known = kind == HeldKinds::Flask ? board.knownFlasks : board.knownScrolls;
    const std::size_t kinds = kind == HeldKinds::Flask ? FlaskKinds : ScrollKinds;
    if (known.size() < kinds) known.resize(kinds); // an older game knew fewer
    return known;
}

} // namespace

bool IsThing(int boardItem) {
    return boardItem >= ItemKinds::Wearable && boardItem <= ItemKinds::Scroll;
}

HeldItem ThingOnBoard(Game& game, int boardItem, int number) {
    HeldItem item = {.world = WorldOfFinds(game)};
    if (boardItem == ItemKinds::Wearable) {
        item.item = std::clamp(number, 0, ItemCatalogue::Items.Count() - 1);
        item.kind = ItemCatalogue::Items[item.item].kind;
    } else {
        const bool flask = boardItem == ItemKinds::Flask;
        item.item = std::clamp(number, 1, flask ? FlaskKinds : ScrollKinds);
        item.kind = flask ? HeldKinds::Flask : HeldKinds::Scroll;
        item.identified = IsKnown(game, item);
    }
    return item;
}

HeldItem FoundItem(Game& game, int boardItem, int number) {
    constexpr int cursed = 4, outOf = 11;
    HeldItem item = ThingOnBoard(game, boardItem, number);
    item.cursed = item.IsWearable() && Random::Range(0, outOf) < cursed;
    return item;
}

HeldItem BoughtItem(const Game& game, int number) {
    return {.kind = ItemCatalogue::Items[number].kind,
            .item = number,
            .world = WorldOfFinds(game),
            .identified = true};
}

std::optional<HeldItem> WornThing(const Game& game, int slot) {
    if (const HeldItem* worn = game.hero.bag.At(Bag::FirstWorn + slot)) return *worn;
    if (!game.hero.bought[slot]) return {};
    return HeldItem{
        .kind = slot, .item = ItemCatalogue::OfClass(slot, game.hero.heroClass), .identified = true};
}

bool IsKnown(Game& game, const HeldItem& item) {
    return item.identified || (!item.IsWearable() && KnownOf(game, item.kind)[item.item - 1]);
}

void MakeKnown(Game& game, HeldItem& item) {
    item.identified = true;
    if (!item.IsWearable()) KnownOf(game, item.kind)[item.item - 1] = true;
}

static List<List<bool>>& Found(const Game& game) {
    return game.hard ? Progress.foundHard : Progress.foundNormal;
}

bool IsSold(const Game& game, int item) {
    return ItemCatalogue::Items[item].Grade() == ItemCatalogue::OfOneClass ||
           Found(game)[item][WorldOfFinds(game) - 1];
}

// Boards that players build and play are no place to find things for good.
static bool FindsCount(const Game& game) {
    return game.mode == Modes::Campaign ? game.campaign.number != -1 : ToOpen.origin == PlayModes::Course;
}

bool NoteFind(const Game& game, const HeldItem& item) {
    List<List<bool>>& found = Found(game);
    if (!FindsCount(game) || !item.IsWearable() || item.cursed || !item.identified ||
        item.item >= found.Count())
        return false;
    auto&& noted = found[item.item][WorldOfFinds(game) - 1];
    if (noted) return false;
    noted = true;
    return true;
}

bool MayWear(const Game& game, const HeldItem& item) {
    return item.IsWearable() && ItemCatalogue::Items[item.item].forClass[game.hero.heroClass];
}

int ActionOfScroll(int scroll) {
    constexpr int actions[20] = {3, 20, 11, 18, 7, 13, 5, 16, 14, 9, 8, 12, 4, 6, 1, 17, 10, 2, 19, 15};
    return scroll <= 20 ? actions[scroll - 1] : 0;
}
