#include "editor/editor_ground.h"

#include "board/cells/corner_tiles.h"
#include "data/state/cell.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/state/player_settings.h"
#include "engine/objects/scene.h"

EditorGround::EditorGround() : random(Random::NewSeed()) {}

void EditorGround::Build() {
    for (const Ref<GameObject>& tile : floor) Destroy(tile);
    for (const Ref<GameObject>& tile : edge) Destroy(tile);
    floor.clear();
    for (auto& layer : tiles) {
        for (auto& column : layer) {
            for (Ref<GameObject>& tile : column) {
                Destroy(tile);
                tile = nullptr;
            }
        }
    }

    if (Settings.tileScheme == 1) floor = LayFloor(random);
    edge = LayEdge();
    for (int column = 0; column < InPlay.level.width - 1; ++column) {
        for (int row = 0; row < InPlay.level.height - 1; ++row) {
            const int terrain = InPlay.cells.terrain[column][row];
            if (terrain == Terrains::Barrier || terrain == Terrains::BurningGround)
                InPlay.Put({column, row}, {}); // removes the item there
            for (int layer = 0; layer < 4; ++layer) {
                tiles[layer][column][row] = LayCornerTile({column, row}, layer);
            }
        }
    }
}

void EditorGround::RebuildAround(GridPoint cell, Ground ground) {
    const int layer = static_cast<int>(ground);
    for (int c = cell.x - 1; c <= cell.x; ++c) {
        for (int r = cell.y - 1; r <= cell.y; ++r) {
            Ref<GameObject>& tile = tiles[layer][c][r];
            Destroy(tile);
            tile = LayCornerTile({c, r}, layer);
        }
    }
}
