#include "board/kinds/puzzle_board.h"
#include "data/state/game_state.h"
#include "rules/cells/choices.h"
#include "rules/fight/blows.h"
#include "rules/fight/fight.h"
#include "rules/hero/hero_strength.h"
#include "rules/teach.h"

#include <gtest/gtest.h>

namespace {

class Blows : public testing::Test {
protected:
    void SetUp() override {
        GameState = {};
        InPlay.world = InPlay.worldInPlay = 1;
    }
};

TEST_F(Blows, EachBonusStepCountsTenPercent) {
    EXPECT_FLOAT_EQ(WithBonus(8, 1, false), 8.8f);
    EXPECT_FLOAT_EQ(WithBonus(8, -2, false), 6.4f);
    EXPECT_FLOAT_EQ(WithBonus(7, 1, true), 8) << "whole bonuses are rounded away from zero";
    EXPECT_FLOAT_EQ(WithBonus(7, -1, true), 6);
    EXPECT_FLOAT_EQ(WithBonus(4.5f, 2, true), 5.5f);
    EXPECT_FLOAT_EQ(WithBonus(5, -12, false), 0);
}

TEST_F(Blows, OfAMonsterDependOnAttackDefenceAndKind) {
    const struct {
        const char* why;
        int kind, attack;
        float heroAttack, defenceBase, defence;
        bool warded;
        int damage;
    } cases[] = {
        {"attack less defence, rounded up", 0, 12, 10, 4, 4.4f, false, 7},
        {"at least a tenth of the hero's own attack", 0, 3, 15, 4, 4, false, 2},
        {"a beetle ignores worn armour", 3, 12, 10, 4, 5.2f, false, 8},
        {"resistance to poison doesn't help against other kinds", 0, 12, 10, 4, 4.4f, true, 7},
        {"against a snake it adds a fifth, rounded up by itself", 4, 12, 10, 4, 4.4f, true, 6},
        {"without it a snake strikes like other kinds", 4, 12, 10, 4, 4.4f, false, 7},
    };
    for (const auto& c : cases) {
        InPlay.foe.kind = c.kind;
        InPlay.foe.attack = c.attack;
        InPlay.hero.attack = c.heroAttack;
        InPlay.hero.defenceBase = c.defenceBase;
        InPlay.hero.defence = c.defence;
        InPlay.hero.resistsPoison = c.warded;
        EXPECT_EQ(PlainBlowOnHero(InPlay), c.damage) << c.why;
    }
}

TEST_F(Blows, OfTheHeroDependOnAttackDefenceAndKind) {
    const struct {
        const char* why;
        int kind;
        float attack;
        int monsterAttack, monsterDefence;
        bool poisons, avenges;
        int taken, damage;
    } cases[] = {
        {"attack, rounded up, less defence", 0, 8.8f, 5, 3, false, false, 4, 6},
        {"at least a tenth of the monster's own attack", 0, 8, 21, 30, false, false, 4, 3},
        {"poison is added", 0, 8, 5, 3, true, false, 4, 11},
        {"a snake resists poison", 4, 8, 5, 3, true, false, 4, 5},
        {"a ghost resists poison", 5, 8, 5, 3, true, false, 4, 5},
        {"the skill Revenge returns a fifth of the monster's blow", 0, 8, 5, 3, false, true, 6, 7},
    };
    for (const auto& c : cases) {
        Teach(Skills::Revenge, c.avenges);
        InPlay.hero.poisonAttackDamage = 6;
        InPlay.foe.kind = c.kind;
        InPlay.hero.attack = c.attack;
        InPlay.foe.attack = c.monsterAttack;
        InPlay.foe.defence = c.monsterDefence;
        InPlay.hero.bonuses.poisons = c.poisons;
        EXPECT_EQ(PlainBlowOnMonster(InPlay, c.taken), c.damage) << c.why;
    }
}

TEST_F(Blows, OfTheStrikeSkillFollowTheRulesOfTheBoard) {
    const struct {
        const char* why;
        const RuleSet* rules;
        int world, kind, abilities;
        bool strengthened;
        int damage;
    } cases[] = {
        {"more in a later world", &PuzzleRules, 3, 0, 3, false, 60},
        {"a fifth more with StrongerStrike", &PuzzleRules, 1, 0, 3, true, 18},
        {"on the puzzle board snakes take a fifth less", &PuzzleRules, 1, 4, 3, true, 14},
        {"on other boards beetles take half", &JourneyRules, 1, 3, 3, true, 9},
        {"abilities found on the board add nothing to a puzzle", &PuzzleRules, 1, 0, 5, false, 15},
        {"in a quest they do", &QuestRules, 1, 0, 5, false, 17},
        {"a quest rounds down, for the skill and for the resistance", &QuestRules, 1, 3, 5, true, 10},
    };
    for (const auto& c : cases) {
        InPlay.mode = c.rules->mode;
        InPlay.hard = true; // hard courses have the values of the puzzle board
        InPlay.worldInPlay = c.world;
        InPlay.hero.energySkills = c.abilities;
        Teach(Skills::StrongerStrike, c.strengthened);
        EXPECT_EQ(StrikeDamage(InPlay, c.kind), c.damage) << c.why;
    }
}

TEST_F(Blows, ReachOnlyInStraightLines) {
    const GridPoint hero = {5, 5};
    InPlay.hero.heroClass = 0; // reaches one cell
    RecomputeHero(InPlay);
    EXPECT_TRUE(InReach(InPlay, hero, {5, 6}));
    EXPECT_FALSE(InReach(InPlay, hero, {5, 7}));
    EXPECT_FALSE(InReach(InPlay, hero, {5, 5}));
    EXPECT_FALSE(InReach(InPlay, hero, {6, 6}));
    InPlay.hero.heroClass = HeroKinds::Ranger; // reaches three cells
    RecomputeHero(InPlay);
    EXPECT_TRUE(InReach(InPlay, hero, {5, 8}));
    EXPECT_TRUE(InReach(InPlay, hero, {2, 5}));
    EXPECT_FALSE(InReach(InPlay, hero, {5, 9}));
    EXPECT_FALSE(InReach(InPlay, hero, {6, 7}));
}

TEST_F(Blows, AFigureTurnsIntoTheMonsterThatItLooksLike) {
    const struct {
        const char* look;
        int kind, variant;
    } cases[] = {{"mon101", 0, 0}, {"mon353", 5, 0}, {"mon260", 6, 0},  {"mon267", 7, 0},
                 {"mon481", 8, 0}, {"end191", 9, 0}, {"hero11", 10, 1}, {"hero52", 10, 10},
                 {"npc1", 10, 11}, {"npc6", 10, 16}, {"hero", 10, 1},   {"", 0, 0}};
    for (const auto& c : cases) {
        const Piece monster = MonsterOf(c.look);
        EXPECT_EQ(monster.kind, c.kind) << c.look;
        EXPECT_EQ(monster.loose, c.variant) << c.look;
    }
}

} // namespace
