#include "data/state/bag.h"

#include "data/levels/separators.h"
#include "data/tables/flasks_and_scrolls.h"
#include "data/tables/item_catalogue.h"
#include "engine/base/log.h"
#include "engine/base/text.h"

#include <algorithm>
#include <utility>

namespace {

constexpr int fields = 8;

// False: the text is not a valid item.
bool Read(const std::string& text, HeldItem& item) {
    const std::vector<std::string> parts = Split(text, Separators::Kind);
    int values[fields];
    if (parts.size() != fields) return false;
    for (int i = 0; i < fields; ++i) {
        if (!TryParseInt(parts[i], values[i])) return false;
    }
    const auto& [kind, number, world, cursed, identified, place, maximum, value] = values;
    const bool wearable = kind >= HeldKinds::Weapon && kind <= HeldKinds::Charm;
    const bool known = wearable ? number >= 0 && number < ItemCatalogue::Items.Count() &&
                                      ItemCatalogue::Items[number].kind == kind
                       : kind == HeldKinds::Flask  ? number >= 1 && number <= FlaskKinds
                       : kind == HeldKinds::Scroll ? number >= 1 && number <= ScrollKinds
                                                   : false;
    const bool placed = place >= 1 && (place <= Bag::Places || (wearable && place == Bag::FirstWorn + kind));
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
        if (!At(place)) return place;
    }
    return 0;
}

bool Bag::Add(HeldItem item) {
    item.cell = FreePlace();
    if (item.cell == 0) return false;
    items.Add(item);
    return true;
}

void Bag::Remove(int place) {
    std::erase_if(items, [=](const HeldItem& item) { return item.cell == place; });
}

void Bag::Move(int from, int to) {
    if (HeldItem* item = At(from)) item->cell = to;
}

std::string TextOf(const Bag& bag) {
    std::string text;
    for (const HeldItem& item : bag.items) {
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

Bag ReadBag(const std::string& text) {
    Bag bag;
    for (const std::string& part : Split(text, Separators::List)) {
        if (part.empty()) continue;
        HeldItem item;
        if (Read(part, item) && !bag.At(item.cell))
            bag.items.Add(item);
        else
            Log::Warning("something in the bag was damaged and is gone: " + part.substr(0, 60));
    }
    return bag;
}
