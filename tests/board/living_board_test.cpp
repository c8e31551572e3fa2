// Checks what a board shows: covers hide everything, numbers can be read, and there is always some movement.
#include "board/board_play.h"
#include "data/state/game_state.h"
#include "engine/drawing/sprite.h"

namespace {

PixelImage BoardIn(const Play& play) {
    PixelImage board(740, 518);
    board.Blend(play.Picture(), 0, -60);
    return board;
}

class LivingBoard : public BoardPlay {};

TEST_F(LivingBoard, CoversHideEverythingBelow) {
    const std::map<char, DrawnThing> things = {{'b', "blob 14"},  {'d', "giant 14"}, {'r', "rat 3"},
                                               {'c', "beetle 9"}, {'D', "door-1"},   {'k', "key-1"}};
    for (const std::string scene : {"PuzzleBoard", "JourneyBoard"}) {
        PixelImage pictures[2];
        for (const bool full : {false, true}) {
            GameState = {};
            Settings.tileScheme = 0; // otherwise each board chooses its floor at random
            Progress.firstVisits = List<bool>(4);
            if (full)
                OpenDrawnLevel({"b#d~rcb", "#*k~##D", "c#...*d", "d~.@.#b", "b*...~#", "#cD##~k", "dbr*#cd"},
                               things);
            else
                OpenDrawnLevel({"...@", "", "", ""});
            play.Open(scene);
            play.Frames(250); // until the name of the board has faded
            pictures[full] = BoardIn(play);
        }
        EXPECT_TRUE(pictures[0].pixels == pictures[1].pixels) << scene;
    }
}

TEST_F(LivingBoard, ItMovesWhileThePlayerThinks) {
    Open({"..~", ".@~", "m.~"}, {{'m', "blob 1"}});
    play.Frames(250);
    const PixelImage before = BoardIn(play);
    play.Frames(40);
    EXPECT_NE(before.pixels, BoardIn(play).pixels);
}

// The numbers that rise on the board, as boxes around their digits.
std::vector<Rect> Numbers() {
    std::map<GameObject*, Rect> boxes;
    FindComponentWhere([&](Component& component) {
        const auto* sprite = dynamic_cast<KitSprite*>(&component);
        const Vector3 place = component.gameObject->transform.Position();
        if (!sprite || place.z > -9.5f || !component.gameObject->Name().starts_with("Digit") ||
            sprite->SpriteId() == sprite->GetSpriteIdByName("digit-blank"))
            return false;
        const Rect digit = {place.x - 7, place.y - 9, 14, 18};
        Rect& box =
            boxes.try_emplace(component.gameObject->transform.Parent()->gameObject, digit).first->second;
        const float right = std::max(box.x + box.width, digit.x + digit.width);
        box.x = std::min(box.x, digit.x);
        box.width = right - box.x;
        return false;
    });
    std::vector<Rect> found;
    for (const auto& [popup, box] : boxes) found.push_back(box);
    return found;
}

bool Meet(const Rect& a, const Rect& b) {
    return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
}

TEST_F(LivingBoard, NumbersInAFightCoverNeitherEachOtherNorAFigure) {
    for (const GridPoint monster : {GridPoint{2, 3}, {2, 1}, {1, 2}, {3, 2}}) {
        GameState = {};
        std::vector<std::string> rows = {"...", ".@.", "..."};
        rows[3 - monster.y][monster.x - 1] = 'm';
        Open(rows, {{'m', "leech 19"}}); // a leech: its healing shows a number, too
        InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 900;
        int most = 0;
        for (int frame = 0; frame < 120; ++frame) {
            if (frame % 24 == 0) Press(monster.x, monster.y);
            play.Frames(1);
            const std::vector<Rect> numbers = Numbers();
            most = std::max(most, static_cast<int>(numbers.size()));
            for (std::size_t i = 0; i < numbers.size(); ++i) {
                for (std::size_t k = 0; k < i; ++k) EXPECT_FALSE(Meet(numbers[i], numbers[k])) << frame;
                for (const GridPoint figure : {InPlay.hero.cell, monster}) {
                    const Rect head = {64.0f * figure.x - 16, 64.0f * figure.y - 16, 32, 32};
                    EXPECT_FALSE(Meet(numbers[i], head))
                        << frame << ": a figure in " << figure.x << ", " << figure.y;
                }
            }
        }
        EXPECT_GE(most, 4);
    }
}

} // namespace
