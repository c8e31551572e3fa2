// Uses each action on the real board, by keys and taps, and checks what the player has and sees afterwards.
#include "board/drawn_level.h"
#include "board/kinds/journey_board.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "engine/drawing/sprite.h"
#include "hud/panel/status_panel.h"
#include "play.h"
#include "rules/actions/actions.h"
#include "rules/actions/events.h"
#include "rules/cells/way.h"
#include "rules/fight/foe_strength.h"
#include "rules/hero/ailments.h"
#include "rules/monsters/monster_list.h"
#include "rules/monsters/monster_states.h"
#include "screens/taps.h"
#include "ui/input_locks.h"
#include "ui/panels.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace {

constexpr GridPoint hero = {4, 4}, monster = {6, 4};

class ActionsPlay : public testing::Test {
protected:
    // A monster two cells away hunts the hero.
    void Open(int action) {
        GameState = {};
        InPlay.luck = RandomSource(12);
        Progress.firstVisits = List<bool>(4);
        Settings.throwsDice = false;
        OpenDrawnLevel({"..........", "..........", "...@.m....", "..........", "..........", "b........."},
                       {{'m', "blob 9"}, {'b', "beetle 15"}});
        play.Open("JourneyBoard");
        play.Frames(65);
        play.Do("uncover");
        InPlay.hero.healthMax = InPlay.hero.ownHealth = InPlay.hero.health = 1000;
        InPlay.hero.action = action;
        Foe().state = MonsterStates::Hunting;
        Foe().stateTurns = 9;
        play.Frames(1);
    }
    JourneyBoard& Board() { return *As<JourneyBoard>(Board::Instance); }
    // The monster that hunts the hero, wherever it is.
    Monster& Foe() {
        for (Monster& each : InPlay.monsters) {
            if (!each.isBoss) return each;
        }
        throw std::runtime_error("it is gone");
    }
    void Press(GridPoint cell) {
        for (int press = 0; press < 2; ++press) play.Do("tap " + PlaceOnScreen(cell));
        play.Frames(80);
    }
    // The first press prepares a found action.
    void Use() { play.Do("key F\nwait 20\nkey F\nwait 3"); }
    void BeginFight() {
        play.Do("key Right\nwait 30");
        ASSERT_TRUE(InPlay.fight.on);
        ASSERT_EQ(Foe().cell, (GridPoint{6, 4}));
    }
    static GridPoint CellOf(const Ref<GameObject>& figure) {
        const Vector3 place = figure->transform.Position();
        return {RoundToInt(place.x / 64), RoundToInt(place.y / 64)};
    }

    Play play{""};
};

TEST_F(ActionsPlay, EachChangesHeroAndMonsterOutsideAFight) {
    const struct {
        int action;
        GridPoint target, hero, foe;
        int state; // of the monster
    } cases[] = {
        {Actions::Calm, monster, hero, monster, MonsterStates::Idle},
        {Actions::Push, monster, hero, {9, 4}, MonsterStates::Hunting},
        {Actions::Shove, monster, {7, 4}, {9, 4}, MonsterStates::Idle},
        {Actions::Leap, monster, {2, 4}, monster, MonsterStates::Idle},
        {Actions::Mask, monster, hero, monster, MonsterStates::Hunting},
        {Actions::Jump, {9, 6}, {9, 6}, monster, MonsterStates::Hunting},
        {Actions::Torch, {9, 6}, hero, monster, MonsterStates::Hunting},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.action);
        Open(each.action);
        const int kind = Foe().kind;
        Use();
        EXPECT_EQ(Actions::Armed(InPlay), each.action) << "the action waits for its target";
        Press(each.target);
        EXPECT_EQ(InPlay.hero.action, 0) << "the action is used up";
        EXPECT_EQ(InPlay.hero.cell, each.hero);
        EXPECT_EQ(CellOf(Board().mover.heroBase), each.hero);
        EXPECT_EQ(Foe().cell, each.foe);
        EXPECT_EQ(CellOf(Board().figures.Of(Foe()).body), each.foe);
        EXPECT_EQ(Foe().state, each.state);
        EXPECT_EQ(Foe().kind != kind, each.action == Actions::Mask);
        EXPECT_EQ(Foe().localLevel, 9);
        EXPECT_FALSE(InPlay.fight.on);
        EXPECT_FALSE(InputLocks::PathLocked);
    }
}

