// Plays at random on puzzle boards. After each action the text of a cell, the objects on it and the ways over
// it must agree.
#include "board/board_play.h"
#include "data/levels/level_text.h"
#include "data/state/game_state.h"
#include "engine/base/random.h"
#include "rules/cells/way.h"
#include "save/game_data.h"
#include "ui/panels.h"

namespace {

class Agreement : public BoardPlay, public testing::WithParamInterface<int> {
protected:
    // The hero can do everything and hardly dies.
    void OpenLevel() {
        GameState = {};
        InPlay.hero.heroClass = GetParam() % 5;
        ToOpen.levelText = GameData::BundledLevel(InPlay.mode, "level-" + ToText(GetParam()));
        play.Open("PuzzleBoard");
        play.Frames(65);
        play.Do("uncover");
        InPlay.hero.energySkills = 3;
        InPlay.hero.keys = {3, 3, 3};
        InPlay.level.bossLevel = 99; // so that no victory ends the board
    }
    void Strengthen() {
        InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = InPlay.hero.energy =
            InPlay.hero.energyMax = InPlay.hero.ownEnergy = 9999;
        InPlay.hero.attackBase = 60 * InPlay.world;
        InPlay.hero.coins = InPlay.hero.skillPoints = 500;
    }
    void Act() {
        static constexpr const char* keys[] = {"Left", "Right", "Up",     "Down",  "1",
                                               "2",    "3",     "Return", "Escape"};
        if (Panels::AnyOpen() && random.Below(2) == 0) return play.Do("key Escape\nwait 3");
        if (random.Below(4) == 0) return play.Do(std::string("key ") + keys[random.Below(9)] + "\nwait 3");
        // Chooses a cell near the hero, in most cases one with a wall, a monster or an item.
        GridPoint cell;
        for (int tries = 0; tries < 10; ++tries) {
            cell = NearestInnerCell(Hero() + GridPoint{random.Range(-5, 6), random.Range(-4, 5)});
            if (InPlay.cells.solid[cell.x][cell.y] || !PieceAt({cell.x, cell.y}).IsFree()) break;
        }
        for (int press = random.Below(5) > 0 ? 2 : 1; press > 0 && Board::Instance; --press)
            Press(cell.x, cell.y);
        play.Frames(random.Below(40));
    }
    void ExpectAgreement() {
        for (int column = 1; column < InPlay.level.width - 1; ++column) {
            for (int row = 1; row < InPlay.level.height - 1; ++row) {
                const Piece cell = PieceAt({column, row});
                const std::string where =
                    ToText(column) + "," + ToText(row) + " " + TextOf(PieceAt({column, row}));
                const bool isHero = column == InPlay.hero.cell.x && row == InPlay.hero.cell.y;
                EXPECT_EQ(cell.IsItem(), static_cast<bool>(Board().cellObjects[column][row])) << where;
                const bool blocked = InPlay.cells.covered[column][row] || InPlay.IsBlocked({column, row});
                EXPECT_TRUE(isHero || blocked != WaysOf(InPlay).IsFree({column, row})) << where;
            }
        }
        for (const Monster& monster : InPlay.monsters)
            EXPECT_TRUE(Board().figures.Of(monster).body) << monster.cell.x << "," << monster.cell.y;
    }
    RandomSource random{5};
};

TEST_P(Agreement, HoldsAfterAnyPresses) {
    OpenLevel();
    for (int i = 0; i < Amount(250, 6000) && !HasFailure(); ++i) {
        Strengthen();
        Act();
        if (CurrentScene() != "PuzzleBoard" || Board().IsWon() || InPlay.hero.health <= 0) OpenLevel();
        if (i % 10 != 0 || InPlay.fight.on) continue;
        Settle();
        play.Frames(65);
        if (CurrentScene() != "PuzzleBoard" || Board().IsWon() || InPlay.fight.on) continue;
        SCOPED_TRACE(i);
        ExpectAgreement();
    }
}

INSTANTIATE_TEST_SUITE_P(Levels, Agreement, testing::Values(14, 18, 23, 30));

} // namespace
