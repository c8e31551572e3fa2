#include "board/board_play.h"
#include "data/state/game_state.h"
#include "hud/panel/status_panel.h"
#include "rules/teach.h"
#include "ui/input_locks.h"
#include "ui/panels.h"

namespace {

class Fights : public BoardPlay {
protected:
    // The hero two cells to the left of a monster, on an open board. A boss is far away.
    void Meet(const DrawnThing& monster, int heroClass = 0) {
        GameState = {};
        InPlay.hero.heroClass = heroClass;
        Open({"@.m..........B"}, {{'m', monster}, {'B', "blob 9"}});
        for (int column = 1; column < 6; ++column) Board().covers.OpenBlock({column, 2});
        InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 500;
    }
    // Two presses: the hero goes there, and both strike once.
    void Attack(int column, int row) { Go(column, row); }
    void Strike() {
        Press(InPlay.foe.cell.x, InPlay.foe.cell.y);
        play.Frames(2);
    }
};

TEST_F(Fights, TheHeroWalksToTheMonsterAndBothStrike) {
    Meet("blob 4");
    Attack(3, 1);
    EXPECT_EQ(Hero(), (GridPoint{2, 1}));
    EXPECT_TRUE(InPlay.fight.on);
    EXPECT_TRUE(InputLocks::PathLocked);
    const int taken = PlainBlowOnHero(InPlay), dealt = PlainBlowOnMonster(InPlay, taken);
    EXPECT_EQ(InPlay.hero.health, 500 - taken);
    EXPECT_EQ(InPlay.foe.health, InPlay.foe.healthMax - dealt);
    play.Do("key Left\nwait 5"); // there is no monster on that side
    EXPECT_EQ(InPlay.hero.health, 500 - taken);
    play.Do("key Right\nwait 5");
    EXPECT_EQ(InPlay.hero.health, 500 - 2 * taken);
    Strike();
    EXPECT_EQ(InPlay.hero.health, 500 - 3 * taken);
    EXPECT_EQ(InPlay.foe.health, InPlay.foe.healthMax - 3 * dealt);
}

TEST_F(Fights, ADefeatedMonsterGivesItsReward) {
    Meet("blob 1");
    Attack(3, 1);
    for (int i = 0; i < 8 && InPlay.fight.on; ++i) Strike();
    EXPECT_FALSE(InPlay.fight.on);
    EXPECT_FALSE(InputLocks::PathLocked);
    EXPECT_EQ(InPlay.hero.coins, 10);
    EXPECT_EQ(InPlay.hero.skillPoints, 10);
    EXPECT_EQ(InPlay.hero.experience, 10);
    EXPECT_TRUE(PieceAt({3, 1}).IsFree());
    EXPECT_EQ(PieceAt({2, 1}).what, Piece::Hero);
    play.Frames(70);
    EXPECT_FALSE(Board().cellObjects[3][1]);
    EXPECT_FALSE(Panels::AnyOpen());
    Go(4, 1);
    EXPECT_EQ(Hero(), (GridPoint{4, 1})) << "the monster's cell is free";
}

TEST_F(Fights, StrikesTooManyAreNoSteps) {
    Meet("blob 1");
    Attack(3, 1);
    while (InPlay.fight.on) play.Do("key Right\nwait 7");
    play.Do("key Right\nwait 7\nkey Right\nwait 60");
    EXPECT_EQ(Hero(), (GridPoint{2, 1}));
    play.Do("key Right\nwait 30");
    EXPECT_EQ(Hero(), (GridPoint{3, 1}));
}

TEST_F(Fights, AMonsterComesNearerToAHeroWhoReachesFar) {
    Meet("blob 9", 1);
    InPlay.Put({2, 1}, Piece::OfItem(ItemKinds::FirstPortal)); // between them; it stays there
    Attack(3, 1);
    EXPECT_EQ(Hero(), (GridPoint{1, 1}));
    EXPECT_EQ(InPlay.hero.health, 500) << "the monster only comes nearer and does not strike";
    EXPECT_LT(InPlay.foe.health, InPlay.foe.healthMax);
    EXPECT_EQ(InPlay.foe.cell.x, 2);
    EXPECT_EQ(PieceAt({2, 1}).what, Piece::Monster);
    EXPECT_TRUE(PieceAt({3, 1}).IsFree());
    Strike();
    EXPECT_LT(InPlay.hero.health, 500);
    while (InPlay.fight.on) {
        InPlay.hero.health = 500;
        Strike();
    }
    EXPECT_EQ(PieceAt({2, 1}).kind, 17);
    EXPECT_EQ(PieceAt({1, 1}).what, Piece::Hero);
}

TEST_F(Fights, AcrossAWallNobodyComesNearer) {
    GameState = {};
    InPlay.hero.heroClass = HeroKinds::Ranger;
    Open({".m......", "####....", ".@.....B"}, {{'m', "blob 4"}, {'B', "blob 9"}});
    for (int column = 1; column < 8; ++column) Board().covers.OpenBlock({column, 2});
    InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 500;
    Press(2, 3);
    EXPECT_EQ(Board().path.cells.Count(), 2) << "the hero attacks across the wall and doesn't go round it";
    Press(2, 3);
    play.Frames(2);
    EXPECT_EQ(Hero(), (GridPoint{2, 1}));
    EXPECT_EQ(InPlay.foe.cell, (GridPoint{2, 3}))
        << "the monster stays, because its way to the hero would first lead away from him";
    EXPECT_LT(InPlay.hero.health, 500);
}

TEST_F(Fights, SomeMonstersPoisonBurnOrWeakenAtTheFirstBlow) {
    const struct {
        int kind, weakened, poisons;
        int burns;
    } cases[] = {{0, 0, 0, 0}, {4, 0, 1, 0}, {5, 1, 0, 0}, {8, 0, 0, 4}, {9, 1, 1, 0}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.kind);
        Meet(Piece::OfMonster(each.kind, 8));
        Attack(3, 1);
        EXPECT_EQ(InPlay.hero.weakenings, each.weakened);
        EXPECT_EQ(InPlay.hero.attackBonus, -2 * each.weakened);
        EXPECT_EQ(InPlay.hero.poisonDoses, each.poisons);
        EXPECT_EQ(InPlay.hero.burnTurns, each.burns);
        const float health = InPlay.hero.health;
        Strike();
        EXPECT_EQ(InPlay.hero.weakenings, each.weakened) << "only once";
        const int ailment = each.poisons ? InPlay.hero.poisonStrength : each.burns ? 5 : 0;
        EXPECT_EQ(InPlay.hero.health, health - static_cast<float>(ailment + PlainBlowOnHero(InPlay)));
    }
}

