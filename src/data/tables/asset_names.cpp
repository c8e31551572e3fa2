#include "data/tables/asset_names.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/tables/balance.h"
#include "data/tables/rule_set.h"
#include "engine/base/text.h"

#include <algorithm>

// clang-format off
static constexpr const char* names[] = { // by kind; what goes into the bag has its own
    "skill", "heal-potion", "energy-potion", "attack-bonus", "defence-bonus", "coin-pile", "skill-shop",
    "offer-stand", "curse-trap", "spike-trap", "poison-trap",
    "door-1", "key-1", "door-2", "key-2", "door-3", "key-3",
    "portal-1", "portal-2", "portal-3", "portal-4", "portal-5", "portal-6",
    "message-sign", "", "", "", "exit",
    "talker-a", "talker-b", "seller-c", "seller-d", "talker-e", "fire-source",
};
// clang-format on
static_assert(std::size(names) == ItemKinds::Count);

std::string NameOfItem(int kind) {
    return names[std::clamp(kind, 0, ItemKinds::Count - 1)];
}

std::string TileWorld(const Game& game) {
    return ToText(game.level.style == 2 || game.worldInPlay == 5 ? 5 : game.world);
}

std::string NameOfGround(const Game& game, int ground, const std::string& world) {
    const bool numbered = Settings.tileScheme == 0;
    const std::string ofWorld = "-world-" + world;
    switch (ground) {
    case Terrains::Barrier: return numbered ? "barrier" : "barrier" + ofWorld + game.level.tileVariant;
    case Terrains::BurningGround: return "fire";
    case Terrains::Water: return "water";
    default: return "wall" + (numbered ? "-set-" + ToText(game.level.tileTheme) : ofWorld);
    }
}

namespace PathEndings {

std::string Full(const Game& game) {
    return StrengthDivisor(game) == 1 ? "-full" : "";
}
std::string Points(const Game& game) {
    return game.Rules().statItemRaisesBase ? "-mode-3" : "";
}

} // namespace PathEndings