TEST_F(ActionsPlay, AfterTheFirstPressANoticeSaysIfTheSecondHasAnEffect) {
    int refused = 0;
    for (const bool fights : {false, true}) {
        for (int action = Actions::Calm; action <= Actions::Count; ++action) {
            SCOPED_TRACE(ToText(action) + (fights ? " in a fight" : ""));
            Open(action);
            if (fights) BeginFight();
            play.Do("key F\nwait 20");
            const bool isReady = StatusPanel::Instance->IsInSight("hud/action-ready-notice");
            EXPECT_NE(isReady, StatusPanel::Instance->IsInSight("hud/not-to-be-had-notice"));
            play.Do("key F\nwait 20");
            const bool acts = InPlay.hero.action == Actions::None || Actions::Armed(InPlay) == action;
            EXPECT_EQ(acts, isReady);
            refused += !acts;
        }
    }
    EXPECT_EQ(refused, 11) << "in a fight";
}

TEST_F(ActionsPlay, APressBeforeOrInAFightDoesNotMakeTheNextOneUseAnActionThatHadToWait) {
    for (const bool inFight : {false, true}) {
        SCOPED_TRACE(inFight);
        Open(Actions::SeeMonsters);
        if (!inFight) play.Do("key F");
        BeginFight();
        EXPECT_FALSE(StatusPanel::Instance->IsInSight("hud/action-ready-notice"));
        if (inFight) play.Do("key F\nwait 3");
        EXPECT_EQ(StatusPanel::Instance->IsInSight("hud/not-to-be-had-notice"), inFight);
        play.Do("key E\nwait 3"); // shoves the monster away
        ASSERT_FALSE(InPlay.fight.on);
        EXPECT_FALSE(StatusPanel::Instance->IsInSight("hud/not-to-be-had-notice"));
        play.Do("wait 80\nkey F\nwait 3");
        EXPECT_EQ(InPlay.hero.action, Actions::SeeMonsters);
        EXPECT_TRUE(StatusPanel::Instance->IsInSight("hud/action-ready-notice"));
    }
}

TEST_F(ActionsPlay, ThePressAfterItsUseSelectsTheMonsterAgain) {
    Open(Actions::Calm);
    Use();
    play.Do("wait 20\ntap " + PlaceOnScreen(monster) + "\nwait 20");
    EXPECT_TRUE(StatusPanel::Instance->IsInSight("hud/aim-notice"));
    play.Do("tap " + PlaceOnScreen(monster) + "\nwait 30");
    EXPECT_EQ(InPlay.hero.action, Actions::None);
    EXPECT_FALSE(StatusPanel::Instance->IsInSight("hud/aim-notice"));
    play.Do("tap " + PlaceOnScreen(monster) + "\nwait 60");
    EXPECT_EQ(InPlay.hero.cell, hero);
}

TEST_F(ActionsPlay, TwoPressesTakeAFoundActionBack) {
    Open(Actions::Jump);
    Use();
    EXPECT_EQ(Actions::Armed(InPlay), Actions::Jump);
    play.Do("wait 20\nkey F\nwait 20");
    EXPECT_EQ(Actions::Armed(InPlay), Actions::Jump);
    play.Do("key F\nwait 20");
    EXPECT_EQ(Actions::Armed(InPlay), Actions::None);
    EXPECT_EQ(InPlay.hero.action, Actions::Jump);
}