TEST_F(Fights, FocusEndsWithTheFight) {
    Meet("ghost 8");
    Teach(Skills::GhostLore);
    InPlay.hero.resistsWeakening = true;
    Attack(3, 1);
    EXPECT_EQ(InPlay.hero.attackBonus, 1) << "focus gives two steps, the curse takes one";
    InPlay.foe.health = 1;
    Strike();
    EXPECT_EQ(InPlay.hero.attackBonus, -1);
}

TEST_F(Fights, AVictoryHeals) {
    Meet("blob 1");
    InPlay.hero.healthMax = InPlay.hero.ownHealth = 50;
    InPlay.hero.health = 30;
    Teach(Skills::VictoryHeal);
    InPlay.hero.bought[2] = true; // the bought charm also heals
    Attack(3, 1);
    const float before = InPlay.hero.health;
    InPlay.foe.health = 1;
    const int blow = PlainBlowOnHero(InPlay);
    Strike();
    EXPECT_EQ(InPlay.hero.health, before - static_cast<float>(blow) + 20);
}

TEST_F(Fights, TheStrikeSkillWorksFromAfarAndInAFight) {
    Meet("blob 1");
    InPlay.hero.energy = InPlay.hero.energyMax = InPlay.hero.ownEnergy = 100;
    InPlay.hero.energySkills = 3;
    Board().settings.Open();
    Board().skills.Press(2);
    EXPECT_FALSE(InPlay.hero.strikeArmed) << "skills cannot be used while a panel is open";
    Panels::Close();
    Board().skills.Press(2);
    EXPECT_TRUE(InPlay.hero.strikeArmed);
    Attack(3, 1);
    EXPECT_FALSE(InPlay.hero.strikeArmed);
    EXPECT_FALSE(InPlay.fight.on) << "the strike defeats the monster at once";
    EXPECT_EQ(InPlay.hero.health, 500);
    EXPECT_EQ(InPlay.hero.coins, 10) << "the monster's coins are paid only once";

    Meet("blob 8");
    InPlay.hero.energy = InPlay.hero.energyMax = InPlay.hero.ownEnergy = 100;
    Attack(3, 1);
    const int health = InPlay.foe.health;
    const float hero = InPlay.hero.health;
    Board().skills.Press(2);
    EXPECT_EQ(InPlay.foe.health, health - 15 - PlainBlowOnMonster(InPlay, 0));
    EXPECT_EQ(InPlay.hero.health, hero - static_cast<float>(PlainBlowOnHero(InPlay)));
    EXPECT_FALSE(InPlay.hero.strikeArmed);
}

TEST_F(Fights, DefeatingTheBossWinsTheBoard) {
    Meet("blob 9");
    Attack(3, 1);
    InPlay.foe.health = 1;
    Strike();
    EXPECT_TRUE(Board().IsWon());
    EXPECT_TRUE(Panels::AnyOpen());
}

TEST_F(Fights, ADefeatedHeroCanDoNothingMore) {
    Meet("blob 9");
    InPlay.hero.health = 1;
    Attack(3, 1);
    EXPECT_LE(InPlay.hero.health, 0);
    EXPECT_EQ(InPlay.foe.health, InPlay.foe.healthMax);
    EXPECT_TRUE(Panels::AnyOpen());
    EXPECT_FALSE(Board().IsWon());
    play.Frames(400);
    EXPECT_TRUE(Panels::AnyOpen());
    Board().potions.Use(Potion::Health);
    Board().skills.Press(1);
    EXPECT_LE(InPlay.hero.health, 0);
}

} // namespace
