#include "editor/piece_pictures.h"

#include "data/state/game_state.h"
#include "data/tables/balance.h"
#include "editor/piece_stock.h"
#include "engine/base/text.h"

std::string MonsterPicture(int kind, int level) {
    // The fifth world has those of the fourth.
    const int world = std::min(InPlay.world, 4), tier = kind <= 5 ? GradeOfLevel(level) : 1;
    return "monsters-" + ToText(world) + "/kind-" + ToText(kind) + "-" + ToText(tier);
}

std::string ItemPicture(int kind) {
    // By their place on the palette.
    static constexpr Array<const char*, 30> pictures = {
        "skill",      "heal-potion", "energy-potion", "attack-bonus", "defence-bonus", "coin-pile",
        "skill-shop", "offer-stand", "curse-trap",    "spike-trap",   "poison-trap",   "door-1",
        "key-1",      "door-2",      "key-2",         "door-3",       "key-3",         "portal-1",
        "portal-2",   "portal-3",    "portal-4",      "portal-5",     "portal-6",      "message-sign",
        "talker-a",   "talker-b",    "seller-c",      "seller-d",     "talker-e",      "fire-source",
    };
    return std::string("items/") + pictures[PaletteItem(kind)];
}