// A leap is a step, so a fire that has just caught the hero hurts him first.
TEST_F(ActionsPlay, AnActionThatWouldKillTheHeroAsksFirst) {
    Open(Actions::Leap);
    BeginFight();
    CatchFire(InPlay);
    InPlay.hero.health = 1;
    Use();
    EXPECT_EQ(InPlay.hero.health, 1);
    EXPECT_TRUE(InPlay.fight.on);
    play.Do("wait 50\nkey F\nwait 3");
    EXPECT_LE(InPlay.hero.health, 0);
}

TEST_F(ActionsPlay, WithoutAStraightLineToTheTargetTheyStayReady) {
    for (const int action : {Actions::Push, Actions::Shove, Actions::Leap}) {
        Open(action);
        Use();
        InPlay.MonsterAt(monster)->cell = {6, 5};
        Press({6, 5});
        EXPECT_TRUE(StatusPanel::Instance->IsInSight("hud/not-to-be-had-notice"));
        EXPECT_EQ(Actions::Armed(InPlay), action);
        EXPECT_EQ(InPlay.hero.cell, hero);
        Use();
        EXPECT_EQ(Actions::Armed(InPlay), Actions::None) << "taken back";
        EXPECT_EQ(InPlay.hero.action, action);
    }
}

TEST_F(ActionsPlay, SomeActionsEndAFight) {
    const struct {
        int action;
        GridPoint hero, foe;
        int state;
    } cases[] = {
        {Actions::Shove, {8, 4}, {9, 4}, MonsterStates::Alert},
        {Actions::Leap, {2, 4}, monster, MonsterStates::Alert},
        {Actions::CalmAll, {5, 4}, monster, MonsterStates::Alert},
        {Actions::Cloak, {5, 4}, monster, MonsterStates::Alert},
        {Actions::Jump, {9, 6}, monster, MonsterStates::Alert},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.action);
        Open(each.action);
        BeginFight();
        const int health = InPlay.foe.health;
        Use();
        if (each.action == Actions::Jump) Press(each.hero);
        play.Frames(80);
        EXPECT_FALSE(InPlay.fight.on);
        EXPECT_FALSE(FindObject("FightPanel"));
        EXPECT_EQ(InPlay.hero.action, 0);
        EXPECT_EQ(InPlay.hero.cell, each.hero);
        EXPECT_EQ(CellOf(Board().mover.heroBase), each.hero);
        EXPECT_EQ(Foe().cell, each.foe);
        EXPECT_EQ(CellOf(Board().figures.Of(Foe()).body), each.foe);
        EXPECT_EQ(Foe().state, each.state);
        EXPECT_EQ(Foe().health, health) << "the monster's health stays the same";
        EXPECT_FALSE(InputLocks::PathLocked);
        EXPECT_FALSE(Board().pointer.HasSelectedCell()) << "the next tap only selects the monster";
    }
}

TEST_F(ActionsPlay, StrikesArmedBeforeAFightOpenIt) {
    for (const auto& [action, percent] :
         {std::pair{Actions::Strike30, 30}, {Actions::Strike40, 40}, {Actions::Swap, 40}}) {
        SCOPED_TRACE(action);
        Open(action);
        InPlay.hero.attackBase = 0;
        Use();
        EXPECT_EQ(Actions::Armed(InPlay), action);
        play.Do("key Right\nwait 30");
        ASSERT_TRUE(InPlay.fight.on);
        EXPECT_LE(InPlay.foe.health, InPlay.foe.healthMax * (100 - percent) / 100);
        EXPECT_EQ(InPlay.hero.action, 0);
        const bool swapped = action == Actions::Swap;
        EXPECT_EQ(InPlay.hero.cell, (GridPoint{swapped ? 6 : 5, 4}));
        EXPECT_EQ(CellOf(Board().mover.heroBase), InPlay.hero.cell);
        EXPECT_EQ(Foe().cell, (GridPoint{swapped ? 5 : 6, 4}));
        EXPECT_EQ(CellOf(Board().figures.Of(Foe()).body), Foe().cell);
    }
}

