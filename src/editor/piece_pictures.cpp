#include "editor/piece_pictures.h"

#include "data/game_state.h"
#include "data/level_data.h"
#include "editor/piece_stock.h"
#include "engine/text.h"

std::string MonsterPicture(int kind, int level) {
    // The fifth world has those of the fourth.
    const int world = std::min(GameState.World, 4), tier = kind <= 5 ? LevelData.LevelTier[level] : 1;
    return "monsters-" + ToText(world) + "/kind-" + ToText(kind) + "-" + ToText(tier);
}

std::string ItemPicture(int kind) {
    // By their place on the palette.
    static constexpr Array<int, 30> pictures = {13, 3,  0,  7,  11, 5,  2,  1, 9, 16, 17, 12, 10, 4,  21,
                                                19, 20, 14, 23, 22, 15, 18, 8, 6, 25, 24, 26, 27, 28, 29};
    return "items/" + ToText(pictures[PaletteItem(kind)]);
}
