// Checks what seldom happens at the same time.
#include "board/board_play.h"
#include "data/state/in_play.h"
#include "data/tables/balance.h"
#include "ui/panels.h"

namespace {

class Coincidences : public BoardPlay {
protected:
    // Opens a row of cells and uncovers all of them.
    void Lay(const std::string& row, const std::map<char, DrawnThing>& things = {}) {
        Open({row}, things);
        for (int column = 1; column <= static_cast<int>(row.size()); ++column) {
            Board().covers.OpenBlock({column, 1});
        }
        InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 500;
    }
    void Poison(int strength, int turns = 12) {
        InPlay.hero.poisonDoses = 1;
        InPlay.hero.poisonStrength = strength;
        InPlay.hero.poisonTurns = turns;
    }
};

TEST_F(Coincidences, TheWayLeadsAcrossKeysWithoutTakingThem) {
    for (const char* key : {"key-1", "key-2", "key-3"}) {
        SCOPED_TRACE(key);
        Open({"...", "@k.", "..."}, {{'k', key}});
        Board().covers.OpenBlock({2, 2});
        Go(3, 2);
        EXPECT_EQ(Hero(), (GridPoint{3, 2}));
        EXPECT_EQ(PieceAt({2, 2}), DrawnThing(key));
    }
}

TEST_F(Coincidences, APoisonedHeroCanDieOnTheWayToAFight) {
    Lay("@...m", {{'m', "blob 2"}});
    InPlay.hero.health = 2;
    Poison(9);
    Go(5, 1);
    EXPECT_LE(InPlay.hero.health, 0);
    EXPECT_FALSE(InPlay.fight.on);
    EXPECT_TRUE(Panels::AnyOpen());
}

TEST_F(Coincidences, APoisonedHeroLosesNothingWhenHeAttacksFromWhereHeStands) {
    InPlay.hero.heroClass = HeroKinds::Ranger; // reaches over the wall
    Open({"....", "@##m"}, {{'m', "blob 2"}});
    for (int column = 1; column < 5; ++column) Board().covers.OpenBlock({column, 1});
    InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 500;
    Poison(1);
    Go(4, 1);
    EXPECT_TRUE(InPlay.fight.on);
    EXPECT_EQ(Hero(), (GridPoint{1, 1}));
    EXPECT_EQ(InPlay.hero.poisonTurns, 11);
}

TEST_F(Coincidences, TheFirstDamageOfAFireComesAfterTheFightUnlessTheFireIsOut) {
    for (const int exchanges : {2, 6}) {
        Lay("@m..B", {{'m', "giant 1"}, {'B', "blob 9"}});
        play.Do("key Right");
        for (int i = 2; i < exchanges; ++i) {
            InPlay.foe.health = 99;
            play.Do("key Right");
        }
        InPlay.foe.health = 1;
        play.Do("key Right\nwait 30");
        EXPECT_FALSE(InPlay.fight.on);
        const float health = InPlay.hero.health;
        play.Do("key Right\nwait 10");
        EXPECT_EQ(InPlay.hero.health, health - (exchanges == 2 ? 10 + 5 : 0));
    }
}

TEST_F(Coincidences, HealthFromUncoveredCellsCanSaveAHeroFromPoisonAndFire) {
    Open({"....", "@*..", "...."});
    InPlay.hero.healthMax = InPlay.hero.ownHealth = 500;
    InPlay.hero.health = 11;
    Poison(4);
    play.Do("key Right\nwait 50\nkey Space\nwait 10"); // confirms the step after a pause
    EXPECT_EQ(InPlay.hero.health, 11 - 4 - 10 + 3 * BalanceOf(InPlay).revealHeal[0]);
    EXPECT_FALSE(Panels::AnyOpen());
}

} // namespace
