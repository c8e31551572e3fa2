#include "data/tables/item_names.h"

#include "data/state/kinds.h"

#include <algorithm>

static constexpr const char* names[] = {
    // by kind; what goes into the bag has its own
    "skill",
    "heal-potion",
    "energy-potion",
    "attack-bonus",
    "defence-bonus",
    "coin-pile",
    "skill-shop",
    "offer-stand",
    "curse-trap",
    "spike-trap",
    "poison-trap",
    "door-1",
    "key-1",
    "door-2",
    "key-2",
    "door-3",
    "key-3",
    "portal-1",
    "portal-2",
    "portal-3",
    "portal-4",
    "portal-5",
    "portal-6",
    "message-sign",
    "",
    "",
    "",
    "exit",
    "talker-a",
    "talker-b",
    "seller-c",
    "seller-d",
    "talker-e",
    "fire-source",
};
static_assert(std::size(names) == ItemKinds::Count);

std::string NameOfItem(int kind) {
    return names[std::clamp(kind, 0, ItemKinds::Count - 1)];
}
