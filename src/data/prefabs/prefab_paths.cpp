#include "data/prefabs/prefab_paths.h"

#include "data/prefabs/asset_catalog.h"
#include "data/prefabs/editor_prefab_table.h"
#include "data/state/game_state.h"
#include "data/state/level_data.h"
#include "data/tables/balance.h"
#include "data/tables/rule_set.h"
#include "engine/base/text.h"
#include "engine/program/app.h"

#include <set>

static std::set<std::string>* missing = nullptr; // only while MissingPrefabs runs

Ref<Prefab> LoadPrefab(const std::string& path) {
    Ref<Prefab> prefab = Resources::Load<Prefab>(path);
    if (!prefab && missing) missing->insert(path);
    return prefab;
}

PathNames::PathNames(std::initializer_list<std::pair<std::string, std::string>> given) {
    for (const auto& [name, text] : given) names.emplace_back("{" + name + "}", text);
}

std::string PathNames::Fill(const char* path) const {
    std::string filled = path;
    for (const auto& [name, text] : names) filled = Replaced(std::move(filled), name, text);
    return filled;
}

namespace PathEndings {

const char* Full(const Game& game) {
    return StrengthDivisor(game) == 1 ? "-full" : "";
}
std::string Points(const Game& game) {
    return game.Rules().statItemRaisesBase ? "-mode-3" : "";
}

} // namespace PathEndings

List<std::string> MissingPrefabs() {
    const GameStateData state = GameState;
    const LevelDataRecord level = LevelData;
    const AssetCatalogRecord catalog = AssetCatalog;
    const EditorPrefabTableRecord editorTable = EditorPrefabTable;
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
        AssetCatalog.LoadAll(InPlay);
        EditorPrefabTable.Load(InPlay);
    };
    for (int i = 0; i < 4 * 2 * 5; ++i) {
        InPlay.mode = i / 10 + 1;
        InPlay.hard = i / 5 % 2 == 1;
        InPlay.world = InPlay.worldInPlay = InPlay.worldOfGoods = i % 5 + 1;
        Editing.firstHeroLevel = 20 * (InPlay.world - 1) + 1;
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
    AssetCatalog = catalog;
    EditorPrefabTable = editorTable;
    return List<std::string>(found.begin(), found.end());
}

static const bool checksPrefabs = App::AddCheck([](List<std::string>& mistakes) {
    const List<std::string> paths = MissingPrefabs();
    for (const std::string& path : paths)
        mistakes.Add("The game loads " + path + ", and there is no such prefab.");
    return std::string(paths.empty() ? "All" : "Not all") + " prefabs that the game loads by name are there";
});
