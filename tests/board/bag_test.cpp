#include "board/drawn_level.h"
#include "board/kinds/journey_board.h"
#include "board/level_launcher.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/tables/new_game.h"
#include "engine/base/random.h"
#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "hud/bag/bag_panel.h"
#include "hud/bag/item_words.h"
#include "hud/panel/status_panel.h"
#include "hud/shop_offer.h"
#include "play.h"
#include "rules/actions/actions.h"
#include "rules/actions/events.h"
#include "rules/bag/bag_use.h"
#include "rules/bag/finds.h"
#include "rules/bag/worn_effects.h"
#include "rules/hero/ailments.h"
#include "rules/hero/hero_strength.h"
#include "ui/panels.h"

#include <gtest/gtest.h>

#include <set>

namespace {

// Opens a board on which the hero finds items and uses them from his bag, by keys and taps.
class BagOnTheBoard : public testing::Test {
protected:
    BagOnTheBoard() {
        GameState = {};
        BeginNewGame();
        Progress.firstVisits = List<bool>(4);
        OpenDrawnLevel({"......", "@wfs..", "......", ".....b"},
                       {{'w', "wearable"}, {'f', "flask 3"}, {'s', "scroll 1"}, {'b', "blob 9"}});
        play.Open("JourneyBoard");
        play.Frames(65);
    }
    Bag& TheBag() { return InPlay.hero.bag; }
    static int Weapon() {
        const HeldItem* worn = InPlay.hero.bag.At(Bag::FirstWorn);
        return worn ? worn->item : -1;
    }
    void TakeAll() { play.Do("key Right\nwait 30\nkey Right\nwait 30\nkey Right\nwait 30"); }
    // The hero has 500 health, more than the monster can take from him.
    void OpenFight() {
        Settings.throwsDice = false;
        OpenDrawnLevel({"@m...", "....b"}, {{'m', "blob 9"}, {'b', "blob 15"}});
        play.Open("JourneyBoard");
        play.Frames(65);
        InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 500;
        play.Do("key Right\nwait 30");
        ASSERT_TRUE(InPlay.fight.on);
    }
    Play play{""};
};

TEST_F(BagOnTheBoard, ItemsAreFoundWornDrunkAndRead) {
    TakeAll();
    ASSERT_EQ(TheBag().items.Count(), 3);
    TheBag().items[0].cursed = false;
    play.Do("key B\nwait 30\ntap 53 130\nwait 10\ntap 123 378\nwait 30");
    EXPECT_EQ(Weapon(), 0);
    EXPECT_EQ(InPlay.hero.attack, 8);
    InPlay.hero.energy = 1;
    play.Do("tap 99 130\nwait 10\nkey 1\nwait 80");
    EXPECT_EQ(InPlay.hero.energy, InPlay.hero.energyMax);
    EXPECT_FALSE(Panels::AnyOpen());
    play.Do("key B\nwait 30\ntap 145 130\nwait 10\nkey 1\nwait 80");
    EXPECT_EQ(InPlay.hero.action, Actions::WardPoison);
    EXPECT_EQ(TheBag().items.Count(), 1);
}

TEST_F(BagOnTheBoard, AnItemPutOnAnotherOneStaysInTheHand) {
    TakeAll();
    InPlay.hero.coins = 100;
    play.Do("key B\nwait 30\ntap 53 130\nwait 10\ntap 99 130\nwait 10\nkey 2\nwait 10");
    EXPECT_TRUE(TheBag().items[0].identified) << "the key identified the item in the hand";
    EXPECT_FALSE(TheBag().items[1].identified);
    EXPECT_EQ(TheBag().items[0].cell, 1);
}

TEST_F(BagOnTheBoard, UnidentifiedItemsHaveAQuestionMark) {
    EXPECT_TRUE(FindObject("Unknown"));
    TakeAll();
    InPlay.hero.coins = 100;
    play.Do("key B\nwait 30\ntap 53 130\nwait 10");
    EXPECT_TRUE(FindObject("Unknown"));
    play.Do("key 2\nwait 10");
    EXPECT_FALSE(FindObject("Unknown"));
}

TEST_F(BagOnTheBoard, APanelSaysAtOnceWhatACurseDoes) {
    TakeAll();
    for (const char* wear : {"key 1", "tap 123 378"}) {
        HeldItem shown = BoughtItem(InPlay, 0);
        shown.cursed = true;
        shown.identified = false;
        TheBag().items.clear();
        TheBag().Add(shown);
        play.Do(std::string("key B\nwait 20\ntap 53 130\nwait 10\n") + wear + "\nwait 10");
        EXPECT_EQ(play.Object("BagNotice")->GetComponent<KitTextLabel>()->GetText(),
                  "Cursed! It takes what it should give");
        play.Do("key B\nwait 20");
    }
}

// The bag says why a press did nothing, and is unchanged.
TEST_F(BagOnTheBoard, SaysWhyNothingHappens) {
    struct Case {
        int item;    // on the first place of the bag
        int worn;    // worn by the hero; -1: nothing
        bool cursed; // the worn item
        const char *press, *words;
    };
    constexpr int shortSword = 0, bow = 1, knightsSword = 5, shield = 17;
    const char *onto = "tap 123 378", *use = "key 1", *identify = "key 2", *lift = "key 3", *sell = "key 4";
    const Case cases[] = {
        {bow, -1, false, onto, "That is not for you"},
        {bow, -1, false, use, "That is not for you"},
        {shield, -1, false, onto, "That doesn't go there"},
        {knightsSword, shortSword, true, onto, "What you wear there is cursed and won't come off"},
        {knightsSword, shortSword, true, use, "What you wear there is cursed and won't come off"},
        {shortSword, -1, false, identify, "Not enough coins"},
        {shortSword, -1, false, lift, "Not enough skill points"}, // also if the item is not cursed
        {shortSword, shortSword, false, "tap 53 130\nwait 10\ntap 123 378\nwait 10\nkey 4",
         "Take it off first"},
        {shortSword, shortSword, true, "tap 53 130\nwait 10\ntap 123 378\nwait 10\ntap 99 130",
         "It won't come off. Sell it, or lift its curse"},
        {-1, -1, false, sell, "Pick up an item first"},
    };
    InPlay.hero.coins = 29;
    play.Do("key B\nwait 20");
    for (const Case& each : cases) {
        TheBag().items.clear();
        ChangeWorn(InPlay, [&] {
            HeldItem worn = BoughtItem(InPlay, std::max(each.worn, 0));
            worn.cursed = each.cursed;
            worn.cell = worn.WornPlace();
            if (each.worn != -1) TheBag().items.Add(worn);
        });
        HeldItem item = BoughtItem(InPlay, std::max(each.item, 0));
        item.identified = false;
        if (each.item != -1) TheBag().Add(item);
        const std::string before = TextOf(TheBag());
        play.Do(std::string("tap 53 130\nwait 10\n") + each.press + "\nwait 10");
        EXPECT_EQ(play.Object("BagNotice")->GetComponent<KitTextLabel>()->GetText(), each.words);
        EXPECT_EQ(TextOf(TheBag()), before) << each.words;
        EXPECT_EQ(InPlay.hero.coins, 29);
        play.Do("key Escape\nwait 20\nkey B\nwait 20");
        if (!Panels::AnyOpen()) play.Do("key B\nwait 20"); // the first Escape only put back the item in hand
    }
}

TEST_F(BagOnTheBoard, KnowsWhatItHasSaidAboutCurses) {
    HeldItem sword = BoughtItem(InPlay, 0);
    sword.identified = false;
    TheBag().Add(sword);
    InPlay.hero.skillPoints = 100;
    const auto words = [this] { return play.Object("BagWords")->GetComponent<KitTextLabel>()->GetText(); };
    play.Do("key B\nwait 20\ntap 53 130\nwait 10");
    EXPECT_TRUE(words().ends_with("Not identified: it may be cursed"));
    play.Do("key 3\nwait 10\ntap 99 130\nwait 10\ntap 99 130\nwait 10");
    EXPECT_TRUE(words().ends_with("Not identified, but not cursed")) << words();
}

TEST_F(BagOnTheBoard, VenomFromAnAmuletIsShownBesideTheBoard) {
    constexpr int viperAmulet = 51;
    EXPECT_FALSE(FindObject("PoisonAttackPanel"));
    ChangeWorn(InPlay, [&] {
        HeldItem amulet = BoughtItem(InPlay, viperAmulet);
        amulet.cell = amulet.WornPlace();
        TheBag().items.Add(amulet);
    });
    StatusPanel::Instance->hero.Refresh();
    ASSERT_TRUE(FindObject("PoisonAttackPanel"));
    EXPECT_EQ(play.Object("PoisonAttackLabel")->GetComponent<KitTextLabel>()->GetText(),
              "+" + ToText(InPlay.hero.poisonAttackDamage));
}

TEST_F(BagOnTheBoard, ALiftedCurseShowsBesideTheBoard) {
    const auto green = [this] {
        const Ref<Transform> worn = play.Object("WornAnchorA")->transform.Child(0);
        return worn->gameObject->GetComponent<KitSprite>()->GetColor().g;
    };
    HeldItem sword = BoughtItem(InPlay, 0);
    sword.cursed = true;
    TheBag().Add(sword);
    InPlay.hero.skillPoints = 80;
    play.Do("key B\nwait 20\ntap 53 130\nwait 10\ntap 123 378\nwait 10");
    EXPECT_LT(green(), 1);
    play.Do("tap 123 378\nwait 10\nkey 3\nwait 10");
    EXPECT_EQ(green(), 1);
}

TEST_F(BagOnTheBoard, CanBeUsedWithKeysAlone) {
    TakeAll();
    TheBag().items[0].cursed = true;
    InPlay.hero.coins = 100;
    InPlay.hero.skillPoints = 100;
    play.Do("key B\nwait 20\nkey Right\nwait 5\nkey Return\nwait 10\nkey 2\nwait 10");
    EXPECT_TRUE(TheBag().items[0].identified);
    play.Do("key Return\nwait 10\nkey 3\nwait 10\nkey Return\nwait 10\nkey 1\nwait 10");
    EXPECT_EQ(Weapon(), 0);
    EXPECT_EQ(InPlay.hero.attack, 8);
    EXPECT_EQ(InPlay.hero.coins, 70);
    EXPECT_EQ(InPlay.hero.skillPoints, 20);
    play.Do("key Right\nwait 5\nkey 4\nwait 10\nkey Escape\nwait 20");
    EXPECT_EQ(InPlay.hero.coins, 90);
    EXPECT_FALSE(Panels::AnyOpen());
}

TEST_F(BagOnTheBoard, SomeFlasksAndScrollsCanKillTheHero) {
    constexpr int bitter = 1, venom = 6;
    for (const auto& [kind, number] : {std::pair(HeldKinds::Flask, bitter),
                                       {HeldKinds::Flask, venom},
                                       {HeldKinds::Scroll, static_cast<int>(Events::Rock)}}) {
        play.Open("JourneyBoard");
        play.Frames(65);
        InPlay.hero.health = 1;
        TheBag().items = {{.kind = kind, .item = number, .cell = 1}};
        Board::Instance->UseUp(1);
        play.Frames(2);
        EXPECT_LE(InPlay.hero.health, 0);
        EXPECT_TRUE(Panels::AnyOpen()) << "the board is over";
    }
    play.Open("JourneyBoard");
    play.Frames(65);
    TheBag().items = {{.kind = HeldKinds::Flask, .item = bitter, .identified = true, .cell = 1}};
    InPlay.hero.health = 1;
    play.Do("key B\nwait 30\ntap 53 130\nwait 10\nkey 1\nwait 10");
    EXPECT_EQ(TheBag().items.Count(), 1) << "the kind is known now, so the game asks first";
    play.Do("wait 40\ntap 53 130\nwait 10\nkey 1\nwait 10");
    EXPECT_EQ(TheBag().items.Count(), 1) << "it was put back, and the question with it";
    play.Do("wait 50\nkey 1\nwait 80");
    EXPECT_LE(InPlay.hero.health, 0);
}

TEST_F(BagOnTheBoard, ActionsOfWornItemsHaveKeys) {
    HeldItem shield = BoughtItem(InPlay, 33);
    shield.cell = shield.WornPlace();
    ChangeWorn(InPlay, [&] { TheBag().items.Add(shield); });
    play.Do("wait 10\nkey 8\nwait 10");
    EXPECT_EQ(Actions::Armed(InPlay), Actions::Jump);
    play.Do("key 8\nwait 10");
    EXPECT_EQ(Actions::Armed(InPlay), Actions::None);
}

TEST_F(BagOnTheBoard, WithAFullBagItemsStayOnTheBoard) {
    while (TheBag().Add(BoughtItem(InPlay, 1))) {
    }
    const GridPoint before = InPlay.hero.cell;
    play.Do("key Right\nwait 30");
    EXPECT_EQ(InPlay.hero.cell, before);
    EXPECT_EQ(PieceAt(GridPoint{before.x + 1, before.y}).what, Piece::Item);
}

TEST_F(BagOnTheBoard, CardsSayTheNewAttack) {
    InPlay.hero.attackBase = 4;
    for (const char* words : {"\nAttack becomes 5", "\nAttack stays 5 for now", "\nAttack becomes 6"}) {
        Game bought = InPlay;
        ChangeAttack(bought, 1);
        EXPECT_EQ(ShopOffer::WordsAboutStrength(bought), words);
        InPlay = bought;
    }
}

TEST_F(BagOnTheBoard, CardsCountThePoisonThatTheHeroHasAlready) {
    constexpr int venom = 6;
    const auto words = [] {
        return WordsAbout({.kind = HeldKinds::Flask, .item = venom, .identified = true});
    };
    EXPECT_EQ(CellInspector::NumbersOfItem(ItemKinds::Poison), (List<int>{3, 1}));
    EXPECT_EQ(words(), "Poison! It costs you 3 health, and 1 more each turn");
    PoisonHero(InPlay, 50);
    EXPECT_EQ(CellInspector::NumbersOfItem(ItemKinds::Poison), (List<int>{0, 50}));
    EXPECT_EQ(words(), "Poison! It costs you 50 more health each turn");
}

TEST_F(BagOnTheBoard, ACurseIsToldAlsoIfTheBoardIsBuiltAgain) {
    constexpr int allSeeingEye = 41, tooth = 38;
    TheBag().Add(BoughtItem(InPlay, allSeeingEye));
    PutOn(InPlay, 1);
    HeldItem cursed = BoughtItem(InPlay, tooth);
    cursed.cursed = true;
    TheBag().Add(cursed);
    play.Do("key B\nwait 20\ntap 53 130\nwait 10\nkey 1\nwait 90");
    EXPECT_FALSE(Panels::AnyOpen());
    EXPECT_TRUE(StatusPanel::Instance->IsInSight("hud/curse-notice"));
}

TEST_F(BagOnTheBoard, StandsSellWhatWasFoundInTheirWorld) {
    InPlay.hero.coins = 1000;
    const int sword = 0, knightsSword = 5;
    Progress.foundNormal[sword][0] = true;
    StatusPanel::Instance->upgrades.Open();
    play.Do("wait 30");
    Board::Instance->shop.BuyGear(sword);
    EXPECT_EQ(InPlay.hero.coins, 900);
    EXPECT_EQ(Weapon(), sword);
    Board::Instance->shop.BuyGear(knightsSword);
    EXPECT_EQ(InPlay.hero.coins, 900);
    play.Do("key Down\nwait 5\nkey Down\nwait 5");
    EXPECT_EQ(play.Object("OfferWords")->GetComponent<KitTextLabel>()->GetText(),
              "Attack +4. You wear one already");
    Board::Instance->shop.BuyGear(sword);
    EXPECT_EQ(InPlay.hero.coins, 800) << "the stand also sells a second one";
    EXPECT_TRUE(StatusPanel::Instance->IsInSight("hud/in-bag-notice"));
    play.Do("key Up\nwait 5\nkey Right\nwait 5\nkey Right\nwait 5\nkey Right\nwait 5");
    EXPECT_EQ(play.Object("OfferWords")->GetComponent<KitTextLabel>()->GetText(),
              "Attack +10%. Worn instead: attack 5");
    play.Do("key B\nwait 20\ntap 53 130\nwait 10\nkey 4\nwait 10\nkey Escape\nwait 5");
    EXPECT_TRUE(TheBag().items.Count() == 1 && Panels::AnyOpen()) << "sold in front of the stand";
    EXPECT_FALSE(StatusPanel::Instance->IsInSight("hud/in-bag-notice"));
    play.Do("wait 30\nkey Escape\nwait 30");
    EXPECT_FALSE(Panels::AnyOpen());
}

TEST_F(BagOnTheBoard, EachFlaskIsKnownByItself) {
    constexpr int bitter = 1;
    InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 500;
    for (int place = 1; place <= 2; ++place) TheBag().Add(FoundItem(InPlay, ItemKinds::Flask, bitter));
    play.Do("key B\nwait 20\ntap 53 130\nwait 10\nkey 1\nwait 2");
    EXPECT_LT(InPlay.hero.health, 500) << "it works at the press";
    ASSERT_EQ(TheBag().items.Count(), 1);
    EXPECT_FALSE(TheBag().items[0].identified) << "found before its kind was known";
    EXPECT_TRUE(FoundItem(InPlay, ItemKinds::Flask, bitter).identified);
}

TEST_F(BagOnTheBoard, ClosesAMomentAfterAFlaskAndLeavesOtherPanelsOpen) {
    constexpr int quenching = 4;
    const auto drink = [this] {
        TheBag().items.clear();
        TheBag().Add({.kind = HeldKinds::Flask, .item = quenching});
        play.Do("key B\nwait 20\ntap 53 130\nwait 10\nkey 1\nwait 10");
        EXPECT_TRUE(Panels::Shows(BagPanel::Instance->panel));
    };
    drink();
    play.Do("wait 60");
    EXPECT_FALSE(Panels::AnyOpen());
    drink();
    play.Do("key B\nwait 10\nkey Escape\nwait 60");
    EXPECT_TRUE(Panels::Shows(Board::Instance->settings.panel)) << "the player has closed the bag himself";
    play.Do("key Escape\nwait 10");
    StatusPanel::Instance->upgrades.Open();
    drink();
    play.Do("key B\nwait 10");
    EXPECT_FALSE(Panels::AnyOpen()) << "the stand closes, too: a scroll may have moved the hero away";
}

// Between two blows the hero changes his gear and drinks. The monster waits, and the fight goes on.
TEST_F(BagOnTheBoard, OpensInAFight) {
    constexpr int health = 2, allSeeingEye = 41;
    OpenFight();
    TheBag().items.clear();
    TheBag().Add(BoughtItem(InPlay, 0));
    TheBag().Add({.kind = HeldKinds::Flask, .item = health});
    TheBag().Add(BoughtItem(InPlay, allSeeingEye));
    InPlay.hero.health = 100;
    const int foe = InPlay.foe.health;
    Board::Instance->OpenHelp();
    EXPECT_FALSE(Panels::AnyOpen()) << "only the bag opens";
    play.Do("key B\nwait 20\ntap 53 130\nwait 10\nkey 1\nwait 10");
    EXPECT_EQ(Weapon(), 0);
    play.Do("tap 99 130\nwait 10\nkey 1\nwait 2");
    EXPECT_EQ(InPlay.hero.health, 500) << "flasks give all they have, in a fight, too";
    play.Do("wait 70\nkey B\nwait 20\ntap 145 130\nwait 10\nkey 1\nwait 80");
    EXPECT_TRUE(InPlay.hero.bonuses.seesAll);
    EXPECT_FALSE(Panels::AnyOpen()) << "the board was built again";
    EXPECT_TRUE(InPlay.fight.on);
    EXPECT_EQ(InPlay.foe.health, foe);
    EXPECT_EQ(InPlay.hero.health, 500);
    play.Do("key Right\nwait 30");
    EXPECT_LT(InPlay.foe.health, foe);
    Board::Instance->turnReady = false;
    play.Do("key B\nwait 20");
    EXPECT_FALSE(Panels::AnyOpen()) << "dice are rolling";
    Board::Instance->turnReady = true;
    play.Frames(2);
    EXPECT_TRUE(Panels::AnyOpen()) << "they lie now";
}

TEST_F(BagOnTheBoard, AFlaskThatKillsInAFightIsBlamed) {
    constexpr int bitter = 1;
    const auto text = [this](const char* label) {
        return play.Object(label)->GetComponent<KitTextLabel>()->GetText();
    };
    for (const bool afterVictory : {false, true}) {
        SCOPED_TRACE(afterVictory);
        Settings.waitsForTap = afterVictory;
        OpenFight();
        InPlay.foe.health = 1;
        while (afterVictory && InPlay.fight.on) play.Do("key Right\nwait 30");
        InPlay.hero.experience = 0; // the choice of a new level would come first
        InPlay.hero.health = 1;
        TheBag().items = {{.kind = HeldKinds::Flask, .item = bitter, .cell = 1}};
        play.Do("key B\nwait 20\ntap 53 130\nwait 10\nkey 1\nwait 80");
        EXPECT_TRUE(text("FightNote").ends_with("You have no health left.")) << text("FightNote");
        play.Frames(250);
        EXPECT_FALSE(FindObject("FightPanel"));
        EXPECT_TRUE(text("Advice").starts_with("Some flasks")) << text("Advice");
    }
}

// Presses anything at random: each item keeps its own place, and the saved text of the bag can be read.
TEST_F(BagOnTheBoard, StaysInOrderWhateverIsPressed) {
    const auto place = [](int column, int row) {
        return "tap " + ToText(53 + 46 * column) + " " + ToText(130 + 46 * row);
    };
    std::string presses;
    InPlay.hero.ownHealth = 1000; // enough for any flask
    for (int i = 0; i < Amount(300, 5000); ++i) {
        while (TheBag().items.Count() < 20) {
            const int kind = Random::Range(ItemKinds::Wearable, ItemKinds::Scroll + 1);
            TheBag().Add(FoundItem(InPlay, kind, Random::Range(1, kind == ItemKinds::Wearable ? 67 : 9)));
        }
        InPlay.hero.coins = InPlay.hero.skillPoints = Random::Range(0, 100);
        InPlay.hero.health = InPlay.hero.healthMax;
        const std::string press[] = {place(Random::Range(0, 8), Random::Range(0, 5)),
                                     "tap " + ToText(123 + 46 * Random::Range(0, 3)) + " 378",
                                     "key " + ToText(Random::Range(1, 5)),
                                     "key Right",
                                     "key Down",
                                     "key Return",
                                     "key Escape"};
        presses += (Panels::AnyOpen() ? press[Random::Range(0, 7)] : "key B") + "\n";
        play.Do(presses.substr(presses.rfind('\n', presses.size() - 2) + 1) + "wait " +
                ToText(Random::Range(1, 30)));
        std::set<int> places;
        for (const HeldItem& item : TheBag().items) places.insert(item.cell);
        ASSERT_EQ(static_cast<int>(places.size()), TheBag().items.Count()) << presses;
        ASSERT_GE(InPlay.hero.health, 1) << presses;
    }
}

TEST_F(BagOnTheBoard, IsKeptAfterAVictory) {
    ToOpen.origin = PlayModes::Course;
    TakeAll();
    EXPECT_TRUE(Progress.bagsNormal[InPlay.hero.heroClass].empty());
    Board::Instance->Win();
    EXPECT_EQ(Progress.bagsNormal[InPlay.hero.heroClass], TextOf(TheBag()));
}

TEST_F(BagOnTheBoard, IsKeptAfterADefeatIfThePlayerLeavesToTheMap) {
    ToOpen.origin = PlayModes::Course;
    Board::Instance->exit.SaveInPlace(); // without the items that are found next
    TakeAll();
    const Bag bag = InPlay.hero.bag;
    InPlay.hero.health = 0;
    Board::Instance->Refresh();
    As<JourneyBoard>(Board::Instance)->LeaveToLevels();
    play.Frames(90);
    LevelLauncher::Launch(1, 1);
    play.Frames(70);
    EXPECT_TRUE(InPlay.hero.bag == bag);
}

TEST_F(BagOnTheBoard, IsKeptWhenAnotherBoardReplacesTheSavedOne) {
    ToOpen.origin = PlayModes::Course;
    TakeAll();
    const Bag bag = InPlay.hero.bag;
    InPlay.run.knownFlasks[2] = true;
    Board::Instance->exit.SaveAndLeave();
    play.Frames(60);
    ToOpen.recordName = "level-1";
    LevelLauncher::LaunchTold();
    play.Frames(70);
    EXPECT_TRUE(InPlay.hero.bag == bag);
    EXPECT_FALSE(InPlay.run.knownFlasks[2]) << "the new board begins with unknown flasks";
}

} // namespace