TEST_F(ActionsPlay, InAFightTheyStrikeWhileABreakSkillIsArmed) {
    for (const int action : {Actions::Strike30, Actions::Strike40, Actions::Swap}) {
        SCOPED_TRACE(action);
        Open(action);
        InPlay.hero.breakArmed = true; // for a wall, before the fight
        BeginFight();
        const int health = InPlay.foe.health;
        Use();
        EXPECT_LT(InPlay.foe.health, health);
        EXPECT_EQ(InPlay.hero.action, 0);
        EXPECT_TRUE(InPlay.hero.breakArmed);
    }
}

// Worn items can start a jump, and it costs no energy.
TEST_F(ActionsPlay, KeysStillStrikeWhileAJumpWaitsForItsTarget) {
    Open(Actions::Jump);
    BeginFight();
    Use();
    ASSERT_EQ(Actions::Armed(InPlay), Actions::Jump);
    for (const char* key : {"key Right", "key Space"}) {
        const int health = InPlay.foe.health = 1000;
        play.Do(std::string("wait 60\n") + key + "\nwait 5");
        EXPECT_EQ(Actions::Armed(InPlay), Actions::Jump) << key;
        EXPECT_LT(InPlay.foe.health, health) << key;
    }
}

TEST_F(ActionsPlay, AWornItemBreaksWallsAndTrapsFromAfar) {
    constexpr GridPoint wall = {2, 2}, trap = {8, 2};
    Open(Actions::None);
    InPlay.hero.heroClass = HeroKinds::Mage; // sees spikes
    constexpr int oathShield = 34;
    InPlay.hero.bag.items = {{.kind = HeldKinds::Armour, .item = oathShield, .cell = Bag::FirstWorn + 1}};
    Foe().state = MonsterStates::Idle;
    InPlay.SetWall(wall, true);
    InPlay.Put(trap, Piece::OfItem(ItemKinds::Spikes));
    Board().objects.PlaceItem(trap);
    for (const GridPoint target : {wall, trap}) {
        InPlay.hero.wornCharges[1] = 3;
        Board().actions.Press(Actions::FirstWorn + 1);
        Press(hero); // other presses leave the action ready
        EXPECT_EQ(Actions::Armed(InPlay), Actions::Break);
        Press(target);
        EXPECT_TRUE(WaysOf(InPlay).IsFree(target));
        EXPECT_EQ(InPlay.hero.cell, hero);
        EXPECT_EQ(Actions::Armed(InPlay), Actions::None);
        EXPECT_EQ(InPlay.hero.wornCharges[1], 0);
    }
}

TEST_F(ActionsPlay, AHiddenMonsterIsShownAboveTheCoversForAWhile) {
    Open(Actions::SeeHidden);
    constexpr GridPoint cell = {2, 2};
    const Monster& hoard = MonsterList::Add(InPlay, cell, Piece::OfMonster(MonsterKinds::Hoard, 3));
    Board().objects.PlaceMonster(cell);
    const Ref<GameObject> body = Board().figures.Of(hoard).body;
    EXPECT_FALSE(body->IsActive());
    Use();
    EXPECT_TRUE(body->IsActive());
    EXPECT_LT(body->transform.Position().z, -5);
    play.Do("key Left\nwait 20");
    ASSERT_NE(InPlay.hero.cell, hero);
    EXPECT_LT(body->transform.Position().z, -5) << "also after the hero has walked on";
    play.Frames(200);
    EXPECT_GT(body->transform.Position().z, 0);
    EXPECT_FALSE(body->IsActive());
}

