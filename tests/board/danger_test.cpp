// Checks the question before a deadly step: a hero dies exactly if the game has asked, to a point of health.
#include "board/board.h"
#include "board/drawn_level.h"
#include "data/state/game_state.h"
#include "engine/base/text.h"
#include "hud/panel/status_panel.h"
#include "play.h"
#include "rules/cells/hidden_things.h"
#include "rules/turn/turn.h"
#include "screens/taps.h"

#include <gtest/gtest.h>

namespace {

constexpr GridPoint there = {4, 2};

class DangerOnTheBoard : public testing::TestWithParam<const char*> {
protected:
    // Puts something beside a healthy hero and covered ground behind it. `poison` is its strength.
    void Meet(char thing, int health, int poison) {
        GameState = {};
        Progress.firstVisits = List<bool>(4);
        OpenDrawnLevel({".......", "..@" + std::string(1, thing) + "..b", "......."}, {{'s', "spike-trap"},
                                                                                       {'v', "poison-trap"},
                                                                                       {'f', "fire-source"},
                                                                                       {'m', "blob 8"},
                                                                                       {'b', "blob 9"}});
        play.Open(GetParam());
        play.Frames(65);
        Put(health, poison);
    }
    static void Put(int health, int poison) {
        InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = static_cast<float>(health);
        InPlay.hero.poisonDoses = poison > 0;
        InPlay.hero.poisonStrength = poison;
        InPlay.hero.poisonTurns = 9;
    }
    static bool IsForetold() { return WouldKillHero(InPlay, there); }
    void Go(GridPoint cell = there) {
        const int presses = WouldKillHero(InPlay, cell) ? 3 : 2; // one more to answer the question
        for (int press = 0; press < presses; ++press) Press(cell);
    }
    void Press(GridPoint cell) { play.Do("tap " + PlaceOnScreen(cell) + "\nwait 50"); }
    Play play{""};
};

TEST_P(DangerOnTheBoard, AHeroDiesExactlyWhenTheGameHasAsked) {
    const struct {
        char thing;
        int poison;
    } cases[] = {{'s', 0}, {'v', 0}, {'f', 0}, {'*', 0}, {'#', 0}, {'.', 20}, {'s', 20}};
    for (const auto& [thing, poison] : cases) {
        SCOPED_TRACE(thing + ToText(poison));
        int health = 1;
        Meet(thing, health, poison);
        if (IsHidden(InPlay, InPlay.cells.things[there])) {
            EXPECT_EQ(IsForetold(), poison > 0) << "a question would reveal a hidden trap";
            continue;
        }
        for (; IsForetold(); ++health) Put(health + 1, poison);
        for (const int tried : {health - 1, health}) {
            if (tried == 0) continue;
            Meet(thing, tried, poison);
            Go();
            EXPECT_EQ(InPlay.hero.cell, there);
            EXPECT_EQ(InPlay.hero.health <= 0, tried < health) << tried;
        }
    }
}

TEST_P(DangerOnTheBoard, WaitingThatWouldKillAPoisonedHeroAsksFirst) {
    for (const int poison : {20, 19}) {
        Meet('.', 20, poison);
        Press(InPlay.hero.cell);
        Press(InPlay.hero.cell);
        EXPECT_EQ(InPlay.hero.health, poison == 20 ? 20 : 1);
    }
    Meet('.', 20, 20);
    Go(InPlay.hero.cell);
    EXPECT_LE(InPlay.hero.health, 0);
}

// He walks to a monster that looks like a wall, although the armed skill would open a wall from afar.
TEST_P(DangerOnTheBoard, AHeroStopsBeforePoisonKillsHimInATurnThatNobodyExpected) {
    for (const int health : {3, 1}) { // with 1 already the first step is too much
        GameState = {};
        Progress.firstVisits = List<bool>(4);
        OpenDrawnLevel({".......", "@.....w", "......."}, {{'w', "wall-face 1"}});
        play.Open(GetParam());
        play.Do("uncover\nwait 65");
        Put(health, 1);
        InPlay.hero.heroClass = HeroKinds::Mage;
        InPlay.hero.breakArmed = true;
        Board::Instance->Refresh();
        const GridPoint wall = {7, 2};
        EXPECT_FALSE(WouldKillHero(InPlay, wall)) << "it would reveal the monster";
        Press(wall);
        Press(wall);
        EXPECT_EQ(InPlay.hero.health, 1);
        EXPECT_EQ(InPlay.hero.cell, GridPoint(health, 2));
        EXPECT_TRUE(StatusPanel::Instance->IsInSight("hud/deadly-notice"));
        Press(wall);
        EXPECT_LE(InPlay.hero.health, 0);
    }
}

TEST_P(DangerOnTheBoard, TheQuestionGoesWithTheNextPress) {
    const auto isAsked = [] { return StatusPanel::Instance->IsInSight("hud/deadly-notice"); };
    for (const char* next : {"key Left", "key Right"}) { // does something else, or fights while the dice roll
        Meet('m', 1, 0);
        play.Do("key Right\nwait 50");
        EXPECT_TRUE(isAsked());
        play.Do(std::string(next) + "\nwait 5");
        EXPECT_FALSE(isAsked()) << next;
    }
}

TEST_P(DangerOnTheBoard, AnAnswerCountsOnlyWhileTheQuestionCanBeRead) {
    for (const char* other : {"key F5", "wait 1"}) { // the notice that the board was saved replaces it
        Meet('#', 1, 0);
        play.Do(std::string("key Right\nwait 50\n") + other + "\nwait 50\nkey Right\nwait 50");
        EXPECT_EQ(InPlay.hero.health > 0, other[0] == 'k');
    }
}

TEST_P(DangerOnTheBoard, ABlowAsksIfPoisonWouldKillTheHero) {
    Meet('m', 500, 0);
    Go();
    play.Frames(300); // the dice lie still
    ASSERT_TRUE(InPlay.fight.on);
    Put(20, 20);
    Press(there);
    EXPECT_EQ(InPlay.hero.health, 20);
    Press(there);
    EXPECT_LE(InPlay.hero.health, 0);
}

INSTANTIATE_TEST_SUITE_P(Boards, DangerOnTheBoard, testing::Values("PuzzleBoard", "JourneyBoard"));

} // namespace
