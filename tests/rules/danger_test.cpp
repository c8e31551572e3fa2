// Checks which cells would kill the hero.
#include "board/drawn_level.h"
#include "data/levels/level_grids.h"
#include "data/levels/level_text.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "play.h"
#include "rules/cells/way.h"
#include "rules/hero/ailments.h"
#include "rules/monsters/monster_list.h"
#include "rules/monsters/monster_states.h"
#include "rules/turn/turn.h"

#include <gtest/gtest.h>

namespace {

class Danger : public testing::Test {
protected:
    // Puts something beside the hero, and covered ground behind it.
    void Meet(const std::string& thing) {
        GameState = {};
        OpenDrawnLevel({"....", "@x..", "...."}, {{'x', thing}});
        OpenLevel(InPlay, ToOpen.levelText);
        CoverBoard(InPlay);
        OpenAround(InPlay, InPlay.hero.cell);
        InPlay.hero.healthMax = InPlay.hero.ownHealth = 500;
    }
    // The highest health with which the step would kill the hero.
    int Deadly() {
        for (int health = 1; health < 400; ++health) {
            InPlay.hero.health = static_cast<float>(health);
            if (!WouldKillHero(InPlay, thing)) return health - 1;
        }
        return 400;
    }
    const GridPoint thing = {2, 2};
};

TEST_F(Danger, IsTheDamageMinusTheHealingByUncoveredCells) {
    const int seen = 3 * 3; // three new cells heal 3 each
    const struct {
        std::string thing;
        int poisonInHim, deadly;
    } cases[] = {
        {"coin-pile", 0, 0},
        {"spike-trap", 0, 15 - seen},
        {"poison-trap", 0, 0},
        {"fire-source", 0, 10 + 5 - seen},
        {"coin-pile", 20, 20 - seen},  // poison takes effect with the step
        {"spike-trap", 20, 35 - seen}, // both poison and spikes
        {"blob 1", 0, 6},              // no throw takes less
        {"blob 1", 20, 26},            // poison takes effect before the fight
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.thing);
        Meet(each.thing);
        InPlay.hero.poisonDoses = each.poisonInHim > 0;
        InPlay.hero.poisonStrength = each.poisonInHim;
        InPlay.hero.poisonTurns = 9;
        EXPECT_EQ(Deadly(), each.deadly);
        InPlay.hero.health = 0;
        EXPECT_FALSE(WouldKillHero(InPlay, thing)) << "nothing can kill a defeated hero";
        InPlay.hero.health = 1;
        InPlay.boardWon = true;
        EXPECT_FALSE(WouldKillHero(InPlay, thing)) << "he has already left the board";
        InPlay.boardWon = false;
    }
}

TEST_F(Danger, OfADisguiseIsThatOfWhatThePlayerSees) {
    for (const bool isWall : {false, true}) {
        int deadly[2];
        for (const bool isMonster : {false, true}) {
            Meet(isMonster ? (isWall ? "wall-face 9" : "hoard 9") : isWall ? "-" : "coin-pile");
            if (isWall) InPlay.SetWall(thing, true);
            InPlay.hero.heroClass = HeroKinds::Mage; // sees through neither
            PoisonHero(InPlay, 20);
            deadly[isMonster] = Deadly();
            EXPECT_FALSE(BlowCouldKillHero(InPlay, thing));
        }
        EXPECT_EQ(deadly[0], deadly[1]);
        EXPECT_GT(deadly[0], 0);
    }
}

// A trap and a monster that he doesn't see bar the short way, and he goes round them.
TEST_F(Danger, IsThatOfTheWayThatTheHeroGoes) {
    for (const char* unseen : {"spike-trap", "hoard 4"}) {
        GameState = {};
        InPlay.mode = Modes::Journey;
        OpenDrawnLevel({".......", ".#####.", "@..x..."}, {{'x', unseen}});
        for (auto& column : InPlay.cells.covered) column.Fill(false);
        PoisonHero(InPlay, 1);
        int asked = 0;
        for (int health = 1; health < 30; ++health) {
            InPlay.hero.health = static_cast<float>(health);
            Game trial = InPlay;
            GoTo(trial, {5, 1});
            EXPECT_EQ(WouldKillHero(InPlay, {5, 1}), trial.hero.health <= 0) << unseen << health;
            asked += trial.hero.health <= 0;
        }
        EXPECT_GT(asked, 4) << "the short way has four steps";
    }
}

TEST_F(Danger, NobodyKnowsWhatAWallLeavesIfAMonsterStopsTheHeroOnTheWay) {
    for (const bool hunts : {false, true}) {
        GameState = {};
        InPlay.mode = Modes::Journey;
        OpenDrawnLevel({"...m...", "@.....#"}, {{'m', "rat 4"}});
        for (auto& column : InPlay.cells.covered) column.Fill(false);
        MonsterList::Begin(InPlay);
        InPlay.hero.health = 50;
        if (hunts) InPlay.monsters[0].state = MonsterStates::Hunting;
        EXPECT_EQ(HealthLeftAt(InPlay, {7, 1}).has_value(), !hunts);
    }
}

TEST_F(Danger, TheCardWarnsBeforeADeadlyBlow) {
    int fallen = 0, safe = 0;
    for (int fight = 0; fight < Amount(200, 2000); ++fight) {
        GameState = {};
        InPlay.mode = fight % 2 == 0 ? Modes::Puzzle : Modes::Journey;
        const int kind = fight / 2 % MonsterKinds::Hoard;
        const bool isFar = fight % 3 == 0; // poison weakens the hero on the way
        const GridPoint monster = {isFar ? 5 : 2, 1};
        OpenDrawnLevel({isFar ? "@...m" : "@m"}, {{'m', Piece::OfMonster(kind, 4)}});
        if (isFar) PoisonHero(InPlay, 4);
        for (auto& column : InPlay.cells.covered) column.Fill(false);
        MonsterList::Begin(InPlay);
        InPlay.hero.attackBase = 8;
        InPlay.hero.defenceBase = 4;
        InPlay.luck = RandomSource(static_cast<std::uint64_t>(fight));
        InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 90;
        while (!WouldKillHero(InPlay, monster)) { // until the hero is healthy enough for the poison
            const bool isWarned = BlowCouldKillHero(InPlay, monster);
            safe += !isWarned;
            const Turn turn = GoTo(InPlay, monster);
            if (std::holds_alternative<ThrowDue>(turn.back())) Throw(InPlay, DrawSides(InPlay));
            if (InPlay.hero.health <= 0) {
                ++fallen;
                EXPECT_TRUE(isWarned) << "fight " << fight;
            }
            if (!InPlay.fight.on || InPlay.hero.health <= 0) break;
        }
    }
    EXPECT_GT(fallen, 20);
    EXPECT_GT(safe, 2 * fallen);
}

TEST_F(Danger, ChangesNothing) {
    for (const char* thing : {"fire-source", "poison-trap", "key-1", "snake 3"}) {
        Meet(thing);
        InPlay.hero.health = 5;
        const std::string before = GameState.Describe(), level = LevelTextOf(InPlay);
        WouldKillHero(InPlay, {2, 2});
        EXPECT_EQ(GameState.Describe(), before);
        EXPECT_EQ(LevelTextOf(InPlay), level);
        EXPECT_TRUE(InPlay.cells.covered[3][2]);
        EXPECT_FALSE(WaysOf(InPlay).IsFree({3, 2}));
    }
}

} // namespace
