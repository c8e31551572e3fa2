// Leaves a board with moving monsters, restarts the program, and checks that the board goes on as it was.
#include "board/drawn_level.h"
#include "board/kinds/journey_board.h"
#include "board/open_board.h"
#include "data/state/game_state.h"
#include "difference.h"
#include "engine/base/text.h"
#include "engine/motion/physics.h"
#include "restarts.h"
#include "rules/actions/actions.h"
#include "rules/actions/events.h"
#include "rules/fight/foe_strength.h"
#include "rules/hero/ailments.h"
#include "rules/hero/hero_strength.h"
#include "rules/monsters/monster_states.h"
#include "rules/turn/turn.h"

#include <optional>
#include <set>

namespace {

class KeptHunt : public RestartTest {
protected:
    void TakeUpAgain() {
        StartProgram();
        OpenBoard(JourneyRules, BoardStart::AsLeft);
        play->Frames(70);
        ASSERT_EQ(CurrentScene(), "JourneyBoard");
    }
    // Four monsters: one sleeps, one was woken and is wounded, two hunt the hero.
    void OpenHunt() {
        StartProgram();
        OpenDrawnLevel({"s........", ".........", "w..@....h", ".........", "...c.....", "b..g....."},
                       {{'s', "rat 2"},
                        {'w', "leech 3"},
                        {'h', "blob 1"},
                        {'g', "hoard 1"},
                        {'b', "beetle 9"},
                        {'c', "portal-1"}});
        play->Open("JourneyBoard");
        play->Frames(65);
        play->Do("uncover");
        InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 400;
        Monster& hunter = *InPlay.MonsterAt({9, 4});
        hunter.state = MonsterStates::Hunting;
        hunter.stateTurns = 3;
        Monster& wounded = *InPlay.MonsterAt({1, 4});
        wounded.state = MonsterStates::Watching;
        wounded.stateTurns = 5;
        wounded.health = 7;
        Board().figures.Refresh(wounded);
        InPlay.MonsterAt({1, 6})->tier = 3;
    }
    JourneyBoard& Board() { return *As<JourneyBoard>(Board::Instance); }