TEST_F(ActionsPlay, TheActionThatShowsItemsLeavesSomeOut) {
    const struct {
        int item;
        bool shows;
    } cases[] = {{ItemKinds::Coins, true},    {ItemKinds::Friend, true},  {ItemKinds::LastPortal, true},
                 {ItemKinds::Giver, false},   {ItemKinds::Flask, false},  {ItemKinds::Wearable, false},
                 {ItemKinds::Message, false}, {ItemKinds::Spikes, false}, {ItemKinds::FireSource, false}};
    constexpr GridPoint cell = {2, 2};
    for (const auto& [item, shows] : cases) {
        SCOPED_TRACE(item);
        Open(Actions::SeeItems);
        InPlay.Put(cell, Piece::OfItem(item, 1));
        Board().objects.PlaceItem(cell);
        Use();
        EXPECT_EQ(Board().cellObjects[cell]->transform.Position().z < -5, shows);
    }
}

TEST_F(ActionsPlay, AJumpWaitsUntilTheDiceLieStill) {
    Open(Actions::Jump);
    Settings.throwsDice = true;
    Use();
    BeginFight();
    ASSERT_FALSE(Board().turnReady);
    Press({9, 6});
    EXPECT_TRUE(InPlay.fight.on);
    EXPECT_EQ(Actions::Armed(InPlay), Actions::Jump) << "the jump still waits for its target";
    play.Frames(150);
    Press({9, 6});
    EXPECT_FALSE(InPlay.fight.on);
    EXPECT_EQ(InPlay.hero.cell, GridPoint(9, 6));
}

TEST_F(ActionsPlay, TheirKeysActWhenTheyGoDownAndOnlyOnce) {
    Open(Actions::Jump);
    play.Do("keydown F\nwait 60\nkeyup F\nwait 5");
    EXPECT_EQ(Actions::Armed(InPlay), Actions::None) << "the first press only readies a found action";
    play.Do("keydown F\nwait 60");
    EXPECT_EQ(Actions::Armed(InPlay), Actions::Jump);
}

TEST_F(ActionsPlay, ReplacingAnArmedActionDisarmsIt) {
    Open(Actions::Jump);
    Use();
    Actions::Give(InPlay, Actions::Calm);
    EXPECT_EQ(Actions::At(InPlay, Actions::Slot), Actions::Calm);
    EXPECT_EQ(Actions::Armed(InPlay), Actions::None);

    Open(Actions::Regrow);
    play.Do("key F\nwait 20");
    Actions::Give(InPlay, Actions::WardWeak);
    play.Do("wait 2\nkey F\nwait 3");
    EXPECT_FALSE(InPlay.hero.wardsOffWeakening) << "the first press only makes it ready";
}

TEST_F(ActionsPlay, MonstersThatAreCalledHuntTheHero) {
    Open(Actions::None);
    Board().ApplyEvent(Events::Hunter);
    MonsterList::Call(InPlay, {1, 1}, Piece::OfMonster(MonsterKinds::WallFace, 3));
    Board().objects.PlaceMonster({1, 1});
    for (const GridPoint cell : {GridPoint{4, 3}, GridPoint{1, 1}}) {
        const Monster* called = InPlay.MonsterAt(cell);
        ASSERT_TRUE(called);
        EXPECT_EQ(called->state, MonsterStates::Hunting);
        EXPECT_TRUE(Board().figures.Of(*called).body->IsActive()) << "the monster is not disguised";
    }
}

TEST_F(ActionsPlay, AHunterIsOneLevelAboveTheHero) {
    for (const int level : {5, 18, 20}) {
        Open(Actions::None);
        InPlay.hero.level = level;
        Board().ApplyEvent(Events::Hunter);
        const Monster& hunter = *InPlay.MonsterAt({4, 3});
        EXPECT_EQ(hunter.localLevel, std::min(level + 1, LevelsOfWorld));
        const bool endsBoard = hunter.localLevel >= InPlay.level.bossLevel;
        EXPECT_EQ(MeasureFoe(InPlay, hunter.cell)->isBoss, endsBoard);
        EXPECT_EQ(static_cast<bool>(Board().figures.Of(hunter).body->transform.FindChild("Crown")),
                  endsBoard);
    }
}

