#include "audio/audio_kit.h"
#include "board/drawn_level.h"
#include "board/kinds/journey_board.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "engine/base/text.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/label.h"
#include "engine/drawing/renderer.h"
#include "engine/motion/physics.h"
#include "play.h"
#include "rules/actions/actions.h"
#include "rules/monsters/monster_list.h"
#include "screens/taps.h"
#include "screens/texts_in_place.h"
#include "ui/input_locks.h"
#include "ui/panels.h"

#include <gtest/gtest.h>

namespace {

// Fights with dice on the real board, by taps. The monster is beside the hero.
class DiceFights : public testing::TestWithParam<bool> {
protected:
    DiceFights() {
        GameState = {};
        InPlay.luck = RandomSource(12); // no fight ends too early with these throws
        Settings.throwsDice = GetParam();
        Progress.firstVisits = List<bool>(4);
        OpenDrawnLevel({".....", "@m...", ".....", "....b"}, {{'m', "blob 1"}, {'b', "blob 9"}});
        play.Open("JourneyBoard");
        play.Frames(65);
        InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 500;
        InPlay.hero.attackBase = 5;
        Random::Seed(4); // with these throws no fight ends too early, either
    }
    JourneyBoard& Board() { return *As<JourneyBoard>(Board::Instance); }
    void Tap() { play.Do("tap 300 300"); }
    // Waits until the dice lie still and their result is shown.
    void Settle() { play.Frames(GetParam() ? 140 : 20); }
    void Begin() {
        play.Do("key Right");
        Settle();
        ASSERT_TRUE(InPlay.fight.on);
    }
    void WinEnoughForALevel() {
        Begin();
        InPlay.foe.health = 1;
        InPlay.hero.experience = 15;
        Tap();
        Settle();
    }
    std::string Text(const std::string& label) {
        return play.Object(label)->GetComponent<KitTextLabel>()->GetText();
    }

