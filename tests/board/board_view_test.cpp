#include "board/board_play.h"
#include "data/state/cell_place.h"
#include "data/state/game_state.h"
#include "ui/input_locks.h"
#include "ui/panels.h"

namespace {

class BoardViews : public BoardPlay {
protected:
    BoardViews() {
        Open({"@"}, {}, 3);
        InPlay.hero.cell.x = 17;
        InPlay.hero.cell.y = 15;
        Board().view.CentreOnHero();
        play.Frames(12);
    }
    Vector2 View() { return {ViewState.viewX, ViewState.viewY}; }
    // Moves two fingers from one pair of places to another, in steps as a screen reports them.
    void Fingers(Vector2 a, Vector2 b, Vector2 toA, Vector2 toB) {
        const auto both = [&](const char* what, Vector2 first, Vector2 second) {
            play.Do("finger 1 " + std::string(what) + " " + ToText(first.x) + " " + ToText(first.y) +
                    "\nfinger 2 " + what + " " + ToText(second.x) + " " + ToText(second.y));
        };
        both("press", a, b);
        for (int step = 1; step <= 20; ++step) {
            const float part = static_cast<float>(step) / 20;
            both("move", a + (toA - a) * part, b + (toB - b) * part);
        }
        play.Do("finger 1 release\nfinger 2 release\nwait 12");
    }
};

TEST_F(BoardViews, TheNameOfTheBoardStaysAwayOnceItIsRead) {
    EXPECT_TRUE(FindObject("LevelCaption"));
    play.Frames(120); // it is fading now
    play.Do("key Escape\nwait 10\nkey Escape\nwait 10");
    EXPECT_FALSE(Panels::AnyOpen());
    EXPECT_FALSE(FindObject("LevelCaption"));
}

TEST_F(BoardViews, FollowsTwoFingers) {
    const Vector2 before = View();
    Fingers({300, 300}, {380, 300}, {450, 300}, {530, 300});
    EXPECT_EQ(View(), before - (Vector2{2 * 64, 0})) << "the board moves with the fingers";
    EXPECT_FALSE(Panels::AnyOpen());
    EXPECT_FALSE(InputLocks::ViewLocked);
}

TEST_F(BoardViews, FollowsADraggingMouse) {
    const Vector2 before = View();
    play.Do("move 300 300\nkeydown Left Ctrl\nwait 20");
    EXPECT_EQ(View(), before);
    for (int x = 302; x <= 360; x += 2) play.Do("move " + ToText(x) + " 300\nwait 2");
    EXPECT_EQ(View(), before - (Vector2{64, 0})) << "the board does not glide on after a slow movement";
    for (int y = 302; y <= 450; y += 2) play.Do("move 360 " + ToText(y) + "\nwait 2");
    EXPECT_EQ(View(), before + (Vector2{-64, 2 * 64}));
    play.Do("keyup Left Ctrl\nmove 500 300\nwait 12");
    EXPECT_EQ(View(), before + (Vector2{-64, 2 * 64}));
}

TEST_F(BoardViews, WithoutFollowingTheHeroItStillShowsTheCellAhead) {
    Settings.viewFollowsHero = false;
    play.Do("uncover");
    const std::pair<const char*, GridPoint> ways[] = {
        {"Up", {0, 1}}, {"Right", {1, 0}}, {"Down", {0, -1}}, {"Left", {-1, 0}}};
    const auto isSeen = [&](GridPoint cell) {
        const Vector2 place = Board().view.camera->WorldToScreen(PlaceOfCell(cell, 0));
        const Rect seen = Board().pointer.TapArea();
        return seen.Contains(place.x - 31, place.y - 31) && seen.Contains(place.x + 31, place.y + 31);
    };
    for (const auto& [key, move] : ways) {
        for (int step = 0; step < 10; ++step) play.Do("key " + std::string(key) + "\nwait 12");
        EXPECT_TRUE(isSeen(Hero() + move)) << key;
    }
    play.Do("tap 704 75\nwait 20\ntap 704 75\nwait 100"); // far away, into a corner of the picture
    for (const auto& [key, move] : ways) {
        EXPECT_TRUE(isSeen(Hero())) << "before " << key;
        for (int step = 0; step < 3; ++step) play.Do("key " + std::string(key) + "\nwait 12");
        EXPECT_TRUE(isSeen(Hero())) << key;
    }
}

TEST_F(BoardViews, ZoomingKeepsTheHeroInTheMiddle) {
    const auto hero = [this] { return Board().view.camera->WorldToScreen({17 * 64, 15 * 64, 0}); };
    const Vector2 before = hero();
    for (const char* wheel : {"wheel -1", "wheel -1", "wheel 1"}) {
        play.Do(wheel);
        for (int frame = 0; frame < 12; ++frame) {
            EXPECT_LT((hero() - before).Length(), 80) << wheel << ", frame " << frame;
            play.Frames(1);
        }
    }
    EXPECT_EQ(Board().view.camera->Zoom(), 0.75f);
}

TEST_F(BoardViews, APinchZoomsOneStep) {
    Fingers({300, 300}, {500, 300}, {380, 300}, {420, 300});
    EXPECT_EQ(ViewState.zoom, 1);
    Fingers({300, 300}, {500, 300}, {380, 300}, {420, 300});
    EXPECT_EQ(ViewState.zoom, 2);
    Fingers({380, 300}, {420, 300}, {200, 300}, {600, 300});
    EXPECT_EQ(ViewState.zoom, 1);
}

TEST_F(BoardViews, TheZoomIsKept) {
    play.Do("wheel -1\nwait 20");
    GameState = {};
    Open({"@....", "....B"}, {{'B', "blob 9"}});
    play.Frames(90);
    EXPECT_EQ(ViewState.zoom, 1);
}

TEST_F(BoardViews, KeysScrollAStepAtATimeAndStopAtTheEdge) {
    const Vector2 before = View();
    play.Do("key D\nwait 12");
    EXPECT_EQ(View(), before + (Vector2{64, 0}));
    play.Do("keydown W\nwait 600\nkeyup W\nwait 12");
    const Rect area = Board().pointer.TapArea();
    EXPECT_EQ(View().y + area.y + area.height, 64 * 32 - 32) << "the last row is at the edge of the view";
    EXPECT_FALSE(InputLocks::ViewLocked);
}

TEST_F(BoardViews, LiftingFingersDoesNotCloseAPanelThatHasJustOpened) {
    play.Do("finger 1 press 300 300\nfinger 2 press 400 300");
    Panels::Open({.owner = Board().gameObject}); // as if the hero had reached a shop
    play.Do("finger 1 release\nfinger 2 release\nwait 5");
    EXPECT_TRUE(Panels::AnyOpen());
    Panels::Close();
    Board().covers.OpenBlock({17, 15});
    Press(16, 15);
    Press(16, 15);
    Settle();
    EXPECT_EQ(Hero(), (GridPoint{16, 15}));
}

TEST_F(BoardViews, TheNameOfTheBoardIsHiddenByAPanelAndFadesLater) {
    Board().caption->Show();
    play.Do("key Escape\nwait 20");
    EXPECT_TRUE(Panels::AnyOpen());
    EXPECT_FALSE(Board().caption->gameObject->IsActive());
    play.Do("key Escape\nwait 20");
    EXPECT_TRUE(Board().caption->gameObject->IsActive());
    play.Do("wait 400");
    EXPECT_FALSE(Board().caption);
}

TEST_F(BoardViews, WithAPanelOpenFingersAndKeysDoNotMoveIt) {
    const Vector2 before = View();
    Panels::Open({.owner = Board().gameObject});
    Fingers({300, 300}, {380, 300}, {450, 300}, {530, 300});
    play.Do("key D\nwheel -1\nkey Left\nwait 12");
    EXPECT_TRUE(Panels::AnyOpen());
    EXPECT_EQ(View(), before);
    EXPECT_EQ(ViewState.zoom, 0);
    EXPECT_EQ(Hero(), (GridPoint{17, 15}));
}

} // namespace
