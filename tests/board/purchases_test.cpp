#include "board/board_play.h"
#include "data/state/game_state.h"
#include "data/tables/balance.h"
#include "engine/drawing/label.h"
#include "hud/panel/status_panel.h"
#include "rules/hero/ailments.h"
#include "rules/hero/growth.h"
#include "rules/hero/skill_tree.h"
#include "ui/input_locks.h"
#include "ui/panels.h"

namespace {

class Purchases : public BoardPlay {
protected:
    // A hero with plenty of coins and skill points.
    void Prepare(int heroClass = 0) {
        GameState = {};
        InPlay.hero.heroClass = heroClass;
        Open({"@..", "...", "..."});
        InPlay.hero.coins = InPlay.hero.skillPoints = 900;
    }
    // The price that was paid; 0: the purchase was refused.
    template<class Purchase> int PriceOf(int Hero::*purse, Purchase buy) {
        const int before = InPlay.hero.*purse;
        buy();
        return before - InPlay.hero.*purse;
    }
    int Learn(int skill) {
        return PriceOf(&Hero::skillPoints, [&] { Board().tree.Learn(skill); });
    }
    int Buy(Upgrade upgrade) {
        return PriceOf(&Hero::coins, [&] { Board().shop.BuyUpgrade(upgrade); });
    }
    int Buy(Potion potion) {
        return PriceOf(&Hero::coins, [&] { Board().shop.Buy(potion); });
    }
};

TEST_F(Purchases, AHeroCanBuyThreeUpgrades) {
    constexpr int guardian = 2;
    Prepare(guardian);
    InPlay.hero.coins = 69;
    EXPECT_EQ(Buy(Upgrade::Attack), 0);
    InPlay.hero.coins = 70;
    EXPECT_EQ(Buy(Upgrade::Attack), 70);
    InPlay.hero.coins = 900;
    EXPECT_EQ(Buy(Upgrade::Attack), 0);
    EXPECT_FLOAT_EQ(InPlay.hero.attack, InPlay.hero.attackBase * 1.1f);
    EXPECT_EQ(Buy(Upgrade::Defence), 70);
    EXPECT_EQ(Buy(Upgrade::VictoryHeal), 70);
    for (Upgrade other : {Upgrade::SecondDefence, Upgrade::MonsterMalus, Upgrade::Energy}) {
        EXPECT_EQ(Buy(other), 0);
    }
    EXPECT_EQ(InPlay.hero.defenceBonus, 1);
    EXPECT_TRUE(InPlay.hero.bonuses.healsByVictory);
    EXPECT_FALSE(Panels::AnyOpen());
}

TEST_F(Purchases, TheEnergyUpgradeAddsAShareOfTheEnergy) {
    Prepare();
    InPlay.hero.energy = InPlay.hero.energyMax = InPlay.hero.ownEnergy = 10;
    Buy(Upgrade::Energy);
    EXPECT_EQ(InPlay.hero.energy, 12);
    EXPECT_EQ(InPlay.hero.energyMax, 13);
}

TEST_F(Purchases, AHeroCanHaveTwentyPotions) {
    Prepare();
    InPlay.hero.healPotions = InPlay.hero.energyPotions = 19;
    StatusPanel::Instance->healPotions.Rebuild();
    StatusPanel::Instance->energyPotions.Rebuild();
    for (Potion potion : {Potion::Health, Potion::Energy}) {
        EXPECT_EQ(Buy(potion), 50);
        EXPECT_EQ(Buy(potion), 0);
    }
    EXPECT_EQ(InPlay.hero.healPotions, 20);
    EXPECT_EQ(InPlay.hero.energyPotions, 20);
}

TEST_F(Purchases, PotionsHealOnlyAFifthInAFight) {
    Prepare();
    const auto healed = [&](Potion potion) {
        InPlay.hero.health = 10;
        InPlay.hero.healthMax = InPlay.hero.ownHealth = 200;
        Board().potions.Use(potion);
        return InPlay.hero.health - 10;
    };
    EXPECT_EQ(healed(Potion::Health), 0) << "the hero has no potion";
    EXPECT_EQ(healed(Potion::BigHeal), 0);
    Buy(Potion::Health);
    Buy(Potion::Health);
    EXPECT_EQ(Buy(Potion::BigHeal), 100);
    EXPECT_EQ(Buy(Potion::BigHeal), 0);
    EXPECT_EQ(healed(Potion::Health), 20);
    InPlay.hero.healPotions = 4;
    InputLocks::PathLocked.Hold(LockHolder::Fight);
    EXPECT_EQ(healed(Potion::Health), 4) << "a won fight that is still shown counts as a fight";
    InputLocks::PathLocked.Release(LockHolder::Fight);
    InputLocks::PathLocked.Hold(LockHolder::Teleport);
    EXPECT_EQ(healed(Potion::Health), 20);
    InputLocks::PathLocked.Release(LockHolder::Teleport);
    InPlay.fight.on = true;
    EXPECT_EQ(healed(Potion::Health), 4);
    InPlay.hero.health = InPlay.hero.healthMax;
    Board().potions.Use(Potion::Health);
    EXPECT_EQ(InPlay.hero.healPotions, 0);
    EXPECT_EQ(healed(Potion::BigHeal), 100);
    EXPECT_EQ(healed(Potion::BigHeal), 0) << "the hero had only one big potion";
}

TEST_F(Purchases, SkillsAreLearnedInTheOrderOfTheirBranch) {
    Prepare();
    const struct {
        int skill, price, tier;
    } steps[] = {
        {1, 0, 0},   // the second tier needs the first
        {0, 50, 1},  //
        {0, 0, 1},   // no skill twice in a row
        {3, 0, 1},   // in the other branch
        {1, 100, 2}, //
        {0, 0, 2},   //
        {2, 50, 3},  // changes to the other branch
        {1, 0, 3},   //
        {3, 100, 4}, //
        {0, 50, 1},  // changes back, and starts with the first skill again
        {1, 100, 2}, //
    };
    for (const auto& step : steps) {
        EXPECT_EQ(Learn(step.skill), step.price) << "skill " << step.skill;
        EXPECT_EQ(InPlay.hero.skillTier, step.tier);
    }
    InPlay.hero.skillPoints = 49;
    EXPECT_EQ(Learn(2), 0);
}

TEST_F(Purchases, EachSkillHasItsEffect) {
    const auto is = [](auto Hero::*member, auto value) {
        return [=] { return InPlay.hero.*member == value; };
    };
    const auto has = [](int skill) { return [=] { return HasLearned(InPlay, skill); }; };
    const std::function<bool()> gives[20] = {
        [] { return InPlay.hero.healthMax == 28 && InPlay.hero.health == 28; },
        is(&Hero::resistsPoison, true),
        is(&Hero::monsterAttackMalus, 1),
        is(&Hero::resistsWeakening, true),
        has(Skills::SnakeLore),
        is(&Hero::resistsPoison, true),
        has(Skills::RatLore),
        has(Skills::WallCraft),
        has(Skills::GhostLore),
        is(&Hero::resistsWeakening, true),
        [] { return HasLearned(InPlay, Skills::VictoryHeal) && InPlay.hero.health == 25; },
        is(&Hero::resistsPoison, true),
        [] { return InPlay.hero.energy == 17 && InPlay.hero.energyMax == 30; },
        has(Skills::StrongerStrike),
        [] { return InPlay.hero.attackBonus == -3 && InPlay.hero.attack == InPlay.hero.attackBase * 0.7f; },
        has(Skills::Revenge),
        [] { return InPlay.hero.poisonAttackDamage == 2 * BalanceOf(InPlay).poisonStrength[0]; },
        is(&Hero::resistsPoison, true),
        is(&Hero::monsterAttackMalus, 1),
        is(&Hero::monsterAttackMalus, 2),
    };
    for (int skill = 0; skill < 20; ++skill) {
        SCOPED_TRACE(skill);
        Prepare(skill / 4);
        if (skill % 2 == 1) InPlay.hero.skillTier = skill % 4;
        InPlay.hero.health = 5;
        InPlay.hero.healthMax = InPlay.hero.ownHealth = 25;
        InPlay.hero.energy = 7;
        InPlay.hero.energyMax = InPlay.hero.ownEnergy = 20;
        InPlay.hero.poisonAttackDamage = 5;
        InPlay.hero.weakenings = 2;
        EXPECT_FALSE(gives[skill]());
        Learn(skill);
        EXPECT_TRUE(gives[skill]());
        EXPECT_EQ(InPlay.hero.attackBonus, InPlay.hero.resistsWeakening ? -2 : skill == 14 ? -3 : -4);
        Board().tree.BuyCure();
        EXPECT_EQ(InPlay.hero.attackBonus, skill == 14 ? 1 : 0) << "the cure removes all of the weakening";
        EXPECT_EQ(InPlay.hero.weakenings, 0);
    }
}

TEST_F(Purchases, AFirstSkillLearnedTwiceCountsTwice) {
    constexpr int mage = 3;
    Prepare(mage);
    const float energy = InPlay.hero.energyMax;
    for (const int skill : {12, 14, 12, 14}) Learn(skill);
    EXPECT_EQ(InPlay.hero.energyMax, energy + 20);
    EXPECT_EQ(InPlay.hero.attackBonus, 2);

    constexpr int rogue = 4;
    Prepare(rogue);
    const int venom = InPlay.hero.poisonAttackDamage;
    for (const int skill : {16, 18, 16}) Learn(skill);
    EXPECT_EQ(InPlay.hero.poisonAttackDamage, 4 * venom);
    GrowByLevel(InPlay);
    EXPECT_EQ(InPlay.hero.poisonAttackDamage, 2 * venom)
        << "a skill learned again counts until the next level";
    for (const int skill : {18, 19, 16}) Learn(skill);
    EXPECT_TRUE(TakesSecondAway(InPlay, 18)) << "learned again, the skill gives less smoke than the hero has";

    Prepare();
    for (const int skill : {0, 1, 2}) Learn(skill);
    EXPECT_TRUE(InPlay.hero.resistsPoison) << "learning on the other path keeps this skill";
    const float health = InPlay.hero.healthMax;
    ChooseSkillTree(InPlay, 1);
    StatusPanel::Instance->skills.Open();
    play.Frames(2);
    const auto words =
        play.Object("SkillButton1")->transform.FindChild("Words")->GetComponent<KitTextLabel>();
    EXPECT_TRUE(words->GetText().ends_with("\nIron stomach is lost")) << words->GetText();
    Panels::CloseAll();
    Learn(0);
    EXPECT_GT(InPlay.hero.healthMax, health);
    EXPECT_FALSE(InPlay.hero.resistsPoison) << "its path starts again, so the skill is lost";
}

TEST_F(Purchases, TheTentSaysWhatTheHeroDoesNotNeed) {
    constexpr int ranger = 1, snakeHunter = 4, herbLore = 5, ratCatcher = 6;
    Prepare(ranger);
    const auto words = [this](const char* offer) {
        Panels::CloseAll();
        ChooseSkillTree(InPlay, 1);
        StatusPanel::Instance->skills.Open();
        play.Frames(2);
        return play.Object(offer)->transform.FindChild("Words")->GetComponent<KitTextLabel>()->GetText();
    };
    EXPECT_EQ(words("SkillButton1"), "Attack +10% against snakes");
    EXPECT_TRUE(words("SkillCureButton").ends_with("\nYou need none now"));
    PoisonHero(InPlay, 1);
    EXPECT_FALSE(words("SkillCureButton").ends_with("\nYou need none now"));
    for (const int skill : {snakeHunter, ratCatcher}) Learn(skill);
    EXPECT_TRUE(words("SkillButton1").ends_with("\nKnown. Opens the next"));
    for (const int skill : {snakeHunter, herbLore, ratCatcher}) Learn(skill);
    EXPECT_TRUE(words("SkillButton1").ends_with("\nYou know this already"));
}

TEST_F(Purchases, ARefusedPurchaseSaysWhy) {
    Prepare();
    InPlay.hero.energySkills = 3;
    InPlay.hero.coins = InPlay.hero.skillPoints = 0;
    InPlay.hero.energy = 0;
    const struct {
        std::function<void()> press;
        const char* words;
    } cases[] = {
        {[&] { Buy(Potion::Health); }, "Not enough coins"},
        {[&] { Learn(0); }, "Not enough skill points"},
        {[&] { Learn(1); }, "Learn the skill above it first"},
        {[&] { Board().skills.Press(0); }, "Not enough energy"},
    };
    for (const auto& each : cases) {
        each.press();
        play.Frames(2);
        const auto labels = play.Object("NoticeAnchor")->GetComponentsInChildren<KitTextLabel>();
        ASSERT_EQ(labels.size(), 1u) << each.words;
        EXPECT_EQ(labels[0]->GetText(), each.words);
    }
}

TEST_F(Purchases, EnergySkillsCanBeArmedAndTakenBack) {
    Prepare();
    InPlay.hero.energySkills = 3;
    InPlay.hero.energy = 25;
    InPlay.hero.energyMax = InPlay.hero.ownEnergy = 30;
    for (int skill : {0, 2}) {
        bool& armed = skill == 0 ? InPlay.hero.breakArmed : InPlay.hero.strikeArmed;
        const int cost = 10 * (skill + 1);
        InPlay.hero.energy = static_cast<float>(cost);
        Board().skills.Press(skill);
        EXPECT_TRUE(armed);
        EXPECT_EQ(InPlay.hero.energy, 0);
        Board().skills.Press(skill);
        EXPECT_FALSE(armed);
        EXPECT_EQ(InPlay.hero.energy, cost);
        InPlay.hero.energy = static_cast<float>(cost - 1);
        Board().skills.Press(skill);
        EXPECT_FALSE(armed) << "the hero has too little energy";
    }
    WeakenHero(InPlay);
    PoisonHero(InPlay, 4);
    InPlay.hero.energy = 20;
    Board().skills.Press(1);
    EXPECT_EQ(InPlay.hero.energy, 0);
    EXPECT_EQ(InPlay.hero.attackBonus, 0);
    EXPECT_EQ(InPlay.hero.poisonDoses, 0);
}

TEST_F(Purchases, AStrikeRemovesFireAndABreakRemovesTraps) {
    Open({"@.*.t"}, {{'t', "spike-trap"}});
    for (int column = 1; column < 6; ++column) Board().covers.OpenBlock({column, 2});
    InPlay.hero.energy = InPlay.hero.energyMax = InPlay.hero.ownEnergy = 100;
    Board().skills.Press(2);
    Go(3, 1);
    EXPECT_EQ(InPlay.cells.terrain[3][1], 0);
    EXPECT_EQ(Hero(), (GridPoint{1, 1})) << "the hero stays where he is";
    Board().skills.Press(0);
    Go(5, 1);
    EXPECT_TRUE(PieceAt({5, 1}).IsFree());
    EXPECT_EQ(Hero(), (GridPoint{1, 1}));
    Go(5, 1);
    EXPECT_EQ(Hero(), (GridPoint{5, 1}));
    EXPECT_EQ(InPlay.hero.health, InPlay.hero.healthMax);
}

} // namespace
