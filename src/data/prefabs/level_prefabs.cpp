// The prefabs of the level's theme.
#include "data/prefabs/prefab_paths.h"
#include "data/state/game_state.h"
#include "data/state/level_data.h"
#include "data/tables/rule_set.h"
#include "engine/base/text.h"

std::string TileWorld(const Game& game) {
    return ToText(game.level.style == 2 || game.worldInPlay == 5 ? 5 : game.world);
}

void LevelDataRecord::LoadTilePrefabs(const Game& game) {
    const bool numbered = Settings.tileScheme == 0;
    const std::string world = "tiles/world-" + TileWorld(game);
    const std::string sets[4] = {
        numbered ? "tiles/set-" + ToText(game.level.tileTheme) : world,
        numbered ? "tiles/barrier" : world + "-barrier-" + game.level.tileVariant,
        numbered ? "tiles/fire" : "tiles/world-fire",
        numbered ? "tiles/water" : "tiles/world-water",
    };
    for (int set = 0; set < 4; ++set) {
        for (int shape = 0; shape < 15; ++shape) {
            TilePrefabs[15 * set + shape] = LoadPrefab(sets[set] + tileShapes[shape]);
        }
    }
}

void LevelDataRecord::LoadPrefabs(Game& game) {
    game.hero.figure = Progress.firstLooks[game.hero.heroClass] ? FigureSuffixA : FigureSuffixB;
    HeroFigure = LoadPrefab("hero/figure-" + ToText(game.hero.heroClass) + game.hero.figure);
    if (Settings.tileScheme == 1) {
        const std::string floor = "tiles/floor-" + TileWorld(game) + game.level.tileVariant;
        for (int look = 0; look < 6; ++look) FloorPrefabs[look] = LoadPrefab(floor + ToText(look + 1));
    }
}
