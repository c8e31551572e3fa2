#include "board/drawn_level.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "rules/actions/actions.h"
#include "rules/actions/events.h"
#include "rules/bag/flasks.h"
#include "rules/fight/dice_turn.h"
#include "rules/fight/fight.h"
#include "rules/fight/plain_turn.h"
#include "rules/monsters/monster_list.h"
#include "rules/teach.h"

#include <gtest/gtest.h>

#include <set>
#include <tuple>

namespace {

TEST(DiceBlows, AllPercentagesAreAddedAndATenthAlwaysHits) {
    const struct {
        const char* why;
        int attack, defence, bonus, percent, damage;
        bool raised;
    } cases[] = {
        {"attack less defence", 8, 3, 0, 0, 5, false},
        {"a raised blow is rounded up", 8, 3, 0, 30, 7, false},
        {"a lowered blow is rounded down", 8, 3, 0, -30, 3, false},
        {"the percentage is taken of attack less defence", 20, 5, 0, 10, 17, false},
        {"a bonus is added before the percentage", 10, 4, 4, 50, 15, false},
        {"two percentages are added", 20, 5, 0, 10 - 80, 4, false},
        {"parried", 25, 5, 0, -100, 3, true},
        {"parried and weak", 25, 5, 0, -180, 3, true},
        {"parried, and less attack than defence", 16, 60, 0, -180, 2, true},
        {"a percentage of a blow without damage", 3, 5, 0, 50, 1, true},
        {"without any attack", 0, 5, 0, 0, 1, true},
        {"a blow of exactly the minimum was not raised", 10, 9, 0, 0, 1, false},
    };
    for (const auto& c : cases) {
        const DiceBlow blow = DiceBlowOf(c.attack, c.defence, c.bonus, c.percent);
        EXPECT_EQ(blow.damage, c.damage) << c.why;
        EXPECT_EQ(blow.raised, c.raised) << c.why;
    }
}

TEST(DieFaces, ChangeTheBlowsOfHeroAndMonster) {
    using namespace FirstDie;
    using namespace SecondDie;
    constexpr int rat = 1, leech = 2, beetle = 3, snake = 4, ghost = 5;
    const struct {
        const char* why;
        ThrownFaces faces;
        int kind, dealt, taken;
    } cases[] = {
        {"faces without effect on blows", {Even, Coins, Even, Tired}, 0, 0, 0},
        {"each fighter changes the own blow", {Slip, Coins, FirstDie::Double, Tired}, 0, -80, 100},
        {"Dazzle weakens both blows", {Dazzle, Coins, Even, Tired}, 0, -40, -80},
        {"Disarm of a monster weakens the hero's blow", {Good, Coins, Disarm, Tired}, 0, 10 - 80, 20},
        {"Parry takes the other's whole blow", {Even, Parry, Strong, Parry}, 0, -100, 20 - 100},
        {"Disarm and Parry are added", {Disarm, Parry, Even, Tired}, 0, 20, -180},
        {"a monster that is not beside the hero throws no dice", {Good, Fierce, {}, {}}, 0, 10, 0},
        {"rats", {Even, RatBane, Even, Tired}, rat, 20, 0},
        {"beetles", {Even, BeetleFear, Even, Tired}, beetle, -20, 0},
        {"snakes", {Even, SnakeBane, Even, Tired}, snake, 20, 0},
        {"leeches", {Even, LeechBane, Even, Tired}, leech, 20, 0},
        {"ghosts", {Even, GhostFear, Even, Tired}, ghost, -20, 0},
        {"GhostBane doesn't help against a rat", {Even, GhostBane, Even, Tired}, rat, 0, 0},
    };
    for (const auto& c : cases) {
        const FaceEffects effects = EffectsOf(c.faces, c.kind);
        EXPECT_EQ(effects.dealtPercent, c.dealt) << c.why;
        EXPECT_EQ(effects.takenPercent, c.taken) << c.why;
    }
}

// A hero beside a monster, each with 10 attack and 2 defence. Unless a test says otherwise, the hero throws
// Even and Coins, the monster Even and Tired.
class DiceTurns : public testing::Test {
protected:
    DiceTurns() {
        GameState = {};
        OpenDrawnLevel({"@m..", "...."}, {{'m', "blob 5"}, {'b', "blob 9"}});
        InPlay.level.bossLevel = 9;
        InPlay.hero.cell = {1, 2};
        InPlay.Put({9, 9}, Piece::OfMonster(MonsterKinds::Blob, 5));
        MonsterList::Begin(InPlay);
        InPlay.hero.dice = 0;
        InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 20;
        InPlay.hero.attackBase = 10;
        InPlay.hero.defenceBase = 2;
    }
    void Begin(const List<GridPoint>& way = {}) {
        ASSERT_TRUE(BeginFight(InPlay, monster, way));
        Foe& foe = InPlay.foe;
        foe.attackBase = 10;
        foe.defenceBase = 2;
        foe.attackBonus = foe.defenceBonus = 0;
        foe.health = foe.healthMax = 100;
        InPlay.fight.monsterDice = 0;
        PrepareThrow(InPlay);
    }
    // `side` is the side of the hero's second die, counted from 1.
    DiceTurn Exchange(int heroDice = 0, int side = 5, int monsterDice = 0, int monsterSide = 2) {
        InPlay.hero.dice = heroDice;
        InPlay.fight.monsterDice = monsterDice;
        return ExchangeBlows(InPlay, {3, side, 2, monsterSide});
    }

