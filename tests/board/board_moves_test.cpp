#include "board/board_play.h"
#include "data/state/cell_place.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/tables/balance.h"
#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "hud/panel/status_panel.h"
#include "rules/cells/way.h"
#include "rules/teach.h"
#include "ui/input_locks.h"
#include "ui/panels.h"

namespace {

// The markers on the way, as names of their prefabs, starting at the hero.
std::string Markers(const BoardPath& path) {
    std::string names;
    for (int i = 1; i < path.cells.Count(); ++i) {
        for (const Ref<GameObject>& marker : FindObjectsWithTag("PathMarker")) {
            const Vector3 place = marker->transform.Position();
            if (place.x == 64.0f * path.cells[i].x && place.y == 64.0f * path.cells[i].y)
                names += (names.empty() ? "" : " ") + marker->Name().substr(0, marker->Name().find(" ("));
        }
    }
    return names;
}

using BoardMoves = BoardPlay;

TEST_F(BoardMoves, TheFirstPressShowsTheWayAndTheSecondWalksIt) {
    Open({".....", ".....", "@...."});
    Board().covers.OpenBlock({4, 2});
    Press(4, 3);
    EXPECT_EQ(Hero(), (GridPoint{1, 1}));
    EXPECT_EQ(Board().path.cells.Count(), 1 + 5);
    EXPECT_EQ(FindObjectsWithTag("PathMarker").Count(), 5);
    Press(4, 3);
    EXPECT_TRUE(InputLocks::TapLocked) << "the hero is walking";
    Settle();
    EXPECT_FALSE(InputLocks::TapLocked);
    EXPECT_EQ(Hero(), (GridPoint{4, 3}));
    EXPECT_EQ(Board().mover.heroBase->transform.Position(), (Vector3{256, 192, CellDepth({4, 3})}));
    EXPECT_EQ(FindObjectsWithTag("PathMarker").Count(), 0);
    EXPECT_FALSE(InPlay.cells.covered[5][4]);
    EXPECT_EQ(PieceAt({4, 3}).what, Piece::Hero);
    EXPECT_TRUE(PieceAt({1, 1}).IsFree());
}

TEST_F(BoardMoves, APressElsewhereShowsAnotherWay) {
    Open({"...", ".@.", "..."});
    Press(3, 2);
    Press(1, 2);
    Press(3, 2);
    EXPECT_EQ(Hero(), (GridPoint{2, 2}));
    EXPECT_EQ(Markers(Board().path), "end-right");
}

TEST_F(BoardMoves, MarkersShowTheWayAndItsEnd) {
    const struct {
        std::vector<std::string> level;
        int heroClass; // class 1 reaches two cells farther
        GridPoint target;
        std::string markers;
        GridPoint stop;
    } cases[] = {
        {{"@...."}, 0, {4, 1}, "straight-horizontal straight-horizontal end-right", {}},
        {{"..", "#.", "@."}, 0, {1, 3}, "bend-left-up straight-vertical bend-left-down end-left", {}},
        {{"@...m"},
         0,
         {5, 1},
         "straight-horizontal straight-horizontal straight-horizontal attack-right",
         {4, 1}},
        {{"@...m"}, 1, {5, 1}, "straight-horizontal reach-horizontal reach-horizontal attack-right", {2, 1}},
        {{"@m..."}, 1, {2, 1}, "attack-right", {1, 1}},
        {{"##m", "##.", "@.."},
         1,
         {3, 3},
         "straight-horizontal bend-left-up reach-vertical attack-up",
         {3, 1}},
    };
    for (const auto& each : cases) {
        GameState = {};
        InPlay.hero.heroClass = each.heroClass;
        Open(each.level, {{'m', "blob 1"}});
        for (int column = 1; column < 6; ++column) Board().covers.OpenBlock({column, 2});
        Press(each.target.x, each.target.y);
        EXPECT_EQ(Markers(Board().path), each.markers) << each.level[0];
        if (each.stop.x) {
            EXPECT_EQ(Board().path.cells[StopBefore(InPlay, Board().path.cells)], each.stop) << each.level[0];
        }
    }
}

TEST_F(BoardMoves, AnArrowKeyIsOneStepHoweverLongItIsHeld) {
    Open({"....", ".@..", "...."});
    play.Do("keydown Right\nwait 60\nkeyup Right\nwait 10");
    EXPECT_EQ(Hero(), (GridPoint{3, 2}));
    play.Do("key Up\nwait 10\nkey Left\nwait 10\nkey Down\nwait 10");
    EXPECT_EQ(Hero(), (GridPoint{2, 2}));
    play.Do("key Down\nwait 10\nkey Down\nwait 10");
    EXPECT_EQ(Hero(), (GridPoint{2, 1})) << "walls around the board stop the hero";
}

TEST_F(BoardMoves, AHeldKeyActsOnce) {
    Open({".....", ".@.m.", "....."}, {{'m', "blob 9"}});
    auto& hero = InPlay.hero;
    hero.healthMax = hero.ownHealth = 1000;
    hero.health = 500;
    hero.healPotions = 5;
    play.Do("keydown 4\nwait 60\nkeyup 4\nwait 10");
    EXPECT_EQ(hero.healPotions, 4);

    play.Do("key Right\nwait 20\nkey Right\nwait 30"); // to the monster, and the first blows
    ASSERT_TRUE(InPlay.fight.on);
    const int before = InPlay.foe.health;
    play.Do("key Return\nwait 60");
    const int blow = before - InPlay.foe.health;
    ASSERT_GT(blow, 0);
    play.Do("keydown Return\nwait 60\nkeyup Return\nwait 10");
    EXPECT_EQ(InPlay.foe.health, before - 2 * blow);
}

TEST_F(BoardMoves, ATapOnTheRocksAroundTheBoardMeansTheCellBesideThem) {
    Open({"...", ".@.", "..."});
    Press(0, 2);
    EXPECT_EQ(ViewState.pointedAt, (GridPoint{1, 2}));
    EXPECT_EQ(Hero(), (GridPoint{2, 2}));
    Press(1, 2);
    Settle();
    EXPECT_EQ(Hero(), (GridPoint{1, 2}));
}

TEST_F(BoardMoves, ATapContinuesAFightThatAKeyHasBegun) {
    Open({"....", "@m..", "...."}, {{'m', "blob 9"}});
    InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 1000;
    play.Do("key Right\nwait 35\nkey Right\nwait 20");
    ASSERT_TRUE(InPlay.fight.on);
    const int health = InPlay.foe.health;
    Press(1, 3);
    EXPECT_LT(InPlay.foe.health, health);
}

TEST_F(BoardMoves, BreakingAWallCostsHealth) {
    const struct {
        int heroClass;
        bool skilled;
        int loss;
    } cases[] = {{0, false, 20}, {1, false, 14}, {1, true, 10}};
    for (const auto& each : cases) {
        GameState = {};
        InPlay.hero.heroClass = each.heroClass;
        Open({".....", ".@#..", "....."});
        if (each.skilled) Teach(Skills::WallCraft);
        InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 100;
        Go(3, 2);
        EXPECT_EQ(Hero(), (GridPoint{3, 2}));
        EXPECT_FLOAT_EQ(InPlay.hero.health, 100 - each.loss + 3 * BalanceOf(InPlay).revealHeal[0]);
        EXPECT_FALSE(InPlay.cells.solid[3][2]);
        EXPECT_TRUE(WaysOf(InPlay).IsFree({3, 2}));
    }
}

TEST_F(BoardMoves, OneFingerWalksAndFights) {
    Open({".....", "@...m....B", "....."}, {{'m', "blob 1"}, {'B', "blob 9"}});
    Board().covers.OpenBlock({4, 2});
    const auto touch = [this](int column, int row) {
        play.Do("finger 1 press " + PlaceOnScreen({column, row}) + "\nwait 4\nfinger 1 release\nwait 2");
    };
    touch(3, 2);
    EXPECT_EQ(Hero(), (GridPoint{1, 2})) << "the first touch only shows the way";
    touch(3, 2);
    Settle();
    EXPECT_EQ(Hero(), (GridPoint{3, 2}));
    touch(5, 2);
    touch(5, 2);
    Settle();
    ASSERT_TRUE(InPlay.fight.on);
    for (int blow = 0; blow < 10 && InPlay.fight.on; ++blow) touch(2, 3);
    EXPECT_FALSE(InPlay.fight.on);
    EXPECT_GT(InPlay.hero.experience, 0);
}

TEST_F(BoardMoves, TwoFingersThatZoomNeitherWalkNorStrike) {
    Open({".....", "@m...", "....."}, {{'m', "blob 1"}});
    const auto zoom = [this](GridPoint cell) {
        play.Do("finger 1 press " + PlaceOnScreen(cell) + "\nwait 4\nfinger 2 press 500 300\nwait 3");
        play.Do("finger 2 move 600 300\nwait 3\nfinger 2 release\nwait 30\nfinger 1 release\nwait 60");
    };
    Press(1, 3);
    zoom({1, 3});
    EXPECT_EQ(Hero(), (GridPoint{1, 2}));
    play.Do("key Right\nwait 60");
    ASSERT_TRUE(InPlay.fight.on);
    const int health = InPlay.foe.health;
    zoom({2, 2});
    EXPECT_EQ(InPlay.foe.health, health);
    play.Do("finger 1 press 300 300\nwait 20");
    EXPECT_LT(InPlay.foe.health, health) << "a finger that stays strikes before it is lifted";
    play.Do("finger 1 release\nwait 30");
}

TEST_F(BoardMoves, AFingerThatRollsMeansTheCellWhereItCameDown) {
    Open({".....", "@....", "....."});
    const Vector2 edge = Board().view.camera->WorldToScreen({64 * 2.5f, 64 * 2, 0});
    const auto at = [&](float x) { return ToText(edge.x + x) + " " + ToText(640 - edge.y) + "\nwait 2\n"; };
    for (int tap = 0; tap < 2; ++tap)
        play.Do("finger 1 press " + at(-5) + "finger 1 move " + at(8) + "finger 1 release\nwait 5");
    Settle();
    EXPECT_EQ(Hero(), (GridPoint{2, 2}));
}

TEST_F(BoardMoves, AFingerMeansTheSameCellWhileTheViewMoves) {
    Open({".....", "@....", "....."});
    Board().view.CentreOnCell({12, 9}, {.seconds = 1, .steady = true});
    play.Frames(2);
    const Vector2 place = Board().view.camera->WorldToScreen({64 * 3, 64 * 2, 0});
    play.Do("finger 1 press " + ToText(place.x) + " " + ToText(640 - place.y) +
            "\nwait 8\nfinger 1 release\nwait 5");
    EXPECT_TRUE(Board().pointer.HasSelected({3, 2}));
}

TEST_F(BoardMoves, ASwipeDoesNotMoveTheHero) {
    Open({".....", "@....", "....."});
    const Vector2 place = Board().view.camera->WorldToScreen({64 * 3, 64 * 2, 0});
    const auto at = [&](float x) { return ToText(place.x + x) + " " + ToText(640 - place.y) + "\nwait 2\n"; };
    for (int swipe = 0; swipe < 3; ++swipe)
        play.Do("finger 1 press " + at(0) + "finger 1 move " + at(60) + "finger 1 release\nwait 20");
    EXPECT_EQ(Hero(), (GridPoint{1, 2}));
}

TEST_F(BoardMoves, APressThatWouldKillTheHeroAsksFirst) {
    for (const char* danger : {"#", "s"}) {
        GameState = {};
        Open({".....", std::string(".@") + danger + "..", "....."}, {{'s', "spike-trap"}});
        InPlay.hero.health = 5;
        Press(3, 2);
        const auto goal = FindObjectsWithTag("PathMarker").back()->GetComponent<KitSprite>();
        EXPECT_NE(goal->GetColor(), Color()) << "the marker is red";
        for (int press = 0; press < 4; ++press) Press(3, 2);
        play.Frames(50);
        EXPECT_EQ(Hero(), (GridPoint{2, 2})) << "quick presses do not answer the question";
        Press(3, 2);
        Settle();
        EXPECT_LE(InPlay.hero.health, 0);
    }
}

TEST_F(BoardMoves, AStepKeyThatWouldKillTheHeroAsksFirst) {
    for (const char* danger : {"#", "s"}) {
        GameState = {};
        Open({".....", std::string(".@") + danger + "..", "....."}, {{'s', "spike-trap"}});
        InPlay.hero.health = 5;
        play.Do("key Right\nwait 10\nkey Right\nwait 30\nkey Right\nwait 320"); // walks on without reading
        EXPECT_EQ(InPlay.hero.health, 5) << danger;
        play.Do("key Right\nwait 10");
        EXPECT_EQ(InPlay.hero.health, 5) << "the question was no longer shown, so the key did not answer it";
        EXPECT_EQ(play.Object("NoticeAnchor")->transform.ChildCount(), 1) << "the question is shown again";
        play.Do("wait 50\nkey Right\nwait 60");
        EXPECT_LE(InPlay.hero.health, 0);
    }
}

TEST_F(BoardMoves, APointerRestingOnASkillDoesNotHideTheCardOfAMarkedWall) {
    Open({"......", ".@b#..", "......"}, {{'b', "skill"}});
    play.Do("key Right\nwait 80");
    ASSERT_EQ(InPlay.hero.energySkills, 1);
    const auto title = [] {
        const Ref<Transform> card = StatusPanel::Instance->inspector.previewAnchor->transform.Child(0);
        return card->FindChild("Title")->GetComponent<KitTextLabel>()->GetText();
    };
    play.Do("move 30 610\nwait 5");
    EXPECT_EQ(title(), "Break");
    InPlay.hero.health = 5;
    play.Do("key Right\nwait 10");
    EXPECT_EQ(title(), "Wall");
    play.Do("move 31 610\nwait 5");
    EXPECT_EQ(title(), "Break");
}

TEST_F(BoardMoves, AStepKeyActsAtOnce) {
    Open({"..m...", ".@#m..", "......"}, {{'m', "blob 9"}});
    InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 1000;
    play.Do("key Right\nwait 30");
    EXPECT_EQ(Hero(), (GridPoint{3, 2}));
    EXPECT_FALSE(InPlay.cells.solid[3][2]);
    play.Do("key Right\nwait 30");
    ASSERT_TRUE(InPlay.fight.on);
    int health = InPlay.foe.health;
    play.Do("key Left\nwait 2");
    EXPECT_EQ(InPlay.foe.health, health) << "there is no monster, so the key does nothing";
    for (const char* key : {"key Right", "key Up"}) { // he fights one monster at a time, and each key chooses
        play.Do(std::string(key) + "\nwait 2");
        EXPECT_LT(InPlay.foe.health, health) << key;
        health = InPlay.foe.health;
    }

    Open({".....", ".@*..", "....."});
    play.Do("key Right\nwait 30");
    EXPECT_EQ(Hero(), (GridPoint{3, 2}));
    EXPECT_GT(InPlay.hero.burnTurns, 0);

    Open({".....", ".@f..", "....."}, {{'f', "wall-face 1"}});
    InPlay.SetWall({3, 2}, true);
    play.Do("key Right\nwait 30");
    EXPECT_TRUE(InPlay.fight.on);
}

TEST_F(BoardMoves, ReturnPressesTheMarkedCellAgain) {
    Open({".....", ".@#m.", "....."}, {{'m', "blob 9"}});
    InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 1000;
    Press(3, 2);
    play.Do("key Return\nwait 30");
    EXPECT_EQ(Hero(), (GridPoint{3, 2}));
    EXPECT_FALSE(InPlay.cells.solid[3][2]);
    Press(4, 2);
    play.Do("key Return\nwait 30");
    ASSERT_TRUE(InPlay.fight.on);
    const int health = InPlay.foe.health;
    play.Do("key Space\nwait 2");
    EXPECT_LT(InPlay.foe.health, health) << "a blow";
}

TEST_F(BoardMoves, AnArmedBreakOpensAWallFromAfar) {
    Open({".....", ".@.#.", "....."});
    Board().covers.OpenBlock({4, 2});
    InPlay.hero.breakArmed = true;
    const float health = InPlay.hero.health;
    Go(4, 2);
    EXPECT_EQ(Hero(), (GridPoint{2, 2}));
    EXPECT_FALSE(InPlay.cells.solid[4][2]);
    EXPECT_FALSE(InPlay.hero.breakArmed);
    EXPECT_FLOAT_EQ(InPlay.hero.health, health);
}

TEST_F(BoardMoves, EscapeOpensTheMenuEvenWithAnArmedSkill) {
    Open({"...", ".@.", "..."});
    InPlay.hero.breakArmed = true;
    play.Do("key Escape\nwait 30");
    EXPECT_TRUE(Panels::AnyOpen());
    EXPECT_TRUE(InPlay.hero.breakArmed);
}

TEST_F(BoardMoves, TheRocksAroundTheBoardCannotBeEntered) {
    Open({"...", ".@.", "..."});
    InPlay.Put({3, 2}, Piece::OfTerrain(Terrains::Barrier));
    InPlay.SetGround({3, 2}, Terrains::Barrier);
    Go(3, 2);
    play.Do("key Right\nwait 30");
    EXPECT_EQ(Hero(), (GridPoint{2, 2}));
    EXPECT_EQ(FindObjectsWithTag("PathMarker").Count(), 0);
}

TEST_F(BoardMoves, StandsStayOnTheirCell) {
    Open({"...", "@s.", "..."}, {{'s', "skill-shop"}});
    play.Do("key Right\nwait 10");
    Panels::Close();
    EXPECT_EQ(InPlay.cells.things[2][2].kind, ItemKinds::SkillShop);
    play.Do("key Right\nwait 10");
    EXPECT_EQ(Hero(), (GridPoint{3, 2}));
    EXPECT_EQ(InPlay.cells.things[2][2].kind, ItemKinds::SkillShop);
}

TEST_F(BoardMoves, PoisonAndFireTakeHealthAtTheEndOfTheWalk) {
    Open({"......", "@.....", "......"});
    for (int column = 2; column <= 6; ++column) Board().covers.OpenBlock({column, 2});
    InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 100;
    InPlay.hero.poisonDoses = InPlay.hero.poisonStrength = 2;
    InPlay.hero.poisonTurns = 2;
    StatusPanel::Instance->Refresh();
    Press(5, 2);
    Press(5, 2);
    const Ref<KitTextLabel> shown = StatusPanel::Instance->hero.healthLabel;
    EXPECT_EQ(shown->GetText(), "100 / 100") << "the hero is still walking";
    Settle();
    EXPECT_FLOAT_EQ(InPlay.hero.health, 100 - 2 * 4) << "the poison lasts for two turns";
    EXPECT_EQ(shown->GetText(), "92 / 100");
    EXPECT_EQ(InPlay.hero.poisonDoses, 0);

    InPlay.hero.burnTurns = 4;
    Go(2, 2);
    EXPECT_FLOAT_EQ(InPlay.hero.health, 92 - 3 * BalanceOf(InPlay).burnDamage[0][1]);
    EXPECT_EQ(InPlay.hero.burnTurns, 1);
}

TEST_F(BoardMoves, WaterPutsTheFireOut) {
    Open({"....", "@~..", "...."});
    InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 100;
    InPlay.hero.burnTurns = 4;
    play.Do("key Right\nwait 10");
    EXPECT_EQ(Hero(), (GridPoint{2, 2}));
    EXPECT_EQ(InPlay.hero.burnTurns, 0);
    EXPECT_FLOAT_EQ(InPlay.hero.health, 100);

    InPlay.hero.burnTurns = 4; // from a monster that he fought in the water
    Go(2, 2);                  // waiting in the water counts, too
    EXPECT_EQ(InPlay.hero.burnTurns, 0);
    EXPECT_FLOAT_EQ(InPlay.hero.health, 100);
}

} // namespace