    // All values of the board and the hero, and where each monster is shown.
    std::set<std::string> All() {
        std::set<std::string> lines;
        for (const Monster& monster : InPlay.monsters) {
            const MonsterFigures::Figure& figure = Board().figures.Of(monster);
            const Vector3 place = figure.body->transform.Position();
            std::string line = "monster";
            for (const int value :
                 {monster.cell.x, monster.cell.y, monster.kind, monster.localLevel, monster.state,
                  monster.stateTurns, monster.health, monster.tier, RoundToInt(place.x), RoundToInt(place.y),
                  static_cast<int>(figure.body->IsActive()),
                  static_cast<int>(figure.body->IsActive() && figure.healthBar->IsActive())}) {
                line += " " + ToText(value);
            }
            lines.insert(line);
        }
        for (const std::string& line : Split(GameState.Describe(), '\n')) {
            if (line.starts_with("game.hero.")) lines.insert(line);
        }
        for (int column = 0; column < InPlay.level.width; ++column) {
            for (int row = 0; row < InPlay.level.height; ++row) {
                lines.insert("cell " + ToText(column) + "," + ToText(row) + " " +
                             TextOf(PieceAt({column, row})));
            }
        }
        return lines;
    }
};

TEST_F(KeptHunt, AllMonstersKeepTheirPlaceAndState) {
    OpenHunt();
    InPlay.hero.charges = {35, 100, 60};
    InPlay.hero.action = Actions::Mask;
    InPlay.hero.wardsOffPoison = InPlay.hero.reachesFarther = true;
    InPlay.hero.regenerationTurns = 4;
    Board().ApplyEvent(Events::HalfHealth);
    Board().ApplyEvent(Events::HalfAttack);
    PoisonHero(InPlay, 2);
    play->Do("key Up\nwait 20\nkey Down\nwait 20");
    EXPECT_EQ(InPlay.MonsterAt({9, 4}), nullptr) << "the monster has moved towards the hero";
    CatchFire(InPlay); // he has not been hurt by it yet
    const std::set<std::string> before = All();
    TakeUpAgain();
    EXPECT_EQ(Difference(before, All()), "");
    play->Do("key Up\nwait 20"); // all of them must be able to move
    EXPECT_NE(Difference(before, All()), "");
}

// The health of both after each of the next exchanges of blows.
std::string Forecast(Game game) {
    std::string health;
    for (int exchange = 0; exchange < 4 && game.fight.on && game.hero.health > 0; ++exchange) {
        GoTo(game, game.foe.cell);
        if (game.fight.on) Throw(game, DrawSides(game));
        health += ToText(game.hero.health) + " to " + ToText(game.foe.health) + ", ";
    }
    return health;
}

// Closing the window does not end a fight, and the dice can't be thrown again. A victory counts even if the
// fight is still on the screen.
TEST_F(KeptHunt, AFightGoesOnWithTheSameNextThrow) {
    OpenHunt();
    Settings.throwsDice = false;
    InPlay.MonsterAt({9, 4})->state = MonsterStates::Idle;
    const int well = StrengthOf(InPlay, *InPlay.MonsterAt({4, 1})).health;
    play->Do("key Down\nwait 35\nkey Down\nwait 35\nkey Down\nwait 20");
    ASSERT_TRUE(InPlay.fight.on);
    const int health = InPlay.foe.health;
    EXPECT_LT(health, well);
    const auto others = [this] {
        std::set<std::string> lines = All();
        std::erase_if(lines, [](const std::string& line) { return line.starts_with("monster 4 1 "); });
        return lines;
    };
    InPlay.fight.steps = {2, 1, 3, 1}; // bonuses from the last throw
    InPlay.foe.attackBonus -= 3;       // from gear that the hero has taken off since the fight began
    RecomputeHero(InPlay);
    RecomputeFoe(InPlay, InPlay.foe);
    const std::pair strength = {InPlay.foe.attack, InPlay.foe.defence};
    const std::set<std::string> before = others();
    const std::string forecast = Forecast(InPlay);
    TakeUpAgain();
    ASSERT_TRUE(InPlay.fight.on);
    EXPECT_EQ(InPlay.foe.health, health);
    EXPECT_EQ(std::pair(InPlay.foe.attack, InPlay.foe.defence), strength);
    EXPECT_EQ(Difference(before, others()), "");
    EXPECT_EQ(Forecast(InPlay), forecast);
    EXPECT_TRUE(play->Object("FightPanel"));
    const Monster& kept = *InPlay.MonsterAt({4, 1});
    EXPECT_TRUE(Board().figures.Of(kept).body->IsActive()) << "a disguised monster shows itself in a fight";
    EXPECT_TRUE(Board().figures.Of(kept).healthBar->IsActive());
    EXPECT_EQ(PieceAt({4, 2}).what, Piece::Item) << "the portal under the hero is kept";

    InPlay.hero.attack = InPlay.hero.attackBase = 500;
    play->Do("key Down\nwait 5");
    EXPECT_FALSE(InPlay.fight.on);
    const int experience = InPlay.hero.experience;
    EXPECT_GT(experience, 0);
    TakeUpAgain();
    EXPECT_EQ(InPlay.MonsterAt({4, 1}), nullptr);
    EXPECT_EQ(InPlay.hero.experience, experience);
    play->Do("key Up\nwait 20");
    EXPECT_EQ(InPlay.hero.cell, (GridPoint{4, 3}));
}

// Closing the window while dice roll does not change the throw, and each blow is shown.
TEST_F(KeptHunt, TheBlowsOfRollingDiceFollowWhenTheBoardOpensAgain) {
    OpenHunt();
    Settings.throwsDice = true;
    InPlay.MonsterAt({9, 4})->state = MonsterStates::Idle;
    play->Do("key Down\nwait 35\nkey Down\nwait 35\nkey Down\nwait 60");
    ASSERT_TRUE(InPlay.fight.on);
    ASSERT_FALSE(Board().turnReady) << "the dice roll";
    const std::pair health = {InPlay.hero.health, InPlay.foe.health};
    ThrownSides sides;
    for (int time = 0; time < 3; ++time) {
        TakeUpAgain();
        ASSERT_TRUE(InPlay.fight.landed);
        if (time == 0) sides = *InPlay.fight.landed;
        EXPECT_EQ(*InPlay.fight.landed, sides) << "closing the board again does not change the throw";
        EXPECT_EQ(std::pair(InPlay.hero.health, InPlay.foe.health), health);
    }
    Game forecast = InPlay;
    Throw(forecast, sides);
    play->Do("wait 80");
    EXPECT_EQ(std::pair(InPlay.hero.health, InPlay.foe.health),
              std::pair(forecast.hero.health, forecast.foe.health));
    EXPECT_NE(std::pair(InPlay.hero.health, InPlay.foe.health), health);
    for (int i = 0; i < 4; ++i) EXPECT_EQ(Physics::SideSeen(Board().dice.dice[i]->transform), sides[i]);
    EXPECT_TRUE(Board().turnReady);
}

TEST_F(KeptHunt, AFightAtTheEndOfAWalkBeginsWhenTheBoardOpensAgain) {
    OpenHunt();
    Settings.throwsDice = false;
    Board().show.Begin(GoTo(InPlay, {4, 1}));
    play->Frames(2);
    ASSERT_TRUE(InPlay.fight.on);
    ASSERT_FALSE(Board().show.IsOver()) << "the hero is still walking";
    const std::pair health = {InPlay.hero.health, InPlay.foe.health};
    TakeUpAgain();
    EXPECT_EQ(std::pair(InPlay.hero.health, InPlay.foe.health), health);
    play->Do("wait 80");
    EXPECT_NE(std::pair(InPlay.hero.health, InPlay.foe.health), health);
}

} // namespace