    const GridPoint monster = {2, 2};
    static constexpr int lastWordDice = 12, healDice = 1, fifth = 5; // the fifth side of the second die
    static constexpr int healingMonster = 3;
};

TEST_F(DiceTurns, EnergyFromADieIsRoundedAsTheBoardDoes) {
    const struct {
        const RuleSet& rules;
        float energy, after;
    } cases[] = {
        {JourneyRules, 10, 13}, {CampaignRules, 7.5f, 9.5f}, {QuestRules, 10, 12}, {QuestRules, 3, 3}};
    constexpr int sparkDice = 2, side = 5;
    ASSERT_TRUE(BoardTables::DieFacesB[BoardTables::HeroDice[sparkDice].faceRowB][side - 1].givesEnergy);
    for (const auto& [rules, energy, after] : cases) {
        InPlay.mode = rules.mode;
        Begin();
        InPlay.hero.energy = energy;
        InPlay.hero.energyMax = InPlay.hero.ownEnergy = 100;
        Exchange(sparkDice, side);
        EXPECT_EQ(InPlay.hero.energy, after) << rules.scene;
        EndFight(InPlay);
    }
}

TEST_F(DiceTurns, BothStrikeWhenTheyAreSideBySide) {
    Begin();
    const DiceTurn turn = Exchange();
    EXPECT_EQ(turn.dealt.damage, 8);
    EXPECT_EQ(turn.taken.damage, 7) << "the monster's die shows Tired";
    EXPECT_EQ(InPlay.foe.health, 92);
    EXPECT_EQ(InPlay.hero.health, 13);
    EXPECT_EQ(InPlay.hero.coins, 10);
}

TEST_F(DiceTurns, AMonsterThatComesNearerIsHitAndDoesNotHit) {
    Begin({{3, 1}});
    const DiceTurn first = Exchange();
    EXPECT_FALSE(first.heroIsHit);
    EXPECT_EQ(first.faces.monsterFirst.number, 0);
    EXPECT_EQ(InPlay.foe.health, 92);
    EXPECT_EQ(InPlay.hero.health, 20);
    EXPECT_EQ(InPlay.foe.cell, (GridPoint{3, 1}));
    EXPECT_TRUE(Exchange().heroIsHit);
}

TEST_F(DiceTurns, TheFaceLastWordGivesADeadlyBlowWithoutAnAnswer) {
    Begin();
    InPlay.foe.health = 1;
    const DiceTurn turn = Exchange(lastWordDice, fifth);
    EXPECT_FALSE(turn.heroIsHit);
    EXPECT_TRUE(turn.victory);
    EXPECT_GE(InPlay.hero.health, 20);
}

TEST_F(DiceTurns, HealingCanSaveTheHeroOrTheMonster) {
    InPlay.mode = Modes::Quest;
    Begin({{3, 1}});
    InPlay.hero.health = 4;
    EXPECT_EQ(Exchange(healDice, fifth).heroHealed, 0) << "the monster is not beside the hero yet";
    EXPECT_EQ(Exchange(healDice, fifth).heroHealed, 5);
    EXPECT_EQ(InPlay.hero.health, 4 - 7 + 5) << "healing saved the hero";
    EXPECT_EQ(CauseOfEnd(InPlay), EndCauses::None);
    InPlay.foe.health = 1;
    EXPECT_FALSE(Exchange(healDice, fifth, healingMonster, fifth).victory)
        << "healing saved the monster, too";
    EXPECT_EQ(InPlay.foe.health, 1 - 8 + 25);
    InPlay.foe.health = 150; // a leech can drink itself above its maximum
    EXPECT_EQ(Exchange(0, 5, healingMonster, fifth).monsterHealed, 0);
    EXPECT_EQ(InPlay.foe.health, 150 - 8);
}

TEST_F(DiceTurns, EachWardPreventsOneAilment) {
    using namespace MonsterKinds;
    const struct {
        int kind;
        bool againstWeakening, againstPoison;
        int weakened, poisoned;
        bool weakeningWardLeft, poisonWardLeft;
    } cases[] = {
        {Snake, false, false, 0, 1, false, false}, {Snake, true, false, 0, 1, true, false},
        {Snake, true, true, 0, 0, true, false},    {Ghost, false, true, 1, 0, false, true},
        {Ghost, true, true, 0, 0, false, true},    {Shadow, true, false, 0, 1, false, false},
        {Shadow, false, true, 1, 0, false, false}, {Shadow, true, true, 0, 0, false, false},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(testing::Message() << each.kind << each.againstWeakening << each.againstPoison);
        Begin();
        InPlay.foe.kind = each.kind;
        InPlay.hero.health = 20;
        InPlay.hero.weakenings = InPlay.hero.poisonDoses = 0;
        InPlay.hero.wardsOffWeakening = each.againstWeakening;
        InPlay.hero.wardsOffPoison = each.againstPoison;
        Exchange();
        EXPECT_EQ(InPlay.hero.weakenings, each.weakened);
        EXPECT_EQ(InPlay.hero.poisonDoses, each.poisoned);
        EXPECT_EQ(InPlay.hero.wardsOffWeakening, each.weakeningWardLeft);
        EXPECT_EQ(InPlay.hero.wardsOffPoison, each.poisonWardLeft);
        EndFight(InPlay);
    }
}

TEST_F(DiceTurns, IfBothDieTheHeroHasNotWon) {
    Begin();
    InPlay.hero.health = InPlay.foe.health = 1;
    EXPECT_FALSE(Exchange().victory);
    EXPECT_LE(InPlay.hero.health, 0);
    EXPECT_EQ(InPlay.hero.experience, 0);
}

TEST_F(DiceTurns, ALeechStrikesHarderByTheHealthItDrinks) {
    Begin();
    InPlay.foe.kind = MonsterKinds::Leech;
    Teach(Skills::Revenge);
    const DiceTurn turn = Exchange();
    EXPECT_EQ(turn.drained, 5);
    EXPECT_EQ(turn.taken.damage, 9 - 2 + 5);
    EXPECT_EQ(turn.dealt.damage, 8 + 3) << "the skill Revenge returns a fifth of the monster's blow";
    EXPECT_EQ(InPlay.foe.health, 100 + 5 - 11);
}

TEST_F(DiceTurns, ARoguesVenomHurtsTheMonsterEachTurn) {
    using namespace MonsterKinds;
    for (const auto& [kind, suffers] : {std::pair{Blob, true}, {Snake, false}, {Ghost, false}}) {
        InPlay.hero.heroClass = HeroKinds::Rogue;
        InPlay.hero.health = 20;
        Begin();
        InPlay.foe.kind = kind;
        Exchange();
        const int before = InPlay.foe.health, venom = InPlay.hero.poisonAttackDamage;
        ASSERT_GT(venom, 0);
        PrepareThrow(InPlay);
        EXPECT_EQ(InPlay.foe.health, suffers ? before - venom : before) << kind;
        EndFight(InPlay);
    }
}

TEST_F(DiceTurns, BeetlesIgnoreBonusStepsOfDefenceButNoPenalty) {
    using namespace MonsterKinds;
    const struct {
        int kind, steps, taken; // of an attack of 23
    } cases[] = {{Blob, 5, 23 - 15}, {Beetle, 5, 23 - 10}, {Blob, -5, 23 - 5}, {Beetle, -5, 23 - 5}};
    InPlay.mode = Modes::Journey;
    InPlay.hero.defenceBase = 10;
    for (const auto& each : cases) {
        InPlay.hero.defenceSteps = each.steps;
        InPlay.hero.health = 20;
        Begin();
        InPlay.foe.kind = each.kind;
        InPlay.foe.attackBase = 26;
        EXPECT_EQ(Exchange().taken.damage, each.taken) << each.kind << " " << each.steps;
        EndFight(InPlay);
    }
}

TEST_F(DiceTurns, RegenerationHealsAFifthInAFight) {
    InPlay.hero.healthMax = InPlay.hero.ownHealth = 100;
    InPlay.hero.health = 10;
    InPlay.hero.regenerationTurns = 4;
    EXPECT_EQ(Regenerate(InPlay), 20);
    InPlay.fight.on = true;
    EXPECT_EQ(Regenerate(InPlay), 4);
}

TEST_F(DiceTurns, TheWeakestMonstersOfAQuestHaveTheWeakestDice) {
    for (const auto& [mode, tier, sets] : {std::tuple{Modes::Journey, 0, 6},
                                           {Modes::Quest, 0, 2},
                                           {Modes::Quest, 1, 6},
                                           {Modes::Quest, 3, 4}}) {
        InPlay.mode = mode;
        std::set<int> drawn;
        for (int monsters = 0; monsters < 200; ++monsters) drawn.insert(DrawMonsterDice(InPlay, tier));
        EXPECT_EQ(*drawn.begin(), 7 * tier);
        EXPECT_EQ(static_cast<int>(drawn.size()), sets) << mode << " " << tier;
    }
}

TEST_F(DiceTurns, RevengeIsAFifthOfTheBlowWithoutDice) {
    constexpr int parryDice = 15;
    Begin();
    Teach(Skills::Revenge);
    InPlay.foe.attackBase = 30;
    const DiceTurn turn = Exchange(parryDice, fifth);
    EXPECT_EQ(turn.taken.damage, 3) << "parried";
    EXPECT_EQ(turn.dealt.damage, 15) << "8, a fifth of 25, and a tenth more by the first die";
}

TEST_F(DiceTurns, ALeechOfAQuestDrainsMoreOnTheHardCourse) {
    for (const bool hard : {false, true}) {
        InPlay.mode = Modes::Quest;
        InPlay.hard = hard;
        Begin();
        InPlay.foe.kind = MonsterKinds::Leech;
        InPlay.foe.level = 5;
        EXPECT_EQ(Exchange().drained, hard ? 5 : 3);
        EndFight(InPlay);
    }
}

TEST_F(DiceTurns, AnAdvantageAgainstRatsDoesNotHelpAgainstAHighDefence) {
    Begin();
    InPlay.foe.kind = MonsterKinds::Rat;
    constexpr int ratsTail = 44;
    InPlay.hero.bag.items = {
        {.kind = HeldKinds::Charm, .item = ratsTail, .world = 10, .cell = Bag::LastWorn}};
    EXPECT_EQ(Exchange().dealt.damage, 8 + 60);
    InPlay.foe.defenceBase = 90;
    EXPECT_EQ(Exchange().dealt.damage, 1) << "at least a tenth of the hero's own attack";
}

TEST_F(DiceTurns, RegenerationComesBeforeFire) {
    Begin();
    InPlay.hero.regenerationTurns = 2;
    InPlay.hero.burnTurns = 2;
    PrepareThrow(InPlay);
    EXPECT_EQ(InPlay.hero.health, 20 - BurnLoss(InPlay, false))
        << "the hero had full health, so regeneration gave nothing";
}

TEST_F(DiceTurns, TheRecordOfARunCountsOnlyDamageInFights) {
    InPlay.mode = Modes::Quest;
    Begin();
    constexpr int bitterBrew = 1;
    DrinkFlask(InPlay, bitterBrew);
    Events::ApplyEvent(InPlay, Events::Rock);
    HitFoe(InPlay, 5);
    EXPECT_LT(InPlay.hero.health, 20);
    EXPECT_EQ(InPlay.run.damageTaken, 0) << "flasks and events don't count";
    EXPECT_EQ(InPlay.run.damageDealt, 0) << "damage by an action doesn't count";
    const int strike = StrikeWithSkill(InPlay).damage;
    EXPECT_EQ(InPlay.run.damageDealt, strike);
}

TEST_F(DiceTurns, AnArmedStrikeIsUsedOnceAtTheBeginning) {
    InPlay.hero.action = Actions::Strike30;
    InPlay.hero.armedPlace = Actions::Slot;
    ASSERT_TRUE(BeginFight(InPlay, monster));
    InPlay.foe.health = 7;
    EXPECT_EQ(PrepareThrow(InPlay).openingStrike.damage, 3);
    EXPECT_EQ(PrepareThrow(InPlay).openingStrike.damage, 0);
    EXPECT_EQ(InPlay.foe.health, 4);
}

TEST_F(DiceTurns, TheReachActionLastsForOneFight) {
    const int reach = ReachOfHero(InPlay);
    InPlay.hero.reachesFarther = true;
    EXPECT_EQ(ReachOfHero(InPlay), reach + 1);
    Begin();
    EXPECT_EQ(ReachOfHero(InPlay), reach);
}

TEST_F(DiceTurns, AGreatStrikeDoesHalfTheDamageToABeetle) {
    for (const auto& [kind, damage] : {std::pair{MonsterKinds::Blob, 40}, {MonsterKinds::Beetle, 20}}) {
        InPlay.hero.action = Actions::Strike40;
        InPlay.hero.armedPlace = Actions::Slot;
        ASSERT_TRUE(BeginFight(InPlay, monster));
        InPlay.foe.kind = kind;
        InPlay.foe.health = 100;
        EXPECT_EQ(PrepareThrow(InPlay).openingStrike.damage, damage);
        EndFight(InPlay);
    }
}

TEST_F(DiceTurns, AStrikeAgainstGhostsIsUsedBeforeTheStrongerOne) {
    InPlay.hero.ghostStrikeReady = true;
    InPlay.hero.action = Actions::Strike40;
    InPlay.hero.armedPlace = Actions::Slot;
    ASSERT_TRUE(BeginFight(InPlay, monster));
    InPlay.foe.kind = MonsterKinds::Ghost;
    InPlay.foe.health = 10;
    EXPECT_EQ(PrepareThrow(InPlay).openingStrike.damage, 5);
    EXPECT_EQ(InPlay.hero.armedPlace, Actions::Slot);
}

TEST_F(DiceTurns, ASwapStrikeExchangesTheirPlaces) {
    InPlay.hero.action = Actions::Swap;
    InPlay.hero.armedPlace = Actions::Slot;
    ASSERT_TRUE(BeginFight(InPlay, monster));
    EXPECT_TRUE(PrepareThrow(InPlay).openingStrike.changesPlaces);
    EXPECT_EQ(InPlay.hero.cell, monster);
    EXPECT_EQ(InPlay.foe.cell, (GridPoint{1, 2}));
    EXPECT_EQ(InPlay.FindMonster({1, 2}), 0);
    EndFight(InPlay);
    EXPECT_EQ(PieceAt({1, 2}).what, Piece::Monster);
    EXPECT_EQ(PieceAt(monster).what, Piece::Hero);
}

} // namespace
