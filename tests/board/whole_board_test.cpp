// Plays whole boards from the menu, with taps and keys only, and restarts the program between them.
#include "board/board_play.h"
#include "data/state/game_state.h"
#include "difference.h"
#include "restarts.h"
#include "rules/cells/way.h"
#include "screens/taps.h"
#include "ui/input_locks.h"
#include "ui/panels.h"

#include <set>

namespace {

class WholeBoard : public RestartTest {
protected:
    // Opens the first level of the course, with another drawing.
    void OpenBoard(const std::vector<std::string>& rows, const std::map<char, DrawnThing>& things) {
        Tap(*play, "PuzzleButton");
        Tap(*play, "Level1");
        ASSERT_EQ(CurrentScene(), "PuzzleBoard");
        OpenDrawnLevel(rows, things);
        play->Open("PuzzleBoard");
        play->Frames(65);
    }
    PuzzleBoard& Board() { return *As<PuzzleBoard>(Board::Instance); }
    void Press(int column, int row) { play->Do("tap " + PlaceOnScreen({column, row})); }
    void PressAndConfirm(int column, int row) {
        if (WouldKillHero(InPlay, {column, row})) { // the game asks first
            Press(column, row);
            play->Frames(50);
        }
        Press(column, row);
    }
    void Go(int column, int row) {
        Press(column, row);
        PressAndConfirm(column, row);
        do play->Frames(1);
        while (InputLocks::TapLocked.IsHeldBy(LockHolder::Walk));
        play->Frames(20);
    }
    // Walks cell by cell, because the next cell is covered until the hero is beside it.
    void Explore(int column, int row) {
        while (Hero().x != column) {
            const GridPoint before = Hero();
            Go(before.x + (column > before.x ? 1 : -1), row);
            ASSERT_NE(Hero(), before);
        }
    }
    // Strikes until one of the two is defeated.
    void Fight(int column, int row) {
        Go(column, row);
        for (int blows = 0; blows < 99 && InPlay.fight.on && InPlay.hero.health > 0; ++blows) {
            PressAndConfirm(InPlay.foe.cell.x, InPlay.foe.cell.y);
        }
        EXPECT_TRUE(!InPlay.fight.on || InPlay.hero.health <= 0);
        play->Frames(70);
    }
    GridPoint Hero() const { return InPlay.hero.cell; }

    // Leaves out what moves by itself.
    static bool IsSeen(const Component& part) {
        static const std::set<std::string> moving = {"CellCursor", "Flag", "Lids"};
        return part.gameObject->IsActive() && !moving.contains(part.gameObject->Name());
    }
    // All visible texts, and all values of the board and the hero.
    static std::set<std::string> All() {
        // Traces of the last action and the last fight.
        static const std::set<std::string> past = {"look.viewX", "look.viewY", "look.pointedAt",
                                                   "toOpen.levelText", "progress.boardsOver"};
        std::set<std::string> lines;
        for (const std::string& line : Split(GameState.Describe(), '\n')) {
            if (!past.contains(line.substr(0, line.find(' '))) && !line.starts_with("toOpen.monsters.") &&
                !line.starts_with("game.foe."))
                lines.insert(line);
        }
        for (int column = 0; column < 36; ++column) {
            for (int row = 0; row < 32; ++row) {
                std::string line =
                    "cell " + ToText(column) + "," + ToText(row) + " " + TextOf(PieceAt({column, row}));
                if (InPlay.cells.covered[column][row]) line += " covered";
                if (InPlay.cells.solid[column][row]) line += " solid";
                line += " ground " + ToText(InPlay.cells.terrain[column][row]);
                if (Board::Instance->cellObjects[column][row]) line += " with a thing";
                if (Board::Instance->coverObjects[column][row]) line += " under a cover";
                line += WaysOf(InPlay).IsFree({column, row}) ? "" : " blocked";
                lines.insert(line);
            }
        }
        FindComponentWhere([&](Component& component) {
            if (auto* label = dynamic_cast<KitTextLabel*>(&component); label && IsSeen(*label))
                lines.insert(label->gameObject->Name() + " says " + label->GetText());
            if (auto* sprite = dynamic_cast<KitSprite*>(&component); sprite && IsSeen(*sprite))
                lines.insert(sprite->gameObject->Name() + " shows " + ToText(sprite->SpriteId()));
            return false;
        });
        return lines;
    }
};

TEST_F(WholeBoard, AVictoryLeadsToTheNextBoard) {
    StartProgram();
    OpenBoard({"@pm.m.mfkdB"}, {{'p', "heal-potion"},
                                {'m', "blob 1"},
                                {'f', "attack-bonus"},
                                {'k', "key-1"},
                                {'d', "door-1"},
                                {'B', "blob 2"}});
    Go(2, 1);
    EXPECT_EQ(InPlay.hero.healPotions, 1);
    Fight(3, 1);
    EXPECT_EQ(InPlay.hero.coins, 10);
    Explore(4, 1);
    InPlay.hero.health = 1;
    play->Do("key 4\nwait 5");
    EXPECT_EQ(InPlay.hero.healPotions, 0);
    EXPECT_EQ(InPlay.hero.health, InPlay.hero.healthMax);
    Fight(5, 1);
    Explore(6, 1);
    Fight(7, 1);
    EXPECT_EQ(InPlay.hero.level, 2);
    Explore(10, 1);
    Fight(11, 1);
    ASSERT_GT(InPlay.hero.health, 0);
    play->Frames(180);
    EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], 2);
    Tap(*play, "EndNextButton", 90);
    EXPECT_EQ(CurrentScene(), "PuzzleBoard");
    EXPECT_EQ(InPlay.courseLevel, 2);
    EXPECT_EQ(InPlay.hero.level, 1);
    EXPECT_FALSE(Panels::AnyOpen());

    StartProgram();
    EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], 2) << "won is won";
    Tap(*play, "PuzzleButton");
    EXPECT_TRUE(play->Object("Level2"));
}