TEST_F(ActionsPlay, HidingAndRegenerationLastForSeveralTurns) {
    Open(Actions::Cloak);
    Use();
    EXPECT_FLOAT_EQ(Board().mover.heroFigure->GetComponent<KitSprite>()->GetColor().a, 0.5f);
    play.Do("key Up\nwait 15\nkey Down\nwait 15");
    EXPECT_EQ(Foe().cell, monster) << "the monster does not see the hero";
    play.Do("key Right\nwait 30\nkey Right\nwait 35\nkey Right\nwait 30");
    EXPECT_TRUE(InPlay.fight.on);
    EXPECT_FLOAT_EQ(Board().mover.heroFigure->GetComponent<KitSprite>()->GetColor().a, 1);

    Open(Actions::Regrow);
    Foe().state = MonsterStates::Idle;
    InPlay.hero.health = 100;
    Use();
    for (int turn = 1; turn <= 5; ++turn) {
        EXPECT_EQ(static_cast<bool>(FindObject("RegrowIcon")), turn <= 4) << "a sign says that it lasts";
        play.Do("key " + std::string(turn % 2 ? "Up" : "Down") + "\nwait 15");
        EXPECT_EQ(InPlay.hero.health, 100 + 200 * std::min(turn, 4));
    }
}

TEST_F(ActionsPlay, TheirCardSaysWhatTheyDo) {
    Open(Actions::Push);
    const auto card = [&] {
        return play.Object("CellAnchor")
            ->transform.Child(0)
            ->FindChild("Words")
            ->GetComponent<KitTextLabel>()
            ->GetText();
    };
    const auto words = [&](const char* button) {
        play.Do("move " + PlaceOf(play.Object(button)) + "\nwait 3");
        return card();
    };
    EXPECT_EQ(words("Action1"), "One use: push a monster up to three cells away");
    EXPECT_EQ(words("Action2"), "Ready: see most monsters for 3 seconds");
    play.Do("key Q\nwait 5");
    EXPECT_EQ(card(), "0% charged, more with each victory. Then: see most monsters for 3 seconds");
    InPlay.hero.charges[0] = 35;
    EXPECT_EQ(words("Action2"), "35% charged, more with each victory. Then: see most monsters for 3 seconds");
    Use();
    Press(monster);
    EXPECT_EQ(words("Action1"), "None yet: dice and scrolls bring some");
}

TEST_F(ActionsPlay, InAFightTheirTextIsShownBesideTheCard) {
    Open(Actions::Push);
    BeginFight();
    play.Do("move " + PlaceOf(play.Object("Action3")) + "\nwait 3");
    const auto told = StatusPanel::Instance->noticeAnchor->GetComponentsInChildren<KitTextLabel>();
    ASSERT_EQ(told.Count(), 1);
    EXPECT_EQ(told[0]->GetText(), "Shove: shove a monster up to three cells and follow it. Ends a fight");
    play.Do("move " + PlaceOf(play.Object("Action2")) + "\nwait 3\ntap " + PlaceOf(play.Object("Action2")) +
            "\nwait 3");
    EXPECT_TRUE(StatusPanel::Instance->IsInSight("hud/action-told-notice")) << "it says why the press fails";
}

TEST_F(ActionsPlay, InAFightASignShowsItsCardOnlyWhileThePointerIsOnIt) {
    Open(Actions::None);
    InPlay.hero.weakenings = 1;
    BeginFight();
    const auto card = [&] { return play.Object("CellAnchor")->transform.Child(0)->gameObject->Name(); };
    const std::string ofMonster = card();
    play.Do("move " + PlaceOf(play.Object("WeakenedPanel")) + "\nwait 3");
    EXPECT_NE(card(), ofMonster);
    play.Do("move 300 300\nwait 3");
    EXPECT_EQ(card(), ofMonster);
}

} // namespace
