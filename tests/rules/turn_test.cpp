// Checks the list of events that follows a press, in order.
#include "board/drawn_level.h"
#include "data/levels/level_text.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "engine/base/files.h"
#include "engine/base/random.h"
#include "engine/base/text.h"
#include "play.h"
#include "project_folder.h"
#include "rules/actions/actions.h"
#include "rules/actions/events.h"
#include "rules/bag/flasks.h"
#include "rules/cells/way.h"
#include "rules/fight/fight.h"
#include "rules/monsters/monster_list.h"
#include "rules/monsters/monster_states.h"
#include "rules/teach.h"
#include "rules/turn/action_turn.h"
#include "rules/turn/turn.h"

#include <gtest/gtest.h>

namespace {

// A word for each event.
std::string Told(const Turn& turn) {
    std::string text;
    for (const TurnEvent& turnEvent : turn) {
        const char* word =
            std::visit(Cases{
                           [](const Waited&) { return "waits"; },
                           [](const Stepped&) { return "step"; },
                           [](const MonstersActed&) { return "monsters"; },
                           [](const Uncovered&) { return "uncovered"; },
                           [](const AilmentTurn&) { return "ails"; },
                           [](const ThingUsed&) { return "uses"; },
                           [](const ThingTaken&) { return "takes"; },
                           [](const CouldNotUse&) { return "shut"; },
                           [](const CaughtFire&) { return "fire"; },
                           [](const EnteredPortal&) { return "portal"; },
                           [](const Arrived&) { return "arrives"; },
                           [](const WallOpened&) { return "wall"; },
                           [](const Jumped&) { return "jumps"; },
                           [](const ReachedPlace&) { return "panel"; },
                           [](const FightBegun& begun) { return begun.monsterBegan ? "attacked" : "fight"; },
                           [](const BeforeThrow&) { return "before"; },
                           [](const ThrowDue&) { return "throw"; },
                           [](const DiceTurn&) { return "dice"; },
                           [](const PlainTurn&) { return "blows"; },
                           [](const SkillBlow&) { return "strike"; },
                           [](const FightLeft&) { return "leaves"; },
                           [](const SkillUsed&) { return "skill"; },
                           [](const ActionUsed&) { return "action"; },
                           [](const ActionBlow&) { return "blow"; },
                           [](const auto&) { return "more"; },
                       },
                       turnEvent);
        text += (text.empty() ? "" : " ") + std::string(word);
    }
    return text;
}

class Turns : public testing::Test {
protected:
    static void Open(const std::string& row, const RuleSet& rules = JourneyRules) {
        GameState = {};
        InPlay.mode = rules.mode;
        OpenDrawnLevel({row, "#########"}, {{'m', "blob 1"},
                                            {'M', "blob 19"},
                                            {'f', "wall-face 1"},
                                            {'c', "coin-pile"},
                                            {'s', "spike-trap"},
                                            {'x', "poison-trap"},
                                            {'d', "door-1"},
                                            {'p', "portal-1"},
                                            {'P', "portal-2"},
                                            {'t', "talker-a 1"},
                                            {'w', "wearable 3"},
                                            {'k', "skill-shop"},
                                            {'i', "message-sign 1"}});
        Begin();
    }
    static void Begin() {
        for (auto& column : InPlay.cells.covered) column.Fill(false);
        InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 500;
        MonsterList::Begin(InPlay);
    }
    static std::string Go(int column) { return Told(GoTo(InPlay, {column, 2})); }
};

TEST_F(Turns, ListAllEventsFromThePressToTheEnd) {
    const struct {
        const char* row;
        int goal;
        const char* told;
    } cases[] = {
        {"@..", 3, "step step arrives"},
        {"@..", 1, "waits arrives"},
        {"@.c", 3, "step step uses arrives"},
        {"@.s", 3, "step step uses arrives"},
        {"@.w", 3, "step step takes arrives"},
        {"@.d", 3, "step shut arrives"},
        {"@d", 2, "shut arrives"},
        {"@.t", 3, "step arrives panel"},
        {"@t", 2, "arrives panel"},
        {"@.k", 3, "step step arrives panel"},
        {"@p.P", 2, "step portal arrives jumps"},
        {"@.#", 3, "step step arrives wall"},
        {"@*", 2, "step fire arrives"},
        {"@m", 2, "fight before throw"},
        {"@...m", 5, "step step step monsters arrives fight before throw"},
    };
    for (const auto& each : cases) {
        Open(each.row);
        EXPECT_EQ(Go(each.goal), each.told) << each.row;
    }
    Open("@..");
    InPlay.cells.covered[3][2] = true;
    EXPECT_EQ(Go(3), "") << "no known way leads to a covered cell";
}

TEST_F(Turns, AnOpenedWallReportsItsCost) {
    for (const RuleSet* rules : {&JourneyRules, &PuzzleRules}) {
        Open("@#..", *rules);
        InPlay.hero.health = 30;
        for (int row = 1; row <= 3; ++row) InPlay.cells.covered[3][row] = true;
        const Turn turn = GoTo(InPlay, {2, 2});
        EXPECT_EQ(std::get<WallOpened>(turn.back()).loss, BreakLoss(InPlay));
        EXPECT_GT(InPlay.hero.health, 30 - BreakLoss(InPlay)) << "each uncovered cell gives health";
    }
}

// The poison in his blood would kill him a moment later.
TEST_F(Turns, TheFirstDeadlyLossIsTheCauseOfTheEnd) {
    const struct {
        const char* row;
        int cause;
    } cases[] = {{"@#", EndCauses::Wall},
                 {"@s", EndCauses::Spikes},
                 {"@x", EndCauses::Poison},
                 {"@.", EndCauses::Poison}};
    for (const RuleSet* rules : {&PuzzleRules, &JourneyRules, &QuestRules, &CampaignRules}) {
        for (const auto& each : cases) {
            Open(each.row, *rules);
            InPlay.hero.health = 2;
            InPlay.hero.poisonDoses = InPlay.hero.poisonTurns = 1;
            InPlay.hero.poisonStrength = 2;
            GoTo(InPlay, {2, 2});
            EXPECT_EQ(CauseOfEnd(InPlay), each.cause) << each.row << " in mode " << rules->mode;
        }
    }
}

// New cells heal a hero with full health only if the poison comes first.
TEST_F(Turns, OnThingsOfPuzzlesCellsAreUncoveredBeforePoisonHurts) {
    for (const bool hasThing : {true, false}) {
        Open(hasThing ? "@c.." : "@...", PuzzleRules);
        for (int row = 1; row <= 3; ++row) InPlay.cells.covered[3][row] = true;
        InPlay.hero.poisonDoses = InPlay.hero.poisonTurns = 1;
        InPlay.hero.poisonStrength = 9;
        GoTo(InPlay, {2, 2});
        EXPECT_EQ(InPlay.hero.health == 500 - 9, hasThing);
    }
}

TEST_F(Turns, WithoutDiceBlowsFollowAtOnce) {
    Open("@..m", PuzzleRules);
    EXPECT_EQ(Go(4), "step step arrives fight blows");
    EXPECT_EQ(Go(1), "blows") << "in a fight a press on any cell strikes";
}

TEST_F(Turns, StandingBeforeALockedDoorTakesATurn) {
    for (const char* row : {"@d..m", "@t..m"}) {
        for (const RuleSet* rules : {&JourneyRules, &PuzzleRules}) {
            Open(row, *rules);
            PoisonHero(InPlay, 4);
            InPlay.monsters[0].state = MonsterStates::Watching;
            InPlay.monsters[0].stateTurns = 1;
            Go(2);
            EXPECT_EQ(InPlay.hero.health, 500 - 4) << row;
            const bool hasActed = InPlay.monsters[0].state == MonsterStates::Idle;
            EXPECT_EQ(hasActed, rules->monstersMove) << row;
        }
    }
}

TEST_F(Turns, AMonsterThatAttacksStopsTheHero) {
    Open("@....c.m");
    InPlay.monsters[0].state = MonsterStates::Hunting;
    InPlay.Put({6, 2}, {});
    EXPECT_EQ(Go(6), "step monsters step monsters step monsters arrives attacked before throw");
    EXPECT_EQ(InPlay.hero.cell, GridPoint(4, 2));
    EXPECT_EQ(Told(Throw(InPlay, {1, 1, 1, 1})), "dice");
}

TEST_F(Turns, OnlyANewSignDelaysTheAttackOfAMonster) {
    Open("@im");
    for (const char* told : {"step arrives panel", "step arrives attacked before throw"}) {
        InPlay.hero.cell = {1, 2};
        InPlay.monsters[0].state = MonsterStates::Hunting;
        EXPECT_EQ(Go(2), told);
    }
}

TEST_F(Turns, AFightFromAfarUncoversTheCellsBetween) {
    Open("@...m....");
    for (auto& column : InPlay.cells.covered) column.Fill(true);
    BeginFight(InPlay, {5, 2}, {{4, 2}, {3, 2}, {2, 2}});
    EXPECT_EQ(Told(Throw(InPlay, {1, 1, 1, 1})), "uncovered dice");
    EXPECT_FALSE(InPlay.cells.covered[5][1]);
    EXPECT_TRUE(InPlay.cells.covered[6][2]) << "cells behind the monster stay covered";
    EXPECT_EQ(Told(Throw(InPlay, {1, 1, 1, 1})), "dice");
}

TEST_F(Turns, AMonsterDisguisedAsAWallStaysAWallUntilItIsAttacked) {
    const auto open = [] {
        Open("@...f");
        InPlay.SetWall({5, 2}, true);
    };
    open();
    EXPECT_EQ(Go(5), "step step step arrives wall fight before throw");

    open(); // another monster stops the hero on the way
    MonsterList::Call(InPlay, {3, 3}, Piece::OfMonster(MonsterKinds::Blob, 1));
    EXPECT_EQ(Go(5), "step step arrives attacked before throw");
    EXPECT_TRUE(InPlay.cells.solid[5][2]);
}

TEST_F(Turns, TheLastMonsterOfAQuestBoardLeavesAnExit) {
    for (const RuleSet* rules : {&QuestRules, &JourneyRules}) {
        Open("@m", *rules);
        Go(2);
        InPlay.foe.health = 1;
        const Turn turn = Throw(InPlay, {1, 1, 1, 1});
        const Victory* victory = VictoryIn(turn.back());
        ASSERT_TRUE(victory && victory->endsBoard);
        EXPECT_EQ(victory->exit.has_value(), rules == &QuestRules);
        EXPECT_EQ(PieceAt({2, 2}).kind == ItemKinds::Exit, rules == &QuestRules);
    }

    Open("@k.m", QuestRules); // the monster comes nearer over a stand
    BeginFight(InPlay, {4, 2}, {{3, 2}, {2, 2}});
    while (ComeNearer(InPlay)) {
    }
    EXPECT_EQ(DefeatFoe(InPlay).exit, GridPoint(3, 2));
    EXPECT_EQ(PieceAt({2, 2}).kind, ItemKinds::SkillShop);
}

// Each monster has level 5. Ghosts give more skill points, Rogues find more coins, Guardians learn more.
TEST_F(Turns, RewardsOfAVictoryDependOnHeroMonsterAndBoard) {
    using namespace MonsterKinds;
    const struct {
        const RuleSet& rules;
        int heroClass, kind, coins, skillPoints, experience;
        bool hard;
        List<int> charges;
    } cases[] = {
        {JourneyRules, HeroKinds::Warrior, Blob, 5, 5, 15, false, {35, 25, 20}},
        {JourneyRules, HeroKinds::Warrior, Ghost, 5, 10, 15, true, {20, 18, 15}},
        {JourneyRules, HeroKinds::Rogue, Blob, 10, 5, 15, false, {35, 25, 20}},
        {QuestRules, HeroKinds::Guardian, Blob, 5, 10, 15, false, {35, 25, 20}},
        {CampaignRules, HeroKinds::Guardian, Ghost, 5, 20, 25, false, {35, 25, 20}},
        {PuzzleRules, HeroKinds::Rogue, Ghost, 20, 20, 20, false, {0, 0, 0}}, // after the next level
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(testing::Message() << each.rules.scene << each.heroClass << each.kind);
        Open("@m.M", each.rules);
        InPlay.hard = each.hard;
        InPlay.hero.heroClass = each.heroClass;
        InPlay.hero.wornCharges = {0, 0, 0};
        BeginFight(InPlay, {2, 2});
        InPlay.foe.kind = each.kind;
        InPlay.foe.level = 5;
        DefeatFoe(InPlay);
        EXPECT_EQ(InPlay.hero.coins, each.coins);
        EXPECT_EQ(InPlay.hero.skillPoints, each.skillPoints);
        EXPECT_EQ(InPlay.hero.experience, each.experience);
        EXPECT_EQ(InPlay.hero.charges, each.charges);
        EXPECT_EQ(InPlay.hero.wornCharges[0], each.rules.diceFights);
    }
}

// One heal comes from a skill, the other one from a worn charm.
TEST_F(Turns, TwoHealsAfterAVictoryAddUpAndInRunsTheSecondIsDouble) {
    for (const auto& [rules, health] :
         {std::pair{&JourneyRules, 1 + 200}, {&QuestRules, 1 + 300}, {&CampaignRules, 1 + 300}}) {
        Open("@m.M", *rules);
        Teach(Skills::VictoryHeal);
        InPlay.hero.bought[HeldKinds::Charm] = true;
        BeginFight(InPlay, {2, 2});
        InPlay.hero.health = 1;
        DefeatFoe(InPlay);
        EXPECT_EQ(InPlay.hero.health, health) << rules->scene;
    }
}

TEST_F(Turns, TheFirstDamageOfAFireComesWithTheNextStep) {
    for (const int goal : {1, 2}) { // waiting counts as a step
        Open("@.");
        CatchFire(InPlay);
        const float health = InPlay.hero.health;
        Go(goal);
        EXPECT_EQ(InPlay.hero.health,
                  health - static_cast<float>(BurnLoss(InPlay, true) + BurnLoss(InPlay, false)));
    }

    constexpr float health = 500;
    for (const char* end : {"water", "a flask", "the last turn of the fire"}) { // nothing burns any more
        Open("@.");
        CatchFire(InPlay);
        constexpr int coolWater = 4;
        if (end[0] == 'w') InPlay.SetGround({2, 2}, Terrains::Water);
        if (end[0] == 'a') DrinkFlask(InPlay, coolWater);
        for (int turn = 0; end[0] == 't' && turn < 4; ++turn) TickBurn(InPlay, 1);
        TakeWayLosses(InPlay);
        const float before = InPlay.hero.health;
        Go(2);
        EXPECT_EQ(InPlay.hero.health, before) << end;
    }

    Open("@m"); // a leap away from the monster
    BeginFight(InPlay, {2, 2});
    CatchFire(InPlay);
    InPlay.hero.action = Actions::Leap;
    PressAction(InPlay, Actions::Slot);
    EXPECT_EQ(InPlay.hero.health, health - static_cast<float>(BurnLoss(InPlay, true)));

    Open("@m"); // a strike after which hero and monster have swapped cells
    CatchFire(InPlay);
    InPlay.hero.action = Actions::Swap;
    InPlay.hero.armedPlace = Actions::Slot;
    Go(2);
    EXPECT_EQ(InPlay.hero.cell, GridPoint(2, 2));
    EXPECT_EQ(InPlay.hero.health,
              health - static_cast<float>(BurnLoss(InPlay, true) + BurnLoss(InPlay, false)));

    Open("@m."); // a scroll takes the hero elsewhere
    BeginFight(InPlay, {2, 2});
    CatchFire(InPlay);
    ::ApplyEvent(InPlay, Events::Elsewhere);
    EXPECT_NE(InPlay.hero.cell, GridPoint(1, 2));
    EXPECT_EQ(InPlay.hero.health, health - static_cast<float>(BurnLoss(InPlay, true)));
}

// Scrolls read between two blows leave the monster its cells.
TEST_F(Turns, NobodyIsPutOnTheWayOfTheMonsterInAFight) {
    Open("@..m#..");
    InPlay.cells.solid[1][3] = InPlay.cells.solid[2][3] = true;
    BeginFight(InPlay, {4, 2}, {{3, 2}, {2, 2}});
    EXPECT_TRUE(::ApplyEvent(InPlay, Events::Hunter).empty()) << "the only free cell is on its way";
    ComeNearer(InPlay);
    for (int time = 0; time < 20; ++time) {
        Game trial = InPlay;
        trial.luck = RandomSource(static_cast<std::uint64_t>(time));
        ::ApplyEvent(trial, Events::Elsewhere);
        EXPECT_FALSE(trial.fight.on);
        EXPECT_NE(trial.hero.cell, trial.foe.cell);
    }
}

// The monster has come nearer and is on spikes. Ending the fight would send it back to its old cell.
TEST_F(Turns, AShoveStartsFromTheCellWhereTheMonsterIsNow) {
    Open("@s.m....");
    BeginFight(InPlay, {4, 2}, {{3, 2}, {2, 2}});
    while (ComeNearer(InPlay)) {
    }
    InPlay.hero.action = Actions::Shove;
    PressAction(InPlay, Actions::Slot);
    EXPECT_EQ(InPlay.monsters[0].cell, GridPoint(5, 2));
    EXPECT_EQ(InPlay.hero.cell, GridPoint(4, 2));
    EXPECT_EQ(PieceAt({2, 2}).kind, ItemKinds::Spikes);
}

TEST_F(Turns, AShoveWithoutRoomDoesNotCalmAMonster) {
    for (const char* row : {"@m#", "@m."}) {
        Open(row);
        InPlay.monsters[0].state = MonsterStates::Hunting;
        InPlay.hero.action = Actions::Shove;
        PressAction(InPlay, Actions::Slot);
        AimAction(InPlay, {2, 2});
        const bool hasRoom = row[2] == '.';
        EXPECT_EQ(InPlay.monsters[0].state, hasRoom ? MonsterStates::Idle : MonsterStates::Hunting);
    }
}

TEST_F(Turns, ALeapUncoversOnlyCellsAroundItsEnd) {
    Open("@......m");
    for (auto& column : InPlay.cells.covered) column[1] = true;
    InPlay.hero.action = Actions::Leap;
    PressAction(InPlay, Actions::Slot);
    AimAction(InPlay, {8, 2});
    EXPECT_EQ(InPlay.hero.cell, GridPoint(4, 2)) << "the hero leaps to the monster and three cells back";
    EXPECT_TRUE(InPlay.cells.covered[2][1]);
    EXPECT_FALSE(InPlay.cells.covered[3][1]);
}

TEST_F(Turns, CalmDoesNotWorkOnGiantsAndShadows) {
    for (const int kind : {MonsterKinds::Blob, MonsterKinds::Giant, MonsterKinds::Shadow}) {
        Open("@.m");
        InPlay.monsters[0].kind = kind;
        InPlay.monsters[0].state = MonsterStates::Hunting;
        InPlay.hero.action = Actions::Calm;
        PressAction(InPlay, Actions::Slot);
        AimAction(InPlay, {3, 2});
        const bool isCommon = kind == MonsterKinds::Blob;
        EXPECT_EQ(InPlay.monsters[0].state == MonsterStates::Idle, isCommon) << kind;
        EXPECT_EQ(InPlay.hero.action, isCommon ? +Actions::None : +Actions::Calm) << kind;
    }
}

TEST_F(Turns, AnActionNeedsAWayToItsMonster) {
    Open("@.m");
    InPlay.hero.action = Actions::Calm;
    PressAction(InPlay, Actions::Slot);
    EXPECT_TRUE(CanAimAt(InPlay, {3, 2}));
    for (const GridPoint cell : {GridPoint{1, 3}, {2, 3}, {2, 2}, {2, 1}}) InPlay.SetWall(cell, true);
    EXPECT_FALSE(CanAimAt(InPlay, {3, 2}));
}

TEST_F(Turns, AMaskedMonsterKeepsItsHealth) {
    Open("@.m");
    InPlay.monsters[0].health = 99;
    InPlay.monsters[0].tier = 3;
    InPlay.hero.action = Actions::Mask;
    PressAction(InPlay, Actions::Slot);
    AimAction(InPlay, {3, 2});
    EXPECT_NE(InPlay.monsters[0].kind, 0);
    EXPECT_EQ(InPlay.monsters[0].health, 99);
    EXPECT_EQ(InPlay.monsters[0].tier, 3);
}

TEST_F(Turns, AnActionWaitsForAPossibleTarget) {
    Open("@M..");
    InPlay.hero.action = Actions::Torch;
    EXPECT_EQ(PressAction(InPlay, Actions::Slot).what, PressedAction::Waits);
    Go(2);
    ASSERT_TRUE(InPlay.fight.on);
    EXPECT_FALSE(CanAimAt(InPlay, {2, 2})) << "in a fight a press on its monster is a blow and uses no torch";
    EXPECT_TRUE(CanAimAt(InPlay, {4, 2}));
    EXPECT_EQ(PressAction(InPlay, Actions::Slot).what, PressedAction::TakenBack);
    InPlay.hero.action = InPlay.hero.armedPlace = 0;

    // A strike that was not possible at the beginning of a fight can be used during it.
    InPlay.hero.action = Actions::Swap;
    InPlay.hero.armedPlace = Actions::Slot;
    const PressedAction strike = PressAction(InPlay, Actions::Slot);
    EXPECT_EQ(Told(strike.turn), "blow");
    EXPECT_EQ(InPlay.hero.action, Actions::None);

    InPlay.hero.action = Actions::Cloak;
    EXPECT_EQ(Told(PressAction(InPlay, Actions::Slot).turn), "leaves action");
    EXPECT_EQ(Go(1), "waits arrives") << "the monster does not see a hidden hero";
}

TEST_F(Turns, PoisonLastsHalfAsLongForARogue) {
    for (const int heroClass : {HeroKinds::Warrior, HeroKinds::Rogue}) {
        Open("@.");
        InPlay.hero.heroClass = heroClass;
        PoisonHero(InPlay, 3);
        for (int turn = 0; turn < 20; ++turn) Go(1);
        EXPECT_EQ(InPlay.hero.health, 500 - 3 * (heroClass == HeroKinds::Rogue ? 6 : 12));
    }
}

TEST_F(Turns, OnlyAStrongerPoisonEndsHiding) {
    constexpr int bitterBrew = 1, venom = 6;
    for (const bool poisoned : {false, true}) {
        Open("@x");
        if (poisoned) PoisonHero(InPlay, 99);
        InPlay.hero.unseen = true;
        DrinkFlask(InPlay, bitterBrew);
        EXPECT_TRUE(InPlay.hero.unseen);
        const Game hidden = InPlay;
        DrinkFlask(InPlay, venom);
        EXPECT_EQ(InPlay.hero.unseen, poisoned);
        InPlay = hidden;
        Go(2);
        EXPECT_EQ(InPlay.hero.unseen, poisoned);
    }
}

// The hero must follow the path that the tap has shown, and fight from the first cell where one of them
// reaches the other.
TEST_F(Turns, EachMonsterOfTheJourneyCanBeReached) {
    for (int level = 1; level <= 125; level += Amount(12, 1)) {
        SCOPED_TRACE(level);
        GameState = {};
        InPlay.mode = JourneyRules.mode;
        OpenLevel(InPlay,
                  Files::Read(PROJECT_FOLDER "/assets/levels/journey/level-" + ToText(level) + ".txt"));
        Begin();
        InPlay.hero.unseen = true; // so monsters don't move
        const Game fresh = InPlay;
        for (const Monster& monster : fresh.monsters) {
            const List<GridPoint> way = FindWay(fresh, monster.cell);
            if (way.empty()) continue;
            Game game = fresh;
            const int distance = way.Count() - 1 - StopBefore(game, way);
            GoTo(game, monster.cell);
            ASSERT_TRUE(game.fight.on) << monster.cell.x << " " << monster.cell.y;
            EXPECT_EQ(SquaredDistance(game.hero.cell, monster.cell), distance * distance);
        }
    }
}

} // namespace
