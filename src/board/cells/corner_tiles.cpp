#include "board/cells/corner_tiles.h"

#include "board/board.h"
#include "data/state/board_to_open.h"
#include "data/state/cell_place.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/state/player_settings.h"
#include "data/tables/asset_names.h"
#include "engine/base/digest.h"
#include "engine/base/text.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"

namespace {

// The variants of the floor tile for 16 cells, to be shuffled: at first only four of them, then all six.
constexpr Array<int, 16> firstFloors = {0, 0, 0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 2, 2, 3, 3};
constexpr Array<int, 16> moreFloors = {0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 2, 2, 3, 3, 4, 5};
constexpr Color shade = {0.84f, 0.84f, 0.84f, 1}; // darkens every second cell, so that cells can be counted

constexpr struct { float x, y; } layerOffsets[4] = {{0, 0}, {0, 0}, {2, -2}, {4, -4}};

bool Belongs(GridPoint cell, int layer) {
    if (cell.x < 0 || cell.y < 0 || cell.x >= InPlay.level.width || cell.y >= InPlay.level.height)
        return false;
    return layer == 0 ? InPlay.cells.solid[cell] : InPlay.cells.terrain[cell] == layer;
}

float LayerDepth(GridPoint cell, int layer) {
    if (layer == 0) return CellDepth(cell);
    return layer == Terrains::Barrier ? CellDepthFlat(cell)
                                      : 99; // fire and water are drawn below the figures
}

} // namespace

int CornerVariant(bool lowerLeft, bool lowerRight, bool upperLeft, bool upperRight) {
    static constexpr int variants[16] = {-1, 1, 2, 9, 0, 10, 13, 5, 3, 12, 8, 4, 11, 6, 7, 14};
    return variants[8 * lowerLeft + 4 * lowerRight + 2 * upperLeft + upperRight];
}

Ref<GameObject> LayCornerTile(GridPoint cell, int layer) {
    const int variant =
        CornerVariant(Belongs(cell, layer), Belongs({cell.x + 1, cell.y}, layer),
                      Belongs({cell.x, cell.y + 1}, layer), Belongs({cell.x + 1, cell.y + 1}, layer));
    if (variant < 0) return nullptr;
    const std::string ground = NameOfGround(InPlay, layer, TileWorld(InPlay));
    return Instantiate(
        Resources::Load<Prefab>("tiles/" + ground + tileShapes[variant]),
        PlaceOfCell(cell, LayerDepth(cell, layer)) +
            Vector3{CellSize / 2 + layerOffsets[layer].x, CellSize / 2 + layerOffsets[layer].y, 0});
}

List<Ref<GameObject>> LayFloor(RandomSource& random, bool inOrder) {
    List<Ref<GameObject>> floor;
    const std::string prefab = "tiles/floor-" + TileWorld(InPlay) + InPlay.level.tileVariant;
    List<int> bag(firstFloors.begin(), firstFloors.end());
    for (int column = 1; column < InPlay.level.width - 1; ++column) {
        for (int row = 1; row < InPlay.level.height - 1; ++row) {
            const int drawn = inOrder ? 0 : random.Below(bag.Count());
            const int look = bag[drawn];
            bag.RemoveAt(drawn);
            if (bag.empty()) bag.assign(moreFloors.begin(), moreFloors.end());

            floor.Add(Instantiate(Resources::Load<Prefab>(prefab + ToText(look + 1)),
                                  PlaceOfCell({column, row}, 100)));
            if ((column + row) % 2 == 1) floor.back()->GetComponent<KitSprite>()->SetColor(shade);
        }
    }
    return floor;
}

List<Ref<GameObject>> LayEdge() {
    List<Ref<GameObject>> edge;
    const int right = InPlay.level.width - 1, top = InPlay.level.height - 1;
    for (int column = -1; column <= right; ++column) {
        edge.Add(LayCornerTile({column, -1}, Terrains::Barrier));
        edge.Add(LayCornerTile({column, top}, Terrains::Barrier));
    }
    for (int row = 0; row < top; ++row) {
        edge.Add(LayCornerTile({-1, row}, Terrains::Barrier));
        edge.Add(LayCornerTile({right, row}, Terrains::Barrier));
    }
    return edge;
}

void CornerTiles::BuildBoard() {
    // The same board always gets the same flowers.
    RandomSource random(std::stoull(HashText(ToOpen.startText).substr(0, 16), nullptr, 16));
    if (Settings.tileScheme == 1) LayFloor(random, board.rules.floorInOrderInWorld == InPlay.worldInPlay);
    LayEdge();
    for (int layer = 0; layer <= 3; ++layer) {
        for (int column = 0; column < InPlay.level.width - 1; ++column) {
            for (int row = 0; row < InPlay.level.height - 1; ++row) PlaceTile({column, row}, layer);
        }
    }
}

void CornerTiles::PlaceTile(GridPoint cell, int layer) {
    tiles[layer][cell] = LayCornerTile(cell, layer);
}

void CornerTiles::RebuildAround(GridPoint cell, int layer) {
    for (int c = std::max(cell.x - 1, 0); c <= cell.x; ++c) {
        for (int r = std::max(cell.y - 1, 0); r <= cell.y; ++r) {
            Destroy(tiles[layer][c][r]);
            PlaceTile({c, r}, layer);
        }
    }
}

void CornerTiles::RebuildSolidAround(GridPoint cell) {
    RebuildAround(cell, 0);
}

void CornerTiles::RebuildTerrainAround(GridPoint cell) {
    for (const int layer : {Terrains::BurningGround, Terrains::Water}) RebuildAround(cell, layer);
}