    Play play{""};
};

// It may begin while the name of the board is still shown.
TEST_P(DiceFights, NothingLiesOnItsPanel) {
    OpenDrawnLevel({"....b", ".....", ".....", ".....", "@m..."}, {{'m', "blob 1"}, {'b', "blob 9"}});
    play.Open("JourneyBoard");
    play.Do("wait 65\nkey Right\nwait 5");
    ASSERT_TRUE(InPlay.fight.on);
    for (const std::string& fault : TextsOutOfPlace()) ADD_FAILURE() << fault;
}

TEST_P(DiceFights, TheDiceShowTheFacesThatCount) {
    Begin();
    InPlay.fight.monsterDice = 3;
    const DiceSet& hero = BoardTables::HeroDice[InPlay.hero.dice];
    const DiceSet& monster = BoardTables::MonsterDice[InPlay.fight.monsterDice];
    for (int exchange = 0; exchange < 5; ++exchange) {
        InPlay.foe.health = InPlay.foe.healthMax = exchange < 4 ? 100 : 1;
        Tap();
        Settle();
        const auto texture = Board().dice.dice[2]->GetComponent<Renderer>()->texture;
        EXPECT_EQ(texture, Resources::Load<Texture2D>("dice/" + monster.TextureA())) << exchange;
        ThrownSides sides;
        for (int i = 0; i < 4; ++i) sides[i] = Physics::SideSeen(Board().dice.dice[i]->transform);
        const ThrownFaces faces = FacesOf(sides, hero, monster);
        EXPECT_TRUE(Text("HeroFirstWords").starts_with(faces.heroFirst.name));
        EXPECT_TRUE(Text("HeroSecondWords").starts_with(faces.heroSecond.name));
        EXPECT_TRUE(Text("MonsterFirstWords").starts_with(faces.monsterFirst.name));
        EXPECT_TRUE(Text("MonsterSecondWords").starts_with(faces.monsterSecond.name));
    }
}

TEST_P(DiceFights, ChangedDiceCountFromTheNextThrow) {
    Begin();
    InPlay.foe.health = InPlay.foe.healthMax = 100;
    const int first = InPlay.hero.dice, second = first + 1;
    Progress.loadout[1][InPlay.hero.heroClass] = second;
    play.Do("key X\nwait 5");
    EXPECT_EQ(InPlay.hero.dice, second) << "warnings are about the next throw";
    Tap();
    play.Do("key X\nwait 5");
    EXPECT_EQ(InPlay.hero.dice, GetParam() ? second : first) << "rolling dice still count";
    Settle();
    EXPECT_EQ(InPlay.hero.dice, first);
}

TEST_P(DiceFights, ThePanelTellsAllThatAPressHasDone) {
    Begin();
    Hero& hero = InPlay.hero;
    hero.energySkills = 3;
    hero.energy = hero.energyMax = hero.ownEnergy = 100;
    hero.healPotions = 1;
    hero.health = 300;
    hero.healthMax = hero.ownHealth = 500;
    hero.regenerationTurns = 1;
    hero.poisonTurns = 9;
    hero.poisonDoses = hero.poisonStrength = 3;
    hero.action = Actions::Strike30;
    const auto change = [&](const char* label) { return std::atoi(Text(label).c_str()); };
    const struct {
        const char *press, *told;
        int health = 100; // of the monster before it
        int frames = 140;
    } cases[] = {{"key Space", "The poison took 9 of your health. Regrow heals 20."},
                 {"key 3", "The poison took 9 of your health. Your Strike did "},
                 {"key F\nwait 5\nkey F", "Your extra blow did "},
                 {"key 4", ""},
                 {"key 3", "Your Strike did ", 1, 20}}; // the panel closes soon
    for (const auto& [press, told, health, frames] : cases) {
        InPlay.foe.health = InPlay.foe.healthMax = health;
        play.Frames(1);
        const float before = hero.health;
        play.Do(press);
        play.Frames(frames);
        EXPECT_EQ(change("HeroFightLoss"), hero.health - before) << press;
        if (InPlay.foe.health != health) {
            EXPECT_EQ(change("MonsterFightLoss"), InPlay.foe.health - health) << press;
        }
        EXPECT_TRUE(Text("FightNote").starts_with(told)) << press << ": " << Text("FightNote");
    }
    EXPECT_EQ(Text("HeroFirstWords"), "") << "no dice were thrown for the last blow";
}

TEST_P(DiceFights, ACureEndsTheWarningOfADeadlyBlow) {
    Begin();
    InPlay.hero.energy = InPlay.hero.energyMax = InPlay.hero.ownEnergy = 100;
    InPlay.hero.energySkills = 2;
    InPlay.hero.defenceBase = 200;
    InPlay.hero.health = 50;
    InPlay.hero.poisonDoses = InPlay.hero.poisonTurns = 1;
    InPlay.hero.poisonStrength = 60;
    const char* warning = "Its next blow could kill you!";
    play.Frames(2);
    EXPECT_TRUE(Text("FightNote").ends_with(warning));
    play.Do("key 2\nwait 2");
    EXPECT_FALSE(Text("FightNote").ends_with(warning));
}

TEST_P(DiceFights, TapsWinItAndThePathIsFreeAfterwards) {
    Begin();
    for (int tap = 0; tap < 30 && InPlay.fight.on; ++tap) {
        Tap();
        Settle();
    }
    ASSERT_FALSE(InPlay.fight.on);
    EXPECT_GT(InPlay.hero.experience, 0);
    play.Frames(130);
    EXPECT_FALSE(InputLocks::PathLocked);
    play.Do("key Right\nwait 30");
    EXPECT_EQ(InPlay.hero.cell, (GridPoint{2, 3}));
}

TEST_P(DiceFights, PressesWhileTheEndIsShownDoNothing) {
    for (const std::string press :
         {"key Space\nwait 15\n", "tap 300 300\nwait 15\n", "key Escape\nwait 15\n"}) {
        Begin();
        InPlay.foe.health = 1;
        while (InPlay.fight.on) play.Do("key Space\nwait 15");
        InPlay.hero.regenerationTurns = 4;
        InPlay.hero.experience = 0; // no new level
        play.Do(press + press + press);
        EXPECT_TRUE(InputLocks::PathLocked) << "the end is shown for two seconds";
        play.Frames(80);
        EXPECT_FALSE(InputLocks::PathLocked || Panels::AnyOpen());
        EXPECT_EQ(InPlay.hero.regenerationTurns, 4) << press;
        MonsterList::Add(InPlay, {2, 3}, Piece::OfMonster(MonsterKinds::Blob, 5));
        Board().objects.PlaceMonster({2, 3});
    }
}

TEST_P(DiceFights, TheChoiceOfANewLevelWaitsUntilTheBagIsClosed) {
    WinEnoughForALevel();
    play.Do("key B\nwait 200\nkey B\nwait 5");
    EXPECT_TRUE(FindObject("Choice1"));
    play.Do("wait 50\nkey 1\nwait 20\nkey 1\nwait 20");
    EXPECT_EQ(InPlay.hero.level, 2);
}

// The keys for potions also choose what grows at a new level.
TEST_P(DiceFights, APressJustBeforeTheChoiceOfANewLevelDrinksNoPotion) {
    InPlay.hero.healPotions = 2;
    WinEnoughForALevel();
    InPlay.hero.health = 1;
    play.Do("wait 40\nkey 4\nwait 80");
    EXPECT_EQ(InPlay.hero.healPotions, 2);
    EXPECT_TRUE(FindObject("Choice1")) << "of what grows at the new level";
    EXPECT_EQ(InPlay.hero.level, 1);
}

TEST_P(DiceFights, TheChoiceOfANewLevelComesBeforeTheNextFight) {
    WinEnoughForALevel();
    MonsterList::Add(InPlay, {1, 4}, Piece::OfMonster(MonsterKinds::Blob, 1));
    Board().objects.PlaceMonster({1, 4});
    play.Do("wait 40\nkey Up\nwait 35\nkey Up\nwait 50");
    EXPECT_FALSE(InPlay.fight.on);
    EXPECT_TRUE(FindObject("Choice1"));
}

TEST_P(DiceFights, TheChoiceOfANewLevelWaitsUntilTheBlowHasBeenShown) {
    MonsterList::Add(InPlay, {1, 5}, Piece::OfMonster(MonsterKinds::Blob, 1)).health = 1;
    Board().objects.PlaceMonster({1, 5});
    Board().covers.OpenBlock({1, 4});
    InPlay.hero.strikeArmed = true;
    InPlay.hero.experience = 15;
    Board().ActOnTap({1, 5});
    ASSERT_FALSE(InPlay.MonsterAt({1, 5}));
    play.Frames(5);
    EXPECT_FALSE(Panels::AnyOpen()) << "the blow is still being shown";
    play.Frames(200);
    EXPECT_TRUE(FindObject("Choice1"));
}

TEST_P(DiceFights, APotionCountsAtOnceAndIsMentionedAfterADefeat) {
    InPlay.hero.healPotions = 2;
    InPlay.hero.health = 100;
    Begin();
    InPlay.hero.health = 100;
    play.Do("key 4\nwait 5");
    EXPECT_GT(InPlay.hero.health, 100);
    EXPECT_EQ(Text("HeroFightHealth"), ToText(CeilToInt(InPlay.hero.health)) + " / 500");
    for (int tap = 0; tap < 30 && InPlay.hero.health > 0; ++tap) {
        InPlay.foe.health = InPlay.foe.healthMax = 100;
        InPlay.hero.health = 1;
        Tap();
        play.Frames(140); // the game asks before a blow that surely kills
    }
    play.Frames(300);
    EXPECT_TRUE(Text("Advice").starts_with("You still had a potion. Drink before")) << Text("Advice");
}

TEST_P(DiceFights, IfThePlayerWantsThatAPressClosesTheFightAndDoesNothingElse) {
    Settings.waitsForTap = true;
    Begin();
    InPlay.foe.health = 1;
    while (InPlay.fight.on) {
        Tap();
        Settle();
    }
    play.Frames(300);
    EXPECT_TRUE(play.Object("FightPanel")->IsActive());
    const std::string press = "tap " + PlaceOnScreen({2, 3}) + "\nwait 5";
    for (const bool again : {false, true}) {
        play.Do(press);
        EXPECT_FALSE(FindObject("FightPanel"));
        EXPECT_EQ(!FindObjectsWithTag("PathMarker").empty(), again);
    }
}

TEST_P(DiceFights, ASaveThatComesTooSoonAfterAVictoryIsRefusedAloud) {
    Begin();
    InPlay.foe.health = 1;
    while (InPlay.fight.on) {
        Tap();
        Settle();
    }
    const int left = InPlay.savesLeft;
    play.Do("key F5\nwait 2");
    EXPECT_EQ(InPlay.savesLeft, left);
    EXPECT_TRUE(AudioKit::IsPlaying("refuse"));
}

TEST_P(DiceFights, ADefeatEndsTheBoard) {
    Begin();
    InPlay.hero.health = 1;
    InPlay.foe.health = 1000;
    for (int tap = 0; tap < 10 && InPlay.hero.health > 0; ++tap) {
        Tap();
        play.Frames(140); // the game asks before a blow that surely kills
    }
    EXPECT_LE(InPlay.hero.health, 0);
    const auto written = [this](const char* label) {
        return play.Object(label)->GetComponent<KitTextLabel>()->GetText();
    };
    const std::string defence = written("DefenceTotalLabel");
    EXPECT_EQ(defence.empty() ? written("DefenceLabel") : defence.substr(2), // skips "= "
              ToText(CeilToInt(InPlay.hero.defence)))
        << "the panel shows the defence before the last blow";
    play.Frames(250);
    EXPECT_TRUE(Panels::AnyOpen());
    EXPECT_FALSE(InPlay.fight.on);
}

INSTANTIATE_TEST_SUITE_P(Dice, DiceFights, testing::Bool(),
                         [](const auto& thrown) { return thrown.param ? "Thrown" : "Drawn"; });

// An archer and the monster may be three cells apart, at any edge of the board.
TEST(FightPanel, HidesNeitherTheHeroNorTheMonster) {
    Play play("");
    for (const bool heroAbove : {false, true}) {
        SCOPED_TRACE(heroAbove);
        GameState = {};
        Settings.throwsDice = false;
        Progress.firstVisits = List<bool>(4);
        std::vector<std::string> rows(10, "........");
        rows[heroAbove ? 0 : 9][3] = '@';
        rows[heroAbove ? 3 : 6][3] = 'm';
        OpenDrawnLevel(rows, {{'m', "blob 9"}});
        play.Open("JourneyBoard");
        play.Frames(65);
        InPlay.hero.bonuses.reach = 2;
        InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 500;
        DiceBoard& board = *As<DiceBoard>(Board::Instance);
        for (auto& column : InPlay.cells.covered) column.Fill(false);
        board.ActOnTap({4, heroAbove ? 7 : 4});
        play.Frames(40);
        ASSERT_TRUE(InPlay.fight.on);
        const float panel = play.Object("FightPanel")->transform.Position().y;
        for (const GridPoint cell : {InPlay.hero.cell, InPlay.foe.cell}) {
            const Vector2 seen = board.view.camera->WorldToScreen(
                {64.0f * static_cast<float>(cell.x), 64.0f * static_cast<float>(cell.y), 0});
            EXPECT_GT(std::abs(seen.y - panel), 86 + 30)
                << "the panel covers neither fighter: half its height and half a figure";
        }
    }
}

// Two presses in a row must not give two exchanges of blows for one throw.
class ThrownDice : public DiceFights {};
TEST_P(ThrownDice, OnlyTheCureCanBeUsedWhileTheyRoll) {
    InPlay.hero.energy = InPlay.hero.energyMax = InPlay.hero.ownEnergy = 100;
    InPlay.hero.energySkills = 3;
    play.Do("key Right\nwait 30");
    const int health = InPlay.foe.health;
    Tap();
    play.Do("key 3\nwait 10");
    EXPECT_EQ(InPlay.foe.health, health);
    EXPECT_EQ(InPlay.hero.energy, 100);
    InPlay.hero.weakenings = 1;
    play.Do("key 2\nwait 5");
    EXPECT_EQ(InPlay.hero.weakenings, 0);
    Settle();
    EXPECT_LT(InPlay.foe.health, health);
}
INSTANTIATE_TEST_SUITE_P(Dice, ThrownDice, testing::Values(true));

} // namespace
