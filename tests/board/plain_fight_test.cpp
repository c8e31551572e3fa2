#include "board/board_play.h"
#include "hud/panel/status_panel.h"
#include "ui/input_locks.h"
#include "ui/panels.h"

namespace {

class Fights : public BoardPlay {
protected:
    // The hero two cells left of a monster, on an open board; far away stands a boss.
    void Meet(const std::string& monster, int heroClass = 0) {
        GameState = {};
        GameState.HeroClass = heroClass;
        Open({"@.m..........B"}, {{'m', monster}, {'B', "mon_0_9_0_0"}});
        for (int column = 1; column < 6; ++column) Board().covers.RevealAround({column, 2});
        GameState.Health = GameState.HealthMax = 500;
    }
    // Presses until the first exchange is over.
    void Attack(int column, int row) { Go(column, row); }
    void Strike() {
        Press(GameState.Foe.Cell.x, GameState.Foe.Cell.y);
        play.Frames(2);
    }
};

TEST_F(Fights, WalksUpToTheMonsterAndTradesBlows) {
    Meet("mon_0_4_0_0");
    Attack(3, 1);
    EXPECT_EQ(Hero(), (GridPoint{2, 1}));
    EXPECT_TRUE(GameState.Fight.On);
    EXPECT_TRUE(InputLocks::PathLocked);
    const int taken = BlowOnHero(), dealt = BlowOnMonster(taken);
    EXPECT_EQ(GameState.Health, 500 - taken);
    EXPECT_EQ(GameState.Foe.Health, GameState.Foe.HealthMax - dealt);
    Strike();
    EXPECT_EQ(GameState.Health, 500 - 2 * taken);
    EXPECT_EQ(GameState.Foe.Health, GameState.Foe.HealthMax - 2 * dealt);
}

TEST_F(Fights, MonsterFallsAndPays) {
    Meet("mon_0_1_0_0");
    for (int i = 0; i < 9 && (i == 0 || GameState.Fight.On); ++i) i == 0 ? Attack(3, 1) : Strike();
    EXPECT_FALSE(GameState.Fight.On);
    EXPECT_FALSE(InputLocks::PathLocked);
    EXPECT_EQ(GameState.Coins, 10);
    EXPECT_EQ(GameState.SkillPoints, 10);
    EXPECT_EQ(GameState.Experience, 10);
    EXPECT_TRUE(ParseCell({3, 1}).IsFree());
    EXPECT_EQ(ParseCell({2, 1}).Kind, CellKinds::Hero);
    play.Frames(70);
    EXPECT_FALSE(Board().cellObjects[3][1]);
    EXPECT_FALSE(Panels::AnyOpen());
    Go(4, 1);
    EXPECT_EQ(Hero(), (GridPoint{4, 1})) << "its cell is free";
}

TEST_F(Fights, MonsterComesNearerToAHeroWhoReachesFar) {
    Meet("mon_0_9_0_0", 1);
    LevelData.CellText[2][1] = "item_17_0_0"; // lies between them and stays there
    Attack(3, 1);
    EXPECT_EQ(Hero(), (GridPoint{1, 1}));
    EXPECT_EQ(GameState.Health, 500) << "it only comes nearer";
    EXPECT_LT(GameState.Foe.Health, GameState.Foe.HealthMax);
    EXPECT_EQ(GameState.Foe.Cell.x, 2);
    EXPECT_EQ(ParseCell({2, 1}).Kind, CellKinds::Monster);
    EXPECT_TRUE(ParseCell({3, 1}).IsFree());
    Strike();
    EXPECT_LT(GameState.Health, 500);
    while (GameState.Fight.On) {
        GameState.Health = 500;
        Strike();
    }
    EXPECT_EQ(ParseCell({2, 1}).Value[1], 17);
    EXPECT_EQ(ParseCell({1, 1}).Kind, CellKinds::Hero);
}

TEST_F(Fights, FirstTouchOfSomeKinds) {
    const struct {
        int kind, weakened, poisons;
        int burns;
    } cases[] = {{0, 0, 0, 0}, {4, 0, 1, 0}, {5, 1, 0, 0}, {8, 0, 0, 4}, {9, 1, 1, 0}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.kind);
        Meet("mon_" + ToText(each.kind) + "_8_0_0");
        Attack(3, 1);
        EXPECT_EQ(GameState.WeakenCount, each.weakened);
        EXPECT_EQ(GameState.AttackBonus, -2 * each.weakened);
        EXPECT_EQ(GameState.PoisonStackCount, each.poisons);
        EXPECT_EQ(GameState.BurnTurns, each.burns);
        const float health = GameState.Health;
        Strike();
        EXPECT_EQ(GameState.WeakenCount, each.weakened) << "only once";
        const int ailment = each.poisons ? GameState.PoisonStrength : each.burns ? 5 : 0;
        EXPECT_EQ(GameState.Health, health - static_cast<float>(ailment + BlowOnHero()));
    }
}

