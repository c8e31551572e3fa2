// Every panel that opens over the board can be closed again, and then the hero can walk on.
#include "board/board_play.h"
#include "data/levels/choice_records.h"
#include "data/state/game_state.h"
#include "data/tables/asset_names.h"
#include "data/tables/thing_catalogue.h"
#include "screens/taps.h"
#include "ui/input_locks.h"
#include "ui/panels.h"

namespace {

class OpenPanels : public BoardPlay {
protected:
    void Prepare(const DrawnThing& thing = "skill-shop") {
        GameState = {};
        InPlay.level.signs[0] = "Hello";
        for (int talker = ItemKinds::Giver; talker <= ItemKinds::Summoner; ++talker) {
            const bool sells = talker == ItemKinds::Merchant || talker == ItemKinds::Trader,
                       summons = talker == ItemKinds::Summoner;
            RecordsOf(InPlay, talker)[0] = sells     ? "Hello{Potion{5{item_1_0_0{Coins{0{item_5_0_0{npc1"
                                           : summons ? "Hello{Potion{0{item_1_0_0{Coins{0{item_5_0_0{npc1"
                                                     : "Hello{Potion{item_1_0_0{Coins{item_5_0_0{npc1";
        }
        Open({"...", "@i.", "..."}, {{'i', thing}});
        InPlay.hero.coins = InPlay.hero.skillPoints = 900;
    }
    // Holds the key for a tenth of a second, as a person does.
    static std::string HeldKey(const std::string& key) {
        return "keydown " + key + "\nwait 6\nkeyup " + key + "\nwait 4\n";
    }
    static std::string Click(const std::string& place) {
        return "press " + place + "\nwait 6\nrelease\nwait 4\n";
    }
    void ExpectOpenBoard() {
        play.Frames(30);
        EXPECT_FALSE(Panels::AnyOpen());
        for (const InputLock* lock :
             {&InputLocks::TapLocked, &InputLocks::ViewLocked, &InputLocks::PathLocked})
            EXPECT_FALSE(*lock);
        EXPECT_TRUE(play.Object("SidePanelB")->IsActive());
        const GridPoint before = Hero();
        play.Do("key Down\nwait 20");
        EXPECT_EQ(Hero(), (GridPoint{before.x, before.y - 1})) << "by key";
        Go(before.x, before.y);
        EXPECT_EQ(Hero(), before) << "by taps";
    }
};

TEST_F(OpenPanels, EachItemWithAPanelOpensIt) {
    for (int kind = 0; kind < ItemKinds::Count; ++kind) {
        if (!HasPanel(kind) || kind == ItemKinds::Exit) continue;
        Prepare(Piece::OfItem(kind, 1));
        play.Do("key Right\nwait 20");
        EXPECT_TRUE(Panels::AnyOpen()) << NameOfThing(kind);
    }
}

TEST_F(OpenPanels, AreClosedByKeyAndByTap) {
    const struct {
        std::string thing, key, button;
    } cases[] = {
        {"skill-shop", "Right", "PanelCloseButton"}, {"offer-stand", "Right", "PanelCloseButton"},
        {"message-sign 1", "Right", "MessageClose"}, {"talker-a 1", "Right", "ChoiceClose"},
        {"seller-c 1", "Right", "ChoiceClose"},      {"talker-e 1", "Right", "ChoiceClose"},
        {"skill-shop", "Escape", "OptionsClose"},    {"skill-shop", "F1", "HelpClose"},
    };
    for (const auto& each : cases) {
        for (const bool taps : {false, true}) {
            SCOPED_TRACE(each.thing + " " + each.key + (taps ? " by tap" : " by key"));
            Prepare(each.thing);
            play.Do("key " + each.key + "\nwait 20");
            EXPECT_TRUE(Panels::AnyOpen());
            if (taps)
                Tap(play, each.button);
            else
                play.Do("key Escape");
            ExpectOpenBoard();
        }
    }
}

TEST_F(OpenPanels, ThePressThatOpensOrClosesOneDoesNothingElse) {
    Prepare("message-sign 1");
    play.Do("key Right\nwait 90"); // until the sign could be read
    const GridPoint sign = Hero();
    play.Do(HeldKey("Up") + "wait 20");
    EXPECT_FALSE(Panels::AnyOpen());
    EXPECT_EQ(Hero(), sign);

    Prepare("skill-shop");
    play.Do(HeldKey("Right") + HeldKey("2") + "wait 20");
    EXPECT_TRUE(Panels::AnyOpen());
    EXPECT_EQ(InPlay.hero.skillTree, 0) << "nobody can have read the paths so soon";

    Prepare("offer-stand");
    play.Do("key Right\nwait 30");
    const std::string click = Click(PlaceOf(play.Object("PanelCloseButton")));
    play.Do(click + click);
    EXPECT_FALSE(Panels::AnyOpen());
    EXPECT_FALSE(Board().pointer.HasSelectedCell());
}

TEST_F(OpenPanels, CanBeUsedByKeysAlone) {
    Prepare("offer-stand");
    play.Do("key Right\nwait 20\nkey 4\nwait 20");
    EXPECT_EQ(InPlay.hero.healPotions, 1);
    ExpectOpenBoard();

    Prepare("skill-shop");
    play.Do("key Right\nwait 20\nkey 2\nwait 20");
    EXPECT_EQ(InPlay.hero.skillTree, 2);
    play.Do("key 4\nwait 20\nkey 1\nwait 20");
    EXPECT_EQ(InPlay.hero.skillTier, 1) << "the skill belongs to the other path";
    ExpectOpenBoard();

    Prepare("seller-c 1");
    play.Do("key Right\nwait 20\nkey 2\nwait 80\nkey Right\nwait 20");
    EXPECT_EQ(InPlay.hero.coins, 980);
}

TEST_F(OpenPanels, AnotherPanelStopsTheWayToAStand) {
    for (const char* key : {"F1", "F5", "Escape"}) {
        SCOPED_TRACE(key);
        Prepare("offer-stand");
        play.Do(std::string("key Right\nkey ") + key + "\nwait 90");
        EXPECT_TRUE(Panels::AnyOpen());
        play.Do("key Escape");
        ExpectOpenBoard();
    }
}

TEST_F(OpenPanels, TheEndOfABoardCanBeAnsweredByKeys) {
    GameState = {};
    Open({"@B"}, {{'B', "blob 9"}});
    for (const bool leaves : {false, true}) {
        InPlay.hero.health = 1;
        play.Do("key Right\nwait 50\nkey Right\nwait 300"); // the game asks first
        EXPECT_LE(InPlay.hero.health, 0);
        play.Do(leaves ? "key Escape\nwait 90" : "key Return\nwait 90");
        EXPECT_EQ(CurrentScene(), leaves ? "MainMenu" : "PuzzleBoard");
        EXPECT_FALSE(Panels::AnyOpen());
    }
}

TEST_F(OpenPanels, SignsWithoutATextOpenAndClose) {
    for (const char* sign : {"message-sign", "message-sign 11", "message-sign 5"}) {
        SCOPED_TRACE(sign);
        Prepare(sign);
        play.Do("key Right\nwait 20");
        EXPECT_TRUE(Panels::AnyOpen());
        play.Do("key Escape");
        ExpectOpenBoard();
    }
}

// The buttons of the tent appear where the hero was tapped.
TEST_F(OpenPanels, ADoubleTapThatOpensATentChoosesNothing) {
    Prepare("skill-shop");
    play.Do("key Right\nwait 20\nkey Escape\nwait 30");
    Press(2, 2);
    play.Frames(30);
    const std::string tent = Click(PlaceOf(Board().mover.heroBase));
    play.Do(tent + tent + "wait 20");
    EXPECT_TRUE(Panels::AnyOpen());
    EXPECT_EQ(InPlay.hero.skillTree, 0);
    Press(2, 2);
    play.Frames(5);
    EXPECT_EQ(InPlay.hero.skillTree, 1);
}

TEST_F(OpenPanels, SpaceAndReturnCloseASign) {
    for (const char* key : {"Space", "Return"}) {
        SCOPED_TRACE(key);
        Prepare("message-sign 1");
        play.Do("key Right\nwait 20");
        EXPECT_TRUE(Panels::AnyOpen());
        play.Do(std::string("key ") + key);
        ExpectOpenBoard();
    }
}

TEST_F(OpenPanels, ABoardHasTheTilesOfItsOwnWorld) {
    GameState = {};
    Settings.tileScheme = 1;
    OpenDrawnLevel({"@.."});
    InPlay.worldInPlay = 5; // left by another board
    play.Open("PuzzleBoard");
    EXPECT_EQ(TileWorld(InPlay), "1");
}

} // namespace
