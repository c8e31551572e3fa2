// A board is made, saved, opened, tested and won.
#include "board/board.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "editor_play.h"

namespace {

class OwnBoard : public EditorPlay {
protected:
    void PressOnBoard(int column, int row) { Do("tap " + CellPlace(column, row) + "\nwait 5"); }
};

TEST_F(OwnBoard, ABoardMadeByTapsCanBeWon) {
    Tap("ModeIndicator");
    Tap("Entry2"); // the rules of puzzles
    Tap("BrushButton4");
    Tap(6, 6);
    Tap("MonstersTool");
    Tap(3, 2);
    Tap("ItemsTool");
    Tap("ItemSlotAfter");
    Tap(2, 3);
    const std::string board = BoardText();
    Tap("MenuButton");
    Tap("FileSaveButton");
    Do("type Slime hall\nwait 1\ntap 635 526\nwait 5");
    EXPECT_EQ(InPlay.level.title, "Slime hall");

    Begin();
    Tap("MenuButton");
    Tap("FileOpenButton");
    Do("tap 400 196\nwait 2\ntap 635 526\nwait 5");
    EXPECT_EQ(InPlay.level.title, "Slime hall");
    const std::string opened = BoardText();
    EXPECT_EQ(opened.substr(opened.find("False")), board.substr(board.find("False")));

    const std::string waits = play->DataFolder() + "/puzzle.board"; // the waiting board of the course
    Files::Replace(waits, "kept");
    Tap("TestButton");
    play->Frames(90);
    ASSERT_EQ(CurrentScene(), "PuzzleBoard");
    Tap("HelpClose"); // help opens at the first visit
    for (int blow = 0; blow < 20 && !Board::Instance->IsWon(); ++blow) PressOnBoard(3, 2);
    EXPECT_TRUE(Board::Instance->IsWon());
    play->Frames(300);
    Tap("EndEditorButton");
    play->Frames(5);
    ASSERT_EQ(CurrentScene(), "BoardEditor");
    EXPECT_EQ(BoardText(), opened);
    EXPECT_EQ(Files::Read(waits), "kept");
    Tap(10, 8); // drawing still works
    EXPECT_TRUE(InPlay.cells.solid[10][8]);
}

} // namespace
