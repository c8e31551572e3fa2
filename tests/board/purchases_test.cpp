#include "board/board_play.h"
#include "hud/panel/status_panel.h"
#include "ui/panels.h"

namespace {

class Purchases : public BoardPlay {
protected:
    // A hero who wants for nothing.
    void Prepare(int heroClass = 0) {
        GameState = {};
        GameState.HeroClass = heroClass;
        Open({"@..", "...", "..."});
        GameState.Coins = GameState.SkillPoints = 900;
    }
    // 0 when it was refused.
    template<class Purchase> int PriceOf(int GameStateData::*purse, Purchase buy) {
        const int before = GameState.*purse;
        buy();
        return before - GameState.*purse;
    }
    int Learn(int skill) {
        return PriceOf(&GameStateData::SkillPoints, [&] { Board().tree.Learn(skill); });
    }
    int Buy(Upgrade upgrade) {
        return PriceOf(&GameStateData::Coins, [&] { Board().shop.BuyUpgrade(upgrade); });
    }
    int Buy(Potion potion) {
        return PriceOf(&GameStateData::Coins, [&] { Board().shop.Buy(potion); });
    }
};

TEST_F(Purchases, UpgradesFillThreePlaces) {
    Prepare();
    GameState.Coins = 69;
    EXPECT_EQ(Buy(Upgrade::Attack), 0);
    GameState.Coins = 70;
    EXPECT_EQ(Buy(Upgrade::Attack), 70);
    GameState.Coins = 900;
    EXPECT_EQ(Buy(Upgrade::Attack), 0);
    EXPECT_FLOAT_EQ(GameState.Attack, GameState.AttackBase * 1.1f);
    EXPECT_EQ(Buy(Upgrade::Defence), 70);
    EXPECT_EQ(Buy(Upgrade::VictoryHeal), 70);
    for (Upgrade other : {Upgrade::SecondDefence, Upgrade::MonsterMalus, Upgrade::Energy}) {
        EXPECT_EQ(Buy(other), 0);
    }
    EXPECT_EQ(GameState.DefenceBonus, 1);
    EXPECT_TRUE(GameState.VictoryHealFromGear);
    EXPECT_FALSE(Panels::AnyOpen());
}

TEST_F(Purchases, EnergyGrowsByAShareOfThePresentOne) {
    Prepare();
    GameState.Energy = GameState.EnergyMax = 10;
    Buy(Upgrade::Energy);
    EXPECT_EQ(GameState.Energy, 12);
    EXPECT_EQ(GameState.EnergyMax, 13);
}

TEST_F(Purchases, PotionsUpToTwenty) {
    Prepare();
    GameState.HealPotionCount = GameState.EnergyPotionCount = 19;
    StatusPanel::Instance->healPotions.Rebuild();
    StatusPanel::Instance->energyPotions.Rebuild();
    for (Potion potion : {Potion::Health, Potion::Energy}) {
        EXPECT_EQ(Buy(potion), 50);
        EXPECT_EQ(Buy(potion), 0);
    }
    EXPECT_EQ(GameState.HealPotionCount, 20);
    EXPECT_EQ(GameState.EnergyPotionCount, 20);
}

TEST_F(Purchases, PotionsHelpAFifthInAFight) {
    Prepare();
    const auto healed = [&](Potion potion) {
        GameState.Health = 10;
        GameState.HealthMax = 200;
        Board().potions.Use(potion);
        return GameState.Health - 10;
    };
    EXPECT_EQ(healed(Potion::Health), 0) << "he has none";
    EXPECT_EQ(healed(Potion::BigHeal), 0);
    Buy(Potion::Health);
    Buy(Potion::Health);
    EXPECT_EQ(Buy(Potion::BigHeal), 100);
    EXPECT_EQ(Buy(Potion::BigHeal), 0);
    EXPECT_EQ(healed(Potion::Health), 20);
    GameState.Fight.On = true;
    EXPECT_EQ(healed(Potion::Health), 4);
    EXPECT_EQ(GameState.HealPotionCount, 0);
    EXPECT_EQ(healed(Potion::BigHeal), 100);
    EXPECT_EQ(healed(Potion::BigHeal), 0) << "there is only one";
}

TEST_F(Purchases, SkillsFollowTheirBranches) {
    Prepare();
    const struct {
        int skill, price, tier;
    } steps[] = {
        {1, 0, 0},   // the second tier needs the first
        {0, 50, 1},  //
        {0, 0, 1},   // not twice
        {3, 0, 1},   // of the other branch
        {1, 100, 2}, //
        {0, 0, 2},   //
        {2, 50, 3},  // over to the other branch
        {3, 100, 4}, //
        {0, 50, 1},  // and back
    };
    for (const auto& step : steps) {
        EXPECT_EQ(Learn(step.skill), step.price) << "skill " << step.skill;
        EXPECT_EQ(GameState.SkillTier, step.tier);
    }
    GameState.SkillPoints = 49;
    EXPECT_EQ(Learn(2), 0);
}

TEST_F(Purchases, WhatSkillsGive) {
    const auto is = [](auto GameStateData::*member, auto value) {
        return [=] { return GameState.*member == value; };
    };
    using G = GameStateData;
    const std::function<bool()> gives[20] = {
        [] { return GameState.HealthMax == 28 && GameState.Health == 28; },
        is(&G::HeroResistsPoison, true),
        is(&G::MonsterAttackMalus, 1),
        is(&G::HeroResistsWeakening, true),
        is(&G::FocusOnKind4, true),
        is(&G::HeroResistsPoison, true),
        is(&G::FocusOnKind1, true),
        is(&G::BreakCostHalved, true),
        is(&G::FocusOnKind5, true),
        is(&G::HeroResistsWeakening, true),
        [] { return GameState.VictoryHealFromSkill && GameState.Health == 25; },
        is(&G::HeroResistsPoison, true),
        [] { return GameState.Energy == 17 && GameState.EnergyMax == 30; },
        is(&G::OneShotStrengthened, true),
        [] { return GameState.AttackBonus == -3 && GameState.Attack == GameState.AttackBase * 0.7f; },
        is(&G::HeroStrikesInRevenge, true),
        [] { return GameState.PoisonAttackDamage == 2 * LevelData.PoisonStrengthTable[0]; },
        is(&G::HeroResistsPoison, true),
        is(&G::MonsterAttackMalus, 1),
        is(&G::MonsterAttackMalus, 2),
    };
    for (int skill = 0; skill < 20; ++skill) {
        SCOPED_TRACE(skill);
        Prepare(skill / 4);
        GameState.SkillTier = skill % 2 == 0 ? 0 : skill % 4;
        GameState.Health = 5;
        GameState.HealthMax = 25;
        GameState.Energy = 7;
        GameState.EnergyMax = 20;
        GameState.PoisonAttackDamage = 5;
        GameState.WeakenCount = 2;
        GameState.AttackBonus = -4;
        EXPECT_FALSE(gives[skill]());
        Learn(skill);
        EXPECT_TRUE(gives[skill]());
        EXPECT_EQ(GameState.AttackBonus, GameState.HeroResistsWeakening ? -2 : skill == 14 ? -3 : -4);
        Board().tree.BuyCure();
        EXPECT_EQ(GameState.AttackBonus, skill == 14 ? 1 : 0) << "cured, nothing is left of the weakening";
        EXPECT_EQ(GameState.WeakenCount, 0);
    }
}

TEST_F(Purchases, VenomIsDoubledOnceHoweverOftenItIsLearned) {
    Prepare(4);
    for (int skill : {16, 18, 16}) Learn(skill);
    EXPECT_EQ(GameState.SkillTier, 1);
    EXPECT_EQ(GameState.PoisonAttackDamage, 2 * LevelData.PoisonStrengthTable[0]);
}

TEST_F(Purchases, ResistanceLostCostsWhatItSaved) {
    Prepare();
    GameState.SkillTier = 3;
    Learn(3);
    WeakenHero(Board().rules);
    EXPECT_EQ(GameState.AttackBonus, -1);
    Learn(0);
    Learn(2);
    EXPECT_FALSE(GameState.HeroResistsWeakening);
    EXPECT_EQ(GameState.AttackBonus, -2);
    Board().tree.BuyCure();
    EXPECT_EQ(GameState.AttackBonus, 0);
}

TEST_F(Purchases, EnergySkillsAreArmedAndTakenBack) {
    Prepare();
    GameState.AbilityTier = 3;
    GameState.Energy = 25;
    GameState.EnergyMax = 30;
    for (int skill : {0, 2}) {
        bool& armed = skill == 0 ? GameState.BreakAbilityArmed : GameState.OneShotArmed;
        const int cost = 10 * (skill + 1);
        GameState.Energy = static_cast<float>(cost);
        Board().skills.Press(skill);
        EXPECT_TRUE(armed);
        EXPECT_EQ(GameState.Energy, 0);
        Board().skills.Press(skill);
        EXPECT_FALSE(armed);
        EXPECT_EQ(GameState.Energy, cost);
        GameState.Energy = static_cast<float>(cost - 1);
        Board().skills.Press(skill);
        EXPECT_FALSE(armed) << "he lacks the energy";
    }
    WeakenHero(Board().rules);
    PoisonHero(4);
    GameState.Energy = 20;
    Board().skills.Press(1);
    EXPECT_EQ(GameState.Energy, 0);
    EXPECT_EQ(GameState.AttackBonus, 0);
    EXPECT_FALSE(GameState.Poisoned);
}

TEST_F(Purchases, StrikeBurnsFireAwayAndBreakClearsTraps) {
    Open({"@.*.t"}, {{'t', "item_9_0_0"}});
    for (int column = 1; column < 6; ++column) Board().covers.RevealAround({column, 2});
    GameState.Energy = GameState.EnergyMax = 100;
    Board().skills.Press(2);
    Go(3, 1);
    EXPECT_EQ(LevelData.CellTerrain[3][1], 0);
    EXPECT_EQ(Hero(), (GridPoint{1, 1})) << "he does it from where he stands";
    Board().skills.Press(0);
    Go(5, 1);
    EXPECT_TRUE(ParseCell({5, 1}).IsFree());
    EXPECT_EQ(Hero(), (GridPoint{1, 1}));
    Go(5, 1);
    EXPECT_EQ(Hero(), (GridPoint{5, 1}));
    EXPECT_EQ(GameState.Health, GameState.HealthMax);
}

} // namespace
