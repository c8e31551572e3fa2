#include "data/prefabs/prefab_paths.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "data/tables/balance.h"
#include "data/tables/rule_set.h"
#include "engine/base/text.h"
#include "engine/objects/prefab.h"
#include "engine/program/app.h"

#include <set>

static std::set<std::string>* missing = nullptr; // only while MissingPrefabs runs

Ref<Prefab> LoadPrefab(const std::string& path) {
    Ref<Prefab> prefab = Resources::Load<Prefab>(path);
    if (!prefab && missing) missing->insert(path);
    return prefab;
}

std::string NameOfGround(const Game& game, int ground, int world) {
    const bool numbered = Settings.tileScheme == 0;
    const std::string ofWorld = "-world-" + ToText(world);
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

List<std::string> MissingPrefabs() {
    const GameStateData state = GameState;
    const LevelDataRecord level = LevelData;
    std::set<std::string> found;
    missing = &found;
    int round = 0; // goes through the heroes while the rest changes
    const auto loadAll = [&] {
        InPlay.hero.heroClass = round % 5;
        const bool firstLook = round / 5 % 2 == 0;
        Progress.firstLooks.Fill(firstLook);
        ++round;
        LevelData.LoadTilePrefabs(InPlay);
        LevelData.LoadPrefabs(InPlay);
        for (int ground = 0; ground <= Terrains::Water; ++ground) {
            const std::string name = NameOfGround(InPlay, ground, InPlay.world);
            LoadPrefab("hud/" + name + "-preview");
            LoadPrefab("editor/" + name + "-button");
        }
    };
    for (int i = 0; i < 4 * 2 * 5; ++i) {
        InPlay.mode = i / 10 + 1;
        InPlay.hard = i / 5 % 2 == 1;
        InPlay.world = InPlay.worldInPlay = InPlay.worldOfGoods = i % 5 + 1;
        Settings.tileScheme = 0;
        for (InPlay.level.tileTheme = 1; InPlay.level.tileTheme <= 6; ++InPlay.level.tileTheme) loadAll();
        Settings.tileScheme = 1;
        for (const char* variant : {TileVariantA, TileVariantB}) {
            InPlay.level.tileVariant = variant;
            loadAll();
        }
    }
    missing = nullptr;
    GameState = state;
    LevelData = level;
    return List<std::string>(found.begin(), found.end());
}

static const bool checksPrefabs = App::AddCheck([](List<std::string>& mistakes) {
    const List<std::string> paths = MissingPrefabs();
    for (const std::string& path : paths)
        mistakes.Add("The game loads " + path + ", and there is no such prefab.");
    return std::string(paths.empty() ? "All" : "Not all") + " prefabs that the game loads by name are there";
});
