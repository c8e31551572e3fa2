#include "rules/bag/bag.h"

#include "data/levels/separators.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/tables/item_catalogue.h"
#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/base/text.h"

#include <algorithm>
#include <utility>

namespace {

constexpr int fields = 8, lastPlace = 43;

int KindOf(int number) {
    const std::string_view category = ItemCatalogue::Items[number].category;
    return category == ItemCategories::Weapon   ? HeldKinds::Weapon
           : category == ItemCategories::Armour ? HeldKinds::Armour
                                                : HeldKinds::Charm;
}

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

// False: no such thing can be.
bool Read(const std::string& text, HeldItem& item) {
    const std::vector<std::string> parts = Split(text, Separators::Kind);
    int values[fields];
    if (parts.size() != fields) return false;
    for (int i = 0; i < fields; ++i) {
        if (!TryParseInt(parts[i], values[i])) return false;
    }
    const auto& [kind, number, world, cursed, identified, place, maximum, value] = values;
    const bool wearable = kind >= HeldKinds::Weapon && kind <= HeldKinds::Charm;
    const bool known = wearable
                           ? number >= 0 && number < ItemCatalogue::Items.Count() && KindOf(number) == kind
                       : kind == HeldKinds::Flask  ? number >= 1 && number <= FlaskKinds
                       : kind == HeldKinds::Scroll ? number >= 1 && number <= ScrollKinds
                                                   : false;
    const bool placed = place >= 1 && (place <= Bag::Places || (wearable && place == 41 + kind));
    if (!known || !placed || world < 1 || world > 4) return false;
    item = {kind, number, world, cursed != 0, identified != 0, place, maximum, value};
    return true;
}

} // namespace

HeldItem* Bag::At(int place) {
    const auto found = std::ranges::find(items, place, &HeldItem::cell);
    return found == items.end() ? nullptr : &*found;
}

int Bag::FreePlace() const {
    for (int place = 1; place <= Places; ++place) {
        if (std::ranges::find(items, place, &HeldItem::cell) == items.end()) return place;
    }
    return 0;
}

bool Bag::Add(HeldItem item) {
    item.cell = FreePlace();
    if (item.cell == 0) return false;
    items.Add(item);
    Store();
    return true;
}

void Bag::Remove(int place) {
    std::erase_if(items, [=](const HeldItem& item) { return item.cell == place; });
    Store();
}

void Bag::Move(int from, int to) {
    if (HeldItem* item = At(from)) item->cell = to;
    Store();
}

void Bag::Store() const {
    InPlay.hero.bagText = SaveToText();
    InPlay.hero.bagFull = FreePlace() == 0;
}

std::string Bag::SaveToText() const {
    std::string text;
    for (const HeldItem& item : items) {
        bool first = true;
        for (const int value : {item.kind, item.item, item.world, static_cast<int>(item.cursed),
                                static_cast<int>(item.identified), item.cell, item.maximum, item.value}) {
            if (!std::exchange(first, false)) text += Separators::Kind;
            text += ToText(value);
        }
        text += Separators::List;
    }
    return text;
}

void Bag::LoadFromText(const std::string& text) {
    items.clear();
    for (const std::string& part : Split(text, Separators::List)) {
        if (part.empty()) continue;
        HeldItem item;
        if (Read(part, item) && !At(item.cell))
            items.Add(item);
        else
            Log::Warning("something in the bag was damaged and is gone: " + part.substr(0, 60));
    }
    Store();
}

bool IsThing(int boardItem) {
    return boardItem >= ItemKinds::Wearable && boardItem <= ItemKinds::Scroll;
}

HeldItem ThingOnBoard(Game& game, int boardItem, int number) {
    HeldItem item = {.world = WorldOfFinds(game)};
    if (boardItem == ItemKinds::Wearable) {
        item.item = std::clamp(number, 0, ItemCatalogue::Items.Count() - 1);
        item.kind = KindOf(item.item);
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
    return {.kind = KindOf(number), .item = number, .world = WorldOfFinds(game), .identified = true};
}

std::optional<HeldItem> WornThing(const Game& game, Bag& bag, int slot) {
    if (const HeldItem* worn = bag.At(Bag::Places + 1 + slot)) return *worn;
    const bool bought[] = {game.hero.boughtA, game.hero.boughtB, game.hero.boughtC};
    constexpr int firstOfClass = 52, classes = 5; // in the catalogue
    if (!bought[slot]) return {};
    return HeldItem{
        .kind = slot, .item = firstOfClass + classes * slot + game.hero.heroClass, .identified = true};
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
    return ItemCatalogue::Items[item].grade == "d" || Found(game)[item][WorldOfFinds(game) - 1];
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