TEST_F(WholeBoard, ADefeatOffersAnotherTry) {
    StartProgram();
    OpenBoard({"@.B"}, {{'B', "blob 18"}});
    Explore(2, 1);
    Fight(3, 1);
    EXPECT_LE(InPlay.hero.health, 0);
    EXPECT_FALSE(Board().mover.heroFigure);
    play->Frames(300);
    EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], 1);
    Tap(*play, "EndRetryButton", 90);
    EXPECT_EQ(InPlay.hero.health, InPlay.hero.healthMax);
    EXPECT_EQ(Hero(), (GridPoint{1, 1}));
    Go(2, 1);
    play->Do("key F5\nwait 70");
    Fight(3, 1);
    play->Frames(300);
    Tap(*play, "EndLastSaveButton", 90);
    EXPECT_EQ(InPlay.hero.health, InPlay.hero.healthMax);
    EXPECT_EQ(Hero(), (GridPoint{2, 1}));
    Fight(3, 1);
    EXPECT_LE(InPlay.hero.health, 0);
}

TEST_F(WholeBoard, ABoardUnderTestLeadsBackToItsEditor) {
    for (const char* boss : {"blob 1", "blob 18"}) {
        SCOPED_TRACE(boss);
        StartProgram();
        ToOpen.origin = PlayModes::Editor;
        OpenDrawnLevel({"@.B"}, {{'B', boss}});
        play->Open("PuzzleBoard");
        play->Frames(65);
        Explore(2, 1);
        Fight(3, 1);
        play->Frames(300);
        Tap(*play, "EndRetryButton", 90);
        EXPECT_EQ(Hero(), (GridPoint{1, 1}));
        EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], 1);
        Explore(2, 1);
        play->Do("key F5\nwait 70");
        Fight(3, 1);
        play->Frames(300);
        if (InPlay.hero.health <= 0) {
            Tap(*play, "EndLastSaveButton", 90);
            EXPECT_EQ(Hero(), (GridPoint{2, 1}));
            Fight(3, 1);
            play->Frames(300);
        }
        Tap(*play, "EndEditorButton", 60);
        EXPECT_EQ(CurrentScene(), "BoardEditor");
    }
}

TEST_F(WholeBoard, ADefeatOnABoardUnderTestLeadsBackToTheSave) {
    StartProgram();
    ToOpen.origin = PlayModes::Editor;
    OpenDrawnLevel({"@.B"}, {{'B', "blob 18"}});
    play->Open("PuzzleBoard");
    play->Frames(65);
    Explore(2, 1);
    play->Do("key F5\nwait 70");
    Fight(3, 1);
    play->Frames(300);
    Tap(*play, "EndLastSaveButton", 90);
    EXPECT_EQ(Hero(), (GridPoint{2, 1}));
}

TEST_F(WholeBoard, ARestartKeepsTheBoard) {
    for (int hero : {0, 1, 4}) {
        SCOPED_TRACE(hero);
        StartProgram();
        KeptGames::UpdateFiles(GameEvent::Ends, {Modes::Puzzle}); // deletes the board of the hero before
        Progress.heroesUnlocked[hero] = true;
        play->Open("MainMenu");
        Tap(*play, "Hero" + ToText(hero));
        OpenBoard({"@bhekKdcspf..", "~...m.*##.To", "............B"}, {{'b', "skill"},
                                                                       {'h', "heal-potion"},
                                                                       {'e', "energy-potion"},
                                                                       {'k', "key-1"},
                                                                       {'K', "key-1"},
                                                                       {'d', "door-1"},
                                                                       {'c', "curse-trap"},
                                                                       {'s', "spike-trap"},
                                                                       {'p', "poison-trap"},
                                                                       {'f', "defence-bonus"},
                                                                       {'m', "blob 1"},
                                                                       {'T', "skill-shop"},
                                                                       {'o', "offer-stand"},
                                                                       {'B', "blob 9"}});
        ToOpen.recordName = "level-1";
        InPlay.hero.healthMax = InPlay.hero.ownHealth = InPlay.hero.health = 300; // enough for the whole test
        InPlay.hero.coins = 400;
        InPlay.hero.skillPoints = 200;
        Explore(5, 3);
        Fight(5, 2);
        Explore(12, 3);
        Go(12, 2);
        for (const char* button : {"UpgradeButton1", "UpgradeButton3", "OfferHealItem", "OfferHealPotion"}) {
            Tap(*play, button);
            Go(12, 3);
            Go(12, 2);
        }
        Tap(*play, "PanelCloseButton");
        Go(11, 2);
        for (const char* button : {"SkillTreeAButton", "SkillButton1"}) Tap(*play, button);
        Go(10, 2);
        Go(9, 2); // breaks a wall on the way
        play->Do("key 1\nwait 5");
        EXPECT_TRUE(InPlay.hero.breakArmed);
        Go(9, 3);
        play->Frames(200); // until nothing moves any more
        const std::set<std::string> before = All();

        Tap(*play, "OptionsButton");
        Tap(*play, "SaveAndLeaveButton", 60);
        ASSERT_EQ(CurrentScene(), "MainMenu");
        StartProgram();
        Tap(*play, "PuzzleButton");
        Tap(*play, "ResumeButton");
        ASSERT_EQ(CurrentScene(), "PuzzleBoard");
        play->Frames(200);
        EXPECT_EQ(Difference(before, All()), "");
        Go(10, 3);
        EXPECT_EQ(Hero(), (GridPoint{10, 3}));
    }
}

} // namespace