TEST_F(Fights, FocusLastsAsLongAsTheFight) {
    Meet("mon_5_8_0_0");
    GameState.FocusOnKind5 = GameState.HeroResistsWeakening = true;
    Attack(3, 1);
    EXPECT_EQ(GameState.AttackBonus, 1) << "two steps of focus, one taken by the curse";
    GameState.Foe.Health = 1;
    Strike();
    EXPECT_EQ(GameState.AttackBonus, -1);
}

TEST_F(Fights, VictoryHeals) {
    Meet("mon_0_1_0_0");
    GameState.HealthMax = 50;
    GameState.Health = 30;
    GameState.VictoryHealFromGear = GameState.VictoryHealFromSkill = true;
    Attack(3, 1);
    const float before = GameState.Health;
    GameState.Foe.Health = 1;
    const int blow = BlowOnHero();
    Strike();
    EXPECT_EQ(GameState.Health, before - static_cast<float>(blow) + 20);
}

TEST_F(Fights, StrikeSkillFromAfarAndInTheFight) {
    Meet("mon_0_1_0_0");
    GameState.Energy = GameState.EnergyMax = 100;
    GameState.AbilityTier = 3;
    Board().skills.Press(2);
    EXPECT_TRUE(GameState.OneShotArmed);
    Attack(3, 1);
    EXPECT_FALSE(GameState.OneShotArmed);
    EXPECT_FALSE(GameState.Fight.On) << "it fell at once";
    EXPECT_EQ(GameState.Health, 500);
    EXPECT_EQ(GameState.Coins, 10) << "and pays once";

    Meet("mon_0_8_0_0");
    GameState.Energy = GameState.EnergyMax = 100;
    Attack(3, 1);
    const int health = GameState.Foe.Health;
    const float hero = GameState.Health;
    Board().skills.Press(2);
    EXPECT_EQ(GameState.Foe.Health, health - 15 - BlowOnMonster(0));
    EXPECT_EQ(GameState.Health, hero - static_cast<float>(BlowOnHero()));
    EXPECT_FALSE(GameState.OneShotArmed);
}

TEST_F(Fights, BossEndsTheBoard) {
    Meet("mon_0_9_0_0");
    Attack(3, 1);
    GameState.Foe.Health = 1;
    Strike();
    EXPECT_TRUE(Board().IsWon());
    EXPECT_TRUE(Panels::AnyOpen());
}

TEST_F(Fights, HeroFallsAndStrikesNoMore) {
    Meet("mon_0_9_0_0");
    GameState.Health = 1;
    Attack(3, 1);
    EXPECT_LE(GameState.Health, 0);
    EXPECT_EQ(GameState.Foe.Health, GameState.Foe.HealthMax);
    EXPECT_TRUE(Panels::AnyOpen());
    EXPECT_FALSE(Board().IsWon());
    play.Frames(400);
    EXPECT_TRUE(Panels::AnyOpen());
    Board().potions.Use(Potion::Health);
    Board().skills.Press(1);
    EXPECT_LE(GameState.Health, 0);
}

} // namespace
