#include "data/tables/asset_names.h"

#include "data/state/kinds.h"
#include "data/state/player_settings.h"
#include "data/tables/balance.h"
#include "data/tables/rule_set.h"
#include "engine/base/text.h"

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

std::string FaceOf(int heroClass, const std::string& figure) {
    return "face-" + ToText(heroClass) + (figure == FigureSuffixB ? FigureSuffixB : FigureSuffixA);
}

namespace PathEndings {

std::string Full(const Game& game) {
    return StrengthDivisor(game) == 1 ? "-full" : "";
}
std::string Points(const Game& game) {
    return game.Rules().statItemRaisesBase ? "-mode-3" : "";
}

} // namespace PathEndings
