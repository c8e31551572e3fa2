#include "editor/piece_pictures.h"

#include "data/state/game_state.h"
#include "data/tables/balance.h"
#include "data/tables/monster_catalogue.h"
#include "editor/piece_stock.h"

std::string MonsterPicture(int kind, int level) {
    return PictureOf({.kind = kind, .world = InPlay.world, .grade = GradeOfLevel(level)}, false);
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
