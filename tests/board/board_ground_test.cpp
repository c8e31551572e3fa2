#include "board/board_play.h"

#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "engine/objects/world.h"

#include <algorithm>

namespace {

using BoardGround = BoardPlay;

// All visible corner tiles, by prefab and place.
std::vector<std::string> Tiles() {
    std::vector<std::string> tiles;
    World::ForEachActive([&](GameObject& object) {
        const std::string kind = object.Name().substr(0, object.Name().find('-'));
        if (kind == "wall" || kind == "barrier" || kind == "fire" || kind == "water") {
            const Vector3 place = object.transform.Position();
            tiles.push_back(object.Name() + " " + ToText(place.x) + " " + ToText(place.y) + " " +
                            ToText(place.z));
        }
        return true;
    });
    std::sort(tiles.begin(), tiles.end());
    return tiles;
}

TEST_F(BoardGround, AChangedBoardLooksLikeOneBuiltThatWay) {
    Open({"##..*.", "@###*.", ".##..."});
    for (const GridPoint wall : {GridPoint{2, 1}, GridPoint{3, 2}}) {
        InPlay.SetWall(wall, false);
        Board().tiles.RebuildSolidAround(wall);
    }
    InPlay.SetGround({6, 2}, Terrains::BurningGround);
    Board().tiles.RebuildTerrainAround({6, 2});
    InPlay.SetGround({5, 3}, 0);
    Board().tiles.RebuildTerrainAround({5, 3});
    play.Frames(1);
    const std::vector<std::string> changed = Tiles();
    ASSERT_FALSE(changed.empty());
    Open({"##....", "@#.#**", "..#..."});
    EXPECT_EQ(changed, Tiles());
}

TEST(BoardView, IsCentredOnTheHeroAtEachZoom) {
    const struct {
        int zoomLevel;
        Vector2 corner;
    } cases[] = {{0, {384, 128}}, {1, {320, 0}}, {2, {192, -192}}};
    for (const auto& each : cases) EXPECT_EQ(ViewAround({640, 512}, each.zoomLevel, 512, 640), each.corner);
}

TEST_F(BoardGround, TheHeroIsInViewWhereverHeStands) {
    Open({"@"}, {}, 3);
    for (const GridPoint cell : {GridPoint{1, 1}, {34, 30}, {17, 5}}) {
        for (int zoom = 0; zoom < 3; ++zoom) {
            InPlay.hero.cell.x = cell.x;
            InPlay.hero.cell.y = cell.y;
            Board().view.Zoom(zoom == 0 ? -2 : 1);
            if (zoom == 0) Board().view.CentreOnHero();
            play.Frames(12);
            const Vector2 place = Board().view.camera->WorldToScreen({64.0f * cell.x, 64.0f * cell.y, 0});
            const Rect area = Board().pointer.TapArea();
            EXPECT_TRUE(area.Contains(place.x - 32, place.y - 32)) << cell.x << " at zoom " << zoom;
            EXPECT_TRUE(area.Contains(place.x + 32, place.y + 32)) << cell.x << " at zoom " << zoom;
        }
    }
}

} // namespace
