#include "board/board.h"
#include "data/state/board_view_state.h"
#include "data/state/cell_place.h"
#include "data/state/editor_state.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/state/player_progress.h"
#include "data/state/player_settings.h"
#include "editor/rewards.h"
#include "editor_play.h"
#include "engine/input/input_events.h"
#include "hud/panel/status_panel.h"
#include "save/save_folder.h"
#include "save/saved_texts.h"
#include "ui/panels.h"

#include <functional>
#include <map>

namespace {

// ---- drawing ----

TEST_F(EditorPlay, AFastStrokeDrawsWithoutGaps) {
    Do("press " + CellPlace(3, 5) + "\nmove " + CellPlace(9, 5) + "\nmove " + CellPlace(9, 8) + "\nrelease");
    for (int column = 3; column <= 9; ++column) EXPECT_TRUE(InPlay.cells.solid[column][5]) << column;
    for (int row = 5; row <= 8; ++row) EXPECT_TRUE(InPlay.cells.solid[9][row]) << row;
    EXPECT_FALSE(InPlay.cells.solid[4][6]);

    // Nothing is drawn by a press that began on a panel, or by one outside the board.
    Do("press 800 500\nmove " + CellPlace(5, 8) + "\nrelease\ntap 300 620");
    EXPECT_FALSE(InPlay.cells.solid[5][8]);
}

TEST_F(EditorPlay, AFastStrokeAroundACornerDrawsNoDiagonal) {
    const auto place = [](GridPoint cell) { return PlaceOf(PlaceOfCell(cell, 0), 0); };
    Do("wait 30"); // until the view has stopped
    // All events come within one frame, first by finger, then by mouse.
    InputEvents::FingerMoved(1, place({2, 3}), TouchPhase::Began);
    for (GridPoint cell : {GridPoint{6, 3}, GridPoint{6, 6}})
        InputEvents::FingerMoved(1, place(cell), TouchPhase::Moved);
    InputEvents::FingerMoved(1, place({6, 6}), TouchPhase::Ended);
    Do("wait 20\npress " + CellPlace(2, 7));
    for (GridPoint cell : {GridPoint{6, 7}, GridPoint{6, 9}}) InputEvents::PointerMoved(place(cell));
    Do("release\nwait 2");

    const auto row = [](int y) {
        std::string walls;
        for (int x = 1; x <= 7; ++x) walls += InPlay.cells.solid[x][y] ? '#' : '.';
        return walls;
    };
    for (int y : {3, 7}) EXPECT_EQ(row(y), ".#####.") << y;
    for (int y : {4, 5, 6, 8, 9}) EXPECT_EQ(row(y), ".....#.") << y;
}

TEST_F(EditorPlay, DrawingRebuildsOnlyTheTilesAroundTheCell) {
    for (int size : {1, 3}) {
        InPlay.level.sizeCode = size;
        Editor().BeginBoard();
        play->Frames(10);
        const std::uint64_t before = CreateObject("before")->Age();
        Do("tap " + CellPlace(InPlay.level.width / 2, InPlay.level.height / 2));
        EXPECT_LE(CreateObject("after")->Age() - before, 6u); // the four new tiles, and these two objects
    }
}

TEST_F(EditorPlay, TheEraserTakesOneLayerAtATimeAndNeverTheStart) {
    InPlay.cells.terrain[2][2] = InPlay.cells.terrain[5][5] = Terrains::Water;
    InPlay.Put({5, 5}, Piece::OfMonster(MonsterKinds::Blob, 1));
    InPlay.cells.solid[6][6] = true;
    InPlay.Put({6, 6}, Piece::OfMonster(MonsterKinds::WallFace, 1));
    Editor().ShowBoard();
    const int left = Editor().stock.MonstersLeft(1);
    Do("key 2");
    Do("press " + CellPlace(5, 5));
    EXPECT_EQ(CellText(5, 5), TextOf(Piece()));
    Do("wait 5\nrelease");
    EXPECT_EQ(InPlay.cells.terrain[5][5], 3) << "one press removes only one layer";
    Tap(5, 5);
    EXPECT_EQ(InPlay.cells.terrain[5][5], 0);
    Tap(6, 6);
    EXPECT_FALSE(InPlay.cells.solid[6][6]);
    EXPECT_EQ(CellText(6, 6), TextOf(Piece()));
    EXPECT_EQ(Editor().stock.MonstersLeft(1), left + 2);
    Tap(2, 2);
    Tap(2, 2);
    EXPECT_EQ(InPlay.cells.terrain[2][2], 0);
    EXPECT_EQ(CellText(2, 2), TextOf(Piece::OfHero()));
}

TEST_F(EditorPlay, WideToolsWorkOnFourCellsButNotOnTheRing) {
    Do("key 5");
    Tap(4, 4);
    for (auto [column, row] : {std::pair{4, 4}, {5, 4}, {4, 5}, {5, 5}})
        EXPECT_TRUE(InPlay.cells.solid[column][row]);
    EXPECT_FALSE(InPlay.cells.solid[6][4]);
    Do("wheel -1\nwait 10"); // to see the corner
    Tap(14, 10);
    EXPECT_TRUE(InPlay.cells.solid[14][10]);
    EXPECT_FALSE(InPlay.cells.solid[15][10] || InPlay.cells.solid[14][11]);
    Do("key 6");
    Tap(4, 4);
    EXPECT_FALSE(InPlay.cells.solid[5][5]);
}

// ---- pieces ----

TEST_F(EditorPlay, APieceIsCarriedAndSetDownOrPutBack) {
    Do("key 3");
    Tap(5, 5);
    Tap(7, 5);
    const std::string monster = CellText(5, 5);
    EXPECT_EQ(PieceAt({5, 5}).what, Piece::Monster);
    const int left = Editor().stock.MonstersLeft(1);

    Tap(5, 5);
    EXPECT_TRUE(Editing.pieceCarried);
    Tap(7, 5); // occupied by another monster
    EXPECT_TRUE(Editing.pieceCarried);
    Tap(8, 8);
    EXPECT_FALSE(Editing.pieceCarried);
    EXPECT_EQ(CellText(8, 8), monster);
    EXPECT_EQ(CellText(5, 5), TextOf(Piece()));

    // After each of these the carried piece must be back in its place, and only once.
    for (const char* next : {"key 2", "key 1", "key F5\nwait 5\nkey Escape", "key F1\nwait 5\nkey Escape"}) {
        Do("key 3");
        Tap(8, 8);
        EXPECT_TRUE(Editing.pieceCarried);
        Do(std::string(next) + "\nwait 3");
        EXPECT_FALSE(Editing.pieceCarried) << next;
        EXPECT_EQ(CellText(8, 8), monster) << next;
        EXPECT_EQ(Editor().stock.MonstersLeft(1), left) << next;
        EXPECT_EQ(Editor().pieces.At({8, 8})->transform.Position().x, 512) << next;
    }

    Do("key 3");
    Tap(8, 8);
    Tap("DeleteButton");
    EXPECT_EQ(CellText(8, 8), TextOf(Piece()));
    EXPECT_EQ(Editor().stock.MonstersLeft(1), left + 1);

    Tap(2, 2); // the hero's start
    Tap(4, 4);
    EXPECT_EQ(CellText(4, 4), TextOf(Piece::OfHero()));
    EXPECT_EQ(InPlay.hero.cell.x, 4);

    // Setting a piece down and dragging on must not draw.
    Do("key 1");
    Tap(4, 4);
    Do("press " + CellPlace(6, 6) + "\nwait 3\nmove " + CellPlace(7, 6) + "\nwait 3\nrelease\nwait 2");
    EXPECT_EQ(CellText(6, 6), TextOf(Piece::OfHero()));
    EXPECT_FALSE(InPlay.cells.solid[7][6]);
}

TEST_F(EditorPlay, ThePaletteGoesOnToTheNextLevelWhenOneIsUsedUp) {
    Do("key 3");
    for (int column = 4; column < 8; ++column) Tap(column, 5);
    EXPECT_EQ(PieceAt({6, 5}).level, 1);
    EXPECT_EQ(PieceAt({7, 5}).level, 2); // there were three of the first level
    Tap("MonsterLimitSwitch");
    Do("key Down"); // without a limit the first level can be chosen again
    Tap(8, 5);
    EXPECT_EQ(PieceAt({8, 5}).level, 1);
}

TEST_F(EditorPlay, FillingAtRandomKeepsWallsAndReplacesPieces) {
    Tap(5, 5);
    ChooseItem(ItemKinds::Trader);
    Tap(7, 7);
    Do("wait 3\nkey Escape\nwait 3");
    EXPECT_TRUE(InPlay.level.traders[0]);
    Do("key 2\nwait 2\nkey 2\nwait 2"); // a second press on the eraser clears the board
    Tap("ConfirmNoButton");
    EXPECT_TRUE(InPlay.level.traders[0]);
    Tap("RandomButton");
    Tap("ConfirmYesButton");
    std::map<Piece::What, int> pieces;
    for (int column = 1; column < 15; ++column) {
        for (int row = 1; row < 11; ++row) ++pieces[PieceAt({column, row}).what];
    }
    EXPECT_EQ(pieces[Piece::Monster], 13);
    EXPECT_EQ(pieces[Piece::Item], 9);
    EXPECT_EQ(pieces[Piece::Hero], 1);
    EXPECT_TRUE(InPlay.cells.solid[5][5]);
    EXPECT_FALSE(InPlay.level.traders[0]);
    const auto before = InPlay.Pieces();
    Tap("RandomButton"); // without a question: only random pieces are replaced
    EXPECT_FALSE(Panels::AnyOpen());
    EXPECT_FALSE(InPlay.Pieces() == before);
}

TEST_F(EditorPlay, OnlyBossesWearCrownsAndTheGreatBossBringsHisTiles) {
    const auto isCrowned = [this](int column, int row) {
        return Editor().pieces.At({column, row})->transform.FindChild("Crown") != nullptr;
    };
    Do("key 3");
    Tap(4, 4);
    EXPECT_TRUE(isCrowned(4, 4));
    Do("key Left\nwait 2"); // from the first kind to the last one
    EXPECT_EQ(Editor().monsters.Chosen().kind, MonsterKinds::Shadow);
    Do("key Up\nwait 2"); // to the second level
    Editor().ToggleLimits();
    Tap(6, 6);
    EXPECT_FALSE(Editor().stock.limited) << "the boss's tiles don't change the limits";
    EXPECT_TRUE(isCrowned(6, 6));
    EXPECT_FALSE(isCrowned(4, 4));
    EXPECT_EQ(InPlay.level.style, 2);
    for (const int kinds : {9, 8}) {
        Tap("ExtraSetAButton");
        Do("wait 10"); // a button ignores a second press right after the first
        EXPECT_EQ(Editor().monsters.kinds, kinds);
        EXPECT_EQ(InPlay.level.style, 2) << "the look stays that of the boss";
    }
    Editor().files.Keep();
    ASSERT_TRUE(Editor().files.OpenKept());
    Do("key 2");
    Tap(6, 6);
    EXPECT_TRUE(isCrowned(4, 4));
    EXPECT_EQ(InPlay.level.style, 0) << "the boss's tiles are removed with him";

    Do("key 3");
    for (const auto& [button, kinds] :
         {std::pair{"ExtraSetAButton", 9}, {"ExtraSetAButton", 8}, {"ExtraSetBButton", 10}}) {
        Tap(button);
        Do("wait 10");
        EXPECT_EQ(Editor().monsters.kinds, kinds);
    }
    Tap(8, 8);
    Editor().files.Keep();
    ASSERT_TRUE(Editor().files.OpenKept());
    Do("key 2");
    Tap(8, 8);
    EXPECT_EQ(InPlay.level.style, 2) << "tiles that the player has chosen stay";
}

// ---- options ----

TEST_F(EditorPlay, ChangingTheSizeAsksFirst) {
    const auto choose = [this](int place) {
        Tap("SizeIndicator");
        Tap("Entry" + ToText(place));
    };
    choose(3);
    EXPECT_EQ(InPlay.level.width, 36); // an empty board needs no question
    Tap(18, 16);
    choose(2);
    Tap("ConfirmNoButton");
    EXPECT_EQ(InPlay.level.width, 36);
    EXPECT_TRUE(InPlay.cells.solid[18][16]);
    InPlay.level.title = "Castle";
    ASSERT_TRUE(ProgressStore::SaveBoardFile(InPlay.level.title));
    choose(1); // the same size means a new board
    Tap("ConfirmNoButton");
    EXPECT_TRUE(InPlay.cells.solid[18][16]) << "the question also comes for a saved board";
    choose(1);
    Tap("ConfirmYesButton");
    EXPECT_EQ(InPlay.level.title, DefaultTitleText)
        << "with the old title the new board would replace the old file";
    EXPECT_EQ(InPlay.level.width, 36);
    EXPECT_FALSE(InPlay.cells.solid[18][16]);
    Tap(18, 16);
    choose(2);
    Tap("ConfirmYesButton");
    EXPECT_EQ(InPlay.level.width, 26);
    EXPECT_FALSE(InPlay.cells.solid[18][16]);
    EXPECT_FALSE(Panels::AnyOpen());
}

TEST_F(EditorPlay, ABoardIsTestedWithTheRulesThatWereChosen) {
    for (const char* scene : {"JourneyBoard", "PuzzleBoard"}) {
        SCOPED_TRACE(scene);
        const bool newPiecesMove = std::exchange(Editor().newPiecesMove, !Editor().newPiecesMove);
        Editor().ToggleLimits();
        Tap("TestButton");
        play->Frames(90);
        EXPECT_EQ(CurrentScene(), scene);
        Board::Instance->exit.Leave();
        play->Frames(30);
        ASSERT_EQ(CurrentScene(), "BoardEditor");
        EXPECT_EQ(Editor().newPiecesMove, newPiecesMove);
        EXPECT_TRUE(Editor().stock.limited);
        Tap("ModeIndicator");
        Tap("Entry2"); // the other set of rules
    }
}

// ---- saving and opening ----

TEST_F(EditorPlay, AnyNameAndNoteCanBeSavedAndOpened) {
    const std::string note = "A tale of the sea", longText(200, 'W');
    std::string erase;
    for (char each : note) erase += each ? "key Backspace\n" : "";
    const struct {
        std::string name, typed, note;
    } cases[] = {
        {"Plain", "type !", note + "!"},
        {"../x", "type  \"quoted\" 'twice'", note + " \"quoted\" 'twice'"},
        {"a/b?c=1&d", "type  / // ..", note + " / // .."},
        {"Ünïcödé ñ", "type  äöüß €", note + " äöüß €"},
        {"..", erase, ""},
        {"con.txt", "key Return\ntype 2nd line, and more", note + "\n2nd line, and more"},
        {" spaces  ", "type  _ > ] [ ; : , = # %41 &amp; $1", note + " _ > ] [ ; : , = # %41 &amp; $1"},
        {"100%25 \"fun\"", "type " + longText, (note + longText).substr(0, 99)},
    };
    std::map<std::string, std::string> boards;
    int column = 3;
    for (const auto& each : cases) {
        InPlay.level.note = note;
        Tap(column++, 4);
        Do("key F5\nwait 3\ntype " + each.name + "\nkey Tab\n" + each.typed +
           "\nwait 1\ntap 635 526\nwait 3");
        EXPECT_FALSE(Panels::AnyOpen()) << each.name;
        EXPECT_EQ(InPlay.level.title, each.name);
        EXPECT_EQ(InPlay.level.note, each.note);
        boards[each.name] = BoardText();
    }
    Begin();
    EXPECT_EQ(SavedTexts::Names(SavedFolder::OtherBoards).size(), boards.size());
    for (const auto& each : cases) {
        const int place = SavedTexts::Names(SavedFolder::OtherBoards).IndexOf(each.name);
        ASSERT_GE(place, 0) << each.name;
        Do("key F3\nwait 3");
        for (int i = 0; i <= place; ++i) Do("key Down");
        Do("key Return\nwait 5");
        EXPECT_EQ(InPlay.level.title, each.name);
        EXPECT_EQ(InPlay.level.note, each.note);
        EXPECT_EQ(BoardText(), boards[each.name]);
    }
}

TEST_F(EditorPlay, ANameWithForbiddenLettersIsRefused) {
    for (const char* name : {"a|b", "   ", "{x}"}) {
        Do("key F5\nwait 3\ntype " + std::string(name) + "\nwait 1\nkey Return\nwait 3");
        EXPECT_TRUE(Panels::AnyOpen()) << name;
        EXPECT_TRUE(SavedTexts::Names(SavedFolder::OtherBoards).empty()) << name;
        Do("key Escape\nwait 3");
        EXPECT_EQ(CurrentScene(), "BoardEditor");
        EXPECT_FALSE(Panels::AnyOpen());
    }
}

TEST_F(EditorPlay, ReplacingAnotherBoardNeedsASecondPress) {
    const auto saved = [] { return SavedTexts::Load(SavedFolder::OtherBoards, "Castle"); };
    const std::string saveAsCastle = "key F5\nwait 3\ntype Castle\nwait 1\nkey Return\nwait 5";
    Tap(5, 5);
    Do(saveAsCastle);
    const std::string first = saved();
    Tap(6, 5);
    Do("key F5\nwait 3\nkey Return\nwait 5"); // saving the same board again needs no question
    const std::string castle = saved();
    EXPECT_NE(castle, first);
    Editor().BeginBoard();
    Do(saveAsCastle);
    EXPECT_TRUE(Panels::AnyOpen());
    Do("key Return\nwait 30");
    EXPECT_EQ(saved(), castle) << "a double press only asks";
    Do("key Return\nwait 5");
    EXPECT_FALSE(Panels::AnyOpen());
    EXPECT_NE(saved(), castle);
}

// Other boards can come to have the same name.
TEST_F(EditorPlay, OnlyTheFileOfTheBoardIsReplacedWithoutAQuestion) {
    const auto saved = [] { return SavedTexts::Load(SavedFolder::OtherBoards, "Castle"); };
    const auto asksToSave = [this] {
        Do("key F5\nwait 3\nkey Return\nwait 5");
        const bool asks = Panels::AnyOpen();
        Do("key Escape\nwait 3");
        if (CurrentScene() != "BoardEditor") play->Open("BoardEditor");
        return asks;
    };
    const auto chooseOtherRules = [this] {
        Tap("ModeIndicator");
        Tap("Entry2");
    };
    Tap(5, 5);
    Do("key F5\nwait 3\ntype Castle\nwait 1\nkey Return\nwait 5");
    const std::string file = folder + "/saved/boards/Castle.saved", first = Files::Read(file);
    Begin();
    Tap(6, 5);
    EXPECT_FALSE(asksToSave());
    Files::Replace(file, first);
    Begin();
    EXPECT_TRUE(asksToSave()) << "the player has copied another board there";
    const std::string castle = saved();

    Editor().BeginBoard();
    Tap(7, 7);
    Tap("MenuButton");
    Tap("SlotSaveButton");
    Do("tap 600 164\ntype Castle\nwait 1\nkey Return\nwait 5");
    EXPECT_EQ(InPlay.level.title, "Castle");
    EXPECT_TRUE(asksToSave());

    chooseOtherRules();
    EXPECT_FALSE(asksToSave()) << "there is no puzzle of this name";
    chooseOtherRules();
    EXPECT_TRUE(asksToSave());
    EXPECT_EQ(saved(), castle);
}

TEST_F(EditorPlay, AQuickSlotKeepsABoard) {
    Tap(5, 5);
    const std::string board = BoardText();
    InPlay.level.title = "Cellar";
    Tap("MenuButton");
    Tap("SlotSaveButton");
    Do("tap 675 183\nwait 5"); // the first slot, without a new title
    EXPECT_EQ(Progress.slots[0].title, "Cellar");
    Tap("MenuButton");
    Tap("SlotSaveButton");
    Do("tap 600 248\ntype Cave /Ä\"~\nwait 1\nkey Return\nwait 5"); // the second slot; "~" would end a part
                                                                    // of the level
    EXPECT_EQ(Progress.slots[1].title, "Cave /Ä\"");
    Tap("MenuButton");
    Tap("SlotSaveButton");
    Do("tap 600 248\ntype !\nwait 1\nkey Return\nwait 5"); // the same board with another title: the game asks
    EXPECT_TRUE(Panels::AnyOpen());
    EXPECT_EQ(Progress.slots[1].title, "Cave /Ä\"");
    for (const bool isAsked : {true, false}) {
        Do("tap 675 183\nwait 30"); // the first slot, which was not the last that the board was saved to
        EXPECT_EQ(Panels::AnyOpen(), isAsked);
    }
    EXPECT_EQ(Progress.slots[0].title, "Cave /Ä\"") << "not the slot's old title";
    Begin();
    Editor().BeginBoard();
    EXPECT_NE(BoardText(), board);
    Files::Replace(folder + "/slot-4.level", "damaged");
    Progress.slots = {{{}, {}, {"Elsewhere", "On another machine"}}}; // the slots of another player
    Tap("MenuButton");
    Tap("SlotSaveButton");
    Do("tap 675 435\nwait 5"); // the fourth slot: the game asks, although nobody can read the board
    EXPECT_TRUE(Panels::AnyOpen());
    EXPECT_EQ(Files::Read(folder + "/slot-4.level"), "damaged");
    Do("key Escape\nwait 5");
    Tap("MenuButton");
    Tap("SlotOpenButton");
    Do("tap 675 351\nwait 5"); // the third slot is empty
    EXPECT_TRUE(Panels::AnyOpen());
    Do("tap 675 267\nwait 5");
    EXPECT_FALSE(Panels::AnyOpen());
    EXPECT_EQ(InPlay.level.title, Progress.slots[1].title);
    InPlay.level.title = DefaultTitleText;
    EXPECT_EQ(BoardText(), board);
}

TEST_F(EditorPlay, ReturnSavesUnderTheNameThatWasTypedLast) {
    Tap(5, 5);
    InPlay.level.title = "First";
    ASSERT_TRUE(ProgressStore::SaveBoardFile("First"));
    Do("key F5\nwait 5\ntap 480 150\nwait 5"); // the name in the list
    Do("tap 480 336\nwait 3\nkey End\ntype  and second\nkey Return\nwait 5");
    EXPECT_EQ(InPlay.level.title, "First and second");
    EXPECT_TRUE(SavedTexts::Exists(SavedFolder::OtherBoards, "First and second"));
}

TEST_F(EditorPlay, AFailedSaveDoesNotRenameTheBoard) {
    play->ExpectFailures();
    Tap(5, 5);
    InPlay.level.title = "Cellar";
    InPlay.level.note = "Dark";
    const std::string board = BoardText();
    for (const char* button : {"SlotSaveButton", "FileSaveButton"}) {
        Tap("MenuButton");
        Tap(button);
        Do(std::string(button) == "SlotSaveButton" ? "tap 600 164" : "key Home");
        Do("type Castle\nwait 1");
        {
            const FullDisk disk(100);
            Do("key Return\nwait 5");
        }
        EXPECT_TRUE(Panels::AnyOpen()) << button << ": the form has to keep what was typed";
        Do("key Escape\nwait 12");
        EXPECT_EQ(BoardText(), board) << button;
    }
}

TEST_F(EditorPlay, OpeningAnotherBoardAsksIfThereIsUnsavedWork) {
    Tap(5, 5);
    const std::string board = BoardText();
    Tap("MenuButton");
    Tap("FileOpenButton");
    Tap("ConfirmNoButton");
    EXPECT_FALSE(Panels::AnyOpen());
    EXPECT_EQ(BoardText(), board);
    ASSERT_TRUE(ProgressStore::SaveBoardFile(InPlay.level.title));
    Tap("MenuButton");
    Tap("FileOpenButton");
    EXPECT_FALSE(FindObject("ConfirmNoButton")) << "a saved board needs no question";
}

TEST_F(EditorPlay, TheBoardIsKeptHoweverThePlayerLeaves) {
    int column = 4;
    const auto leaveBy = [&](const std::function<void()>& leave) {
        Tap(column++, 5);
        const std::string board = BoardText();
        leave();
        play->Frames(20);
        if (CurrentScene() == "MainMenu") {
            play->Open("BoardEditor");
            play->Frames(2);
        }
        EXPECT_EQ(BoardText(), board) << column;
    };
    leaveBy([&] { Do("key Escape"); });
    leaveBy([&] {
        for (const char* opens : {"SizeIndicator", "MenuButton"}) {
            Tap(opens);
            Do("key Escape\nwait 20");
            EXPECT_EQ(CurrentScene(), "BoardEditor");
        }
        Do("key Escape");
    });
    leaveBy([&] {
        Tap("MenuButton");
        Tap("LeaveButton");
    });
    leaveBy([&] { Begin(); }); // closes the window
    leaveBy([&] {
        Tap("MenuButton");
        Tap("SettingsButton");
        Settings.tileScheme = 1;
        Begin();
        EXPECT_EQ(Settings.tileScheme, 1);
    });
    leaveBy([&] {
        Tap("MenuButton");
        Begin();
    });
}

TEST_F(EditorPlay, ABoardWithoutAKindOfTilesGetsTheFirstKind) {
    std::string board = BoardText();
    std::size_t end = 0;
    for (int field = 0; field < 10; ++field) end = board.find('|', end) + 1;
    SavedTexts::Save(SavedFolder::OtherBoards, "old", board.substr(0, end - 1));
    InPlay.level.tileVariant = TileVariantB;
    Do("key F3\nwait 3\nkey Down\nkey Return\nwait 5");
    EXPECT_EQ(InPlay.level.tileVariant, TileVariantA);
}

TEST_F(EditorPlay, ADamagedFileLeavesTheBoardAsItIs) {
    Tap(5, 5);
    const std::string board = BoardText();
    const std::string person =
        board.substr(0, board.find("player")) + "person 1 99" + board.substr(board.find("player") + 12);
    for (const std::string& text : {std::string("nonsense"), board.substr(0, board.size() / 2), person}) {
        SavedTexts::Save(SavedFolder::OtherBoards, "broken", text);
        Do("key F3\nwait 3");
        Tap("ConfirmYesButton");
        Do("key Down\nkey Return\nwait 5");
        EXPECT_EQ(BoardText(), board);
        EXPECT_FALSE(Editing.fileWasPicked || Panels::AnyOpen());
    }
}

TEST_F(EditorPlay, ReturnFinishesASign) {
    ChooseItem(ItemKinds::Message);
    Tap(6, 6);
    Do("wait 3\nkey Return\nwait 3"); // an empty sign can't be finished
    EXPECT_TRUE(Panels::AnyOpen());
    Do("type To the castle\nkey Return\nwait 3");
    EXPECT_FALSE(Panels::AnyOpen());
    EXPECT_EQ(InPlay.level.signs[0], "To the castle");
}

TEST_F(EditorPlay, CancellingRemovesASignOnlyIfItIsNew) {
    ChooseItem(ItemKinds::Message);
    const std::string empty = BoardText();
    Tap(6, 6);
    Do("wait 3\nkey Escape\nwait 3");
    EXPECT_EQ(BoardText(), empty);
    EXPECT_EQ(Editor().items.Chosen().kind, ItemKinds::Message) << "although it was the only one";
    Tap(6, 6);
    Do("wait 3\ntype To the castle\nkey Return\nwait 3");
    for (const char* does : {"lifts it", "puts it back, without asking for its text"}) {
        Tap(6, 6);
        EXPECT_FALSE(Panels::AnyOpen()) << does;
    }
    Tap(6, 6); // moves it, and cancels its text
    Tap(7, 6);
    Do("wait 3\nkey Escape\nwait 3");
    EXPECT_TRUE(PieceAt({7, 6}).IsItem());
    EXPECT_EQ(InPlay.level.signs[0], "To the castle");
}

TEST_F(EditorPlay, ClosingTheWindowKeepsTheTextBeingWritten) {
    ChooseItem(ItemKinds::Message);
    Tap(6, 6);
    Do("wait 3\ntype To the castle");
    Begin();
    EXPECT_TRUE(PieceAt({6, 6}).IsItem());
    EXPECT_EQ(InPlay.level.signs[0], "To the castle");
}

TEST_F(EditorPlay, TwoFingersZoomAroundTheirMiddle) {
    Tap("SizeIndicator");
    Tap("Entry3");
    const auto middle = [&] {
        const Vector2 view = {ViewState.viewX, ViewState.viewY};
        return view + Vector2{332, 311} * (1 / Editor().view.camera->Zoom());
    };
    const Vector2 before = middle();
    ASSERT_GT(before.x, 640) << "the view is far from the hero's start";
    Do("finger 1 press 200 300\nfinger 2 press 500 300");
    for (int x = 200; x <= 340; x += 10) Do("finger 1 move " + ToText(x) + " 300");
    Do("finger 1 release\nfinger 2 release\nwait 12");
    EXPECT_EQ(ViewState.zoom, 2);
    EXPECT_LT((middle() - before).Length(), 96);
}

TEST_F(EditorPlay, OneFingerDrawsAndTwoDoNot) {
    Do("wait 30");
    const std::string empty = BoardText();
    Do("finger 1 press " + CellPlace(5, 5) + "\nwait 5\nfinger 2 press 500 300\nwait 5");
    Do("finger 1 release\nfinger 2 release\nwait 20");
    EXPECT_EQ(BoardText(), empty);
    for (const int frames : {3, 30}) {
        const GridPoint cell = {5, 3 + frames % 4};
        Do("finger 1 press " + CellPlace(cell.x, cell.y) + "\nwait " + ToText(frames) +
           "\nfinger 1 release\nwait 5");
        EXPECT_TRUE(InPlay.cells.solid[cell]) << frames;
    }
    Do("finger 1 press " + CellPlace(3, 8) + "\nwait 3\nfinger 1 move " + CellPlace(6, 8) +
       "\nwait 30\nfinger 1 release\nwait 5");
    for (int column = 3; column <= 6; ++column) EXPECT_TRUE(InPlay.cells.solid[column][8]) << column;
}

TEST_F(EditorPlay, WhatAPersonSaysIsSaved) {
    ChooseItem(ItemKinds::Merchant);
    Tap(6, 6);
    Do("wait 3\ntype Hello | {hero}!\nkey Tab\ntype A potion\nkey Tab\ntype x30\nwait 1\nkey Return\nwait 3");
    ASSERT_TRUE(InPlay.level.merchants[0]);
    const std::string record = *InPlay.level.merchants[0];
    EXPECT_EQ(record, "Hello  hero!{A potion{30{none{{0{none{npc3");
    Do("key F5\nwait 3\nkey Return\nwait 3");
    Begin();
    Do("key F3\nwait 3\nkey Down\nkey Return\nwait 5");
    EXPECT_EQ(InPlay.level.merchants[0], record);
    EXPECT_EQ(PieceAt({6, 6}).kind, ItemKinds::Merchant);
}

TEST_F(EditorPlay, ShowsTheSameValuesOfAMonsterAsTheBoard) {
    const auto read = [this](const char* label) {
        return play->Object(label)->GetComponent<KitTextLabel>()->GetText();
    };
    const GridPoint cell = InPlay.hero.cell + GridPoint{1, 1};
    for (const char* scene : {"JourneyBoard", "PuzzleBoard"}) {
        SCOPED_TRACE(scene);
        Editor().stock.limited = false;
        Do("key 3\nkey Right\nkey Right"); // the kind that drinks health
        for (int level = 1; level < 8; ++level) Do("key Up");
        const std::string health = read("MonsterHealthLabel"), attack = read("MonsterAttackLabel"),
                          defence = read("MonsterDefenceLabel"), words = read("Words");
        Editor().newPiecesMove = false;
        Tap(cell.x, cell.y); // in the second round this picks up the monster of the first
        Tap("TestButton");
        play->Frames(90);
        ASSERT_EQ(CurrentScene(), scene);
        Board::Instance->covers.OpenBlock(cell);
        StatusPanel::Instance->inspector.Inspect(cell);
        EXPECT_EQ(read("MonsterHealthLabel"), health + " / " + health);
        EXPECT_EQ(read("MonsterAttackLabel"), attack);
        EXPECT_EQ(read("MonsterDefenceLabel"), defence);
        EXPECT_EQ(read("Special"), words);
        Board::Instance->exit.Leave();
        play->Frames(30);
        Tap("ModeIndicator");
        Tap("Entry2"); // the other set of rules
    }
}

TEST_F(EditorPlay, ABoardNeedsAMonsterOrSomebodyWhoBecomesOne) {
    const auto canBeWon = [] { return CanBeWon(InPlay); };
    EXPECT_FALSE(canBeWon());
    Do("key 3");
    Tap(5, 5);
    EXPECT_TRUE(canBeWon());
    Tap(5, 5);
    Tap("DeleteButton");
    EXPECT_FALSE(canBeWon());
    Piece stranger = Piece::OfItem(ItemKinds::Summoner);
    stranger.number = 1;
    InPlay.Put({6, 6}, stranger);
    InPlay.level.summoners[0] = "Go away!{Never{5{none{{0{none{npc1";
    EXPECT_TRUE(canBeWon());
    InPlay.level.summoners[0] = "Welcome!{Thanks{0{none{{0{none{npc1";
    EXPECT_FALSE(canBeWon());
    stranger.kind = ItemKinds::Giver;
    InPlay.Put({6, 6}, stranger);
    for (const auto& [reward, calls] :
         {std::pair("item_26_21_0", true), {"item_26_12_0", false}, {"event_21", true}}) {
        InPlay.level.givers[0] = std::string("Hello!{Thanks{") + reward + "{{none{npc1";
        EXPECT_EQ(canBeWon(), calls) << reward;
    }
}

TEST_F(EditorPlay, ARewardForTheBagIsAPotionOnPuzzleBoards) {
    for (const char* reward : {"event_21", "item_25_6_0", "item_26_12_0"}) {
        InPlay.mode = Modes::Journey;
        EXPECT_FALSE(WordsAboutReward(reward).starts_with("Health potion")) << reward;
        InPlay.mode = Modes::Puzzle;
        EXPECT_TRUE(WordsAboutReward(reward).starts_with("Health potion")) << reward;
    }
}

TEST_F(EditorPlay, EachRewardIsDescribed) {
    for (const std::string& reward : Rewards()) {
        const std::string words = WordsAboutReward(reward);
        EXPECT_TRUE(words == "Nothing" || words.find(": ") < words.size() - 5) << reward;
        EXPECT_EQ(words.find_first_of("#?"), std::string::npos) << words;
    }
}

} // namespace
