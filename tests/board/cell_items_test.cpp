#include "board/board_play.h"
#include "data/state/game_state.h"
#include "hud/panel/status_panel.h"
#include "ui/panels.h"

namespace {

class Items : public BoardPlay {
protected:
    // Puts the hero to the left of an item.
    void Meet(const std::string& text) {
        Open({"@i.."}, {{'i', text}});
        for (int column = 1; column < 5; ++column) Board().covers.OpenBlock({column, 1});
        InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 500;
    }
    bool IsGone(int column, int row) {
        play.Frames(65);
        return !Board().cellObjects[column][row];
    }
};

TEST_F(Items, ChangeTheHeroWhoTakesThem) {
    const struct {
        const char* text;
        int Hero::*counter;
        int before, after;
    } cases[] = {
        {"skill", &Hero::energySkills, 0, 1},
        {"heal-potion", &Hero::healPotions, 0, 1},
        {"energy-potion", &Hero::energyPotions, 19, 20},
        {"attack-bonus", &Hero::attackSteps, -1, 0},
        {"defence-bonus", &Hero::defenceSteps, 2, 3},
        {"coin-pile", &Hero::coins, 7, 87},
        {"coin-pile", &Hero::coins, 950, 999},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.text);
        Meet(each.text);
        InPlay.hero.*each.counter = each.before;
        Go(2, 1);
        EXPECT_EQ(InPlay.hero.*each.counter, each.after);
        EXPECT_EQ(Hero(), (GridPoint{2, 1}));
        EXPECT_EQ(PieceAt({2, 1}).what, Piece::Hero);
        EXPECT_TRUE(IsGone(2, 1));
        Go(3, 1);
        EXPECT_TRUE(PieceAt({2, 1}).IsFree());
    }
}

TEST_F(Items, ABonusCountsAtOnce) {
    Meet("attack-bonus");
    const float attack = InPlay.hero.attackBase;
    Go(2, 1);
    EXPECT_FLOAT_EQ(InPlay.hero.attack, attack * 1.1f);
}

TEST_F(Items, ADoorTakesAKeyOfItsColour) {
    Open({"@kdD"}, {{'k', "key-2"}, {'d', "door-2"}, {'D', "door-2"}});
    Board().covers.OpenBlock({3, 2});
    Go(2, 1);
    EXPECT_EQ(InPlay.hero.keys, (List<int>{0, 1, 0}));
    Go(3, 1);
    EXPECT_EQ(InPlay.hero.keys, (List<int>{0, 0, 0}));
    EXPECT_EQ(Hero(), (GridPoint{3, 1}));
    Go(4, 1);
    EXPECT_EQ(Hero(), (GridPoint{3, 1})) << "the second door needs a second key";
    EXPECT_EQ(PieceAt({4, 1}).kind, 13);
}

TEST_F(Items, TrapsHurtOnce) {
    const struct {
        const char* text;
        int world;
        float lost;
        int poison, weakened;
    } cases[] = {
        {"curse-trap", 1, 0, 0, 1},
        {"spike-trap", 1, 15, 0, 0},
        {"spike-trap", 3, 180, 0, 0},
        {"poison-trap", 2, 25, 14, 0},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.text);
        GameState = {};
        InPlay.world = InPlay.worldInPlay = each.world;
        Meet(each.text);
        Go(2, 1);
        EXPECT_TRUE(StatusPanel::Instance->inspector.HasPreview()) << "the card explains the trap";
        EXPECT_EQ(InPlay.hero.health, 500 - each.lost);
        EXPECT_EQ(InPlay.hero.poisonStrength, each.poison);
        EXPECT_EQ(InPlay.hero.poisonDoses, each.poison ? 1 : 0);
        EXPECT_EQ(InPlay.hero.weakenings, each.weakened);
        EXPECT_EQ(InPlay.hero.attackBonus, -2 * each.weakened);
        EXPECT_TRUE(IsGone(2, 1));
        EXPECT_EQ(PieceAt({2, 1}).what, Piece::Hero);
    }
}

TEST_F(Items, AWeakerPoisonAddsTimeToAStrongerOneButNoDamage) {
    Meet("poison-trap");
    InPlay.hero.poisonStrength = 9;
    InPlay.hero.poisonDoses = 1;
    InPlay.hero.poisonTurns = 5;
    Go(2, 1);
    EXPECT_EQ(InPlay.hero.health, 491) << "one turn of the old poison; the trap takes nothing";
    EXPECT_EQ(InPlay.hero.poisonStrength, 9);
    EXPECT_EQ(InPlay.hero.poisonDoses, 2);
    EXPECT_EQ(InPlay.hero.poisonTurns, 12);
}

TEST_F(Items, PortalsLeadToTheirPartner) {
    Open({"@a..b", "c...."}, {{'a', "portal-1"}, {'b', "portal-2"}, {'c', "portal-3"}});
    Go(2, 2);
    EXPECT_EQ(Hero(), (GridPoint{5, 2}));
    EXPECT_TRUE(Board().FightActive()) << "for a second the hero can't act";
    play.Frames(60);
    EXPECT_FALSE(Board().FightActive());
    EXPECT_EQ(PieceAt({5, 2}).kind, 18) << "the portal stays";
    Go(4, 2);
    Go(5, 2);
    EXPECT_EQ(Hero(), (GridPoint{2, 2}));
    play.Frames(60);
    Go(2, 2);
    EXPECT_EQ(Hero(), (GridPoint{5, 2})) << "the hero can use the portal on his own cell";
    play.Frames(60);
    play.Do("key Space\nwait 20\nkey Space\nwait 90");
    EXPECT_EQ(Hero(), (GridPoint{2, 2}))
        << "the first Space selects the hero's cell, not the portal he came from";
    Go(5, 2);
    play.Frames(60);
    Go(1, 1);
    EXPECT_EQ(Hero(), (GridPoint{1, 1})) << "a portal without a partner leads nowhere";
}

TEST_F(Items, PanelsOpenWhenTheHeroArrives) {
    for (const char* stand : {"skill-shop", "offer-stand", "message-sign 1"}) {
        SCOPED_TRACE(stand);
        Open({"@..i"}, {{'i', stand}});
        Board().covers.OpenBlock({3, 2});
        InPlay.level.signs[0] = "Hello";
        Press(4, 1);
        Press(4, 1);
        EXPECT_FALSE(Panels::AnyOpen());
        Settle();
        EXPECT_TRUE(Panels::AnyOpen());
        EXPECT_EQ(PieceAt({4, 1}).what, Piece::Item);
        Panels::Close();
        play.Frames(1);
        Press(4, 1);
        EXPECT_TRUE(Panels::AnyOpen()) << "the stand opens again for a hero who is on its cell";
        Panels::Close();
    }
}

TEST_F(Items, ASignOpensAtEachVisit) {
    Open({"@i.."}, {{'i', "message-sign 1"}});
    for (int time = 0; time < 2; ++time) {
        Go(2, 1);
        EXPECT_TRUE(Panels::AnyOpen());
        Panels::Close();
        Go(3, 1);
        EXPECT_FALSE(Panels::AnyOpen());
    }
}

TEST_F(Items, FireSourceSetsTheCellOnFire) {
    Meet("fire-source");
    Go(2, 1);
    EXPECT_EQ(InPlay.cells.terrain[2][1], 2);
    EXPECT_EQ(InPlay.hero.burnTurns, 3);
    EXPECT_EQ(InPlay.hero.health, 485) << "the first hit and one turn";
    Go(3, 1);
    Go(2, 1);
    EXPECT_EQ(InPlay.hero.burnTurns, 4) << "the cell is still burning";
}

} // namespace
