// Taps and types at random in the board editor. The board must always be one that can be saved and opened.
#include "data/levels/level_text.h"
#include "data/state/board_to_open.h"
#include "data/state/editor_state.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "editor_play.h"
#include "engine/base/clock.h"
#include "engine/base/random.h"
#include "engine/controls/gui.h"
#include "engine/input/input.h"
#include "engine/objects/world.h"
#include "ui/panels.h"

namespace {

// Act() does one random thing and CheckBoard() examines the result. Both work on the global state
// of the editor, and all choices come from one random source, so an extra call to it changes
// everything that follows.
class RandomBuilder : public EditorPlay {
protected:
    std::string AnyPlace() { return ToText(random.Below(960)) + " " + ToText(random.Below(640)); }
    // Keeps to x 0 to 663 and y 80 to 577, while AnyPlace() covers the whole 960 x 640 screen and
    // so reaches the buttons around the board too.
    std::string BoardPlace() { return ToText(random.Below(664)) + " " + ToText(80 + random.Below(498)); }

    void Act() {
        // The number of entries must match the 25 in random.Below() further down, and likewise the
        // 8 for the texts. The keys 1, 3 and 4 stand here twice and so come twice as often.
        static constexpr const char* keys[] = {
            "1",    "2", "3", "4", "5", "6",  "1",  "3",  "4",      "Left", "Right",     "Up",    "Down",
            "Home", "W", "A", "S", "D", "F1", "F5", "F3", "Return", "Tab",  "Backspace", "Delete"};
        static constexpr const char* texts[] = {"a", "|~^`", "{}\\", "../", "12", " ", "ß€", "player_0"};
        // Of 100 actions about 40 are taps on the board, 10 are drags, 22 are taps anywhere, 20
        // are keys, 4 are texts and 4 turn the wheel.
        const int what = random.Below(100);
        if (what < 40)
            Do("tap " + BoardPlace());
        else if (what < 50)
            Do("press " + BoardPlace() + "\nmove " + BoardPlace() + "\nmove " + BoardPlace() + "\nrelease");
        else if (what < 72)
            Do("tap " + AnyPlace());
        else if (what < 92)
            Do(std::string("key ") + keys[random.Below(25)]);
        else if (what < 96)
            Do(std::string("type ") + texts[random.Below(8)]);
        else
            Do(random.Below(2) ? "wheel 1" : "wheel -1");
        // May be 0 frames, so that several actions can arrive before the editor has had a frame to
        // react.
        play->Frames(random.Below(6));
        // Some dialogs would keep a random player too long.
        if (random.Below(20) == 0 && Panels::AnyOpen() && CurrentScene() == "BoardEditor") Panels::Close();
    }

    void CheckBoard() {
        Editor().tools.PutBack();
        const std::string board = BoardText();
        const LevelTextRecord level = ReadLevelText(board); // throws if the text is invalid
        EXPECT_EQ(level.columns, InPlay.level.width);
        int starts = 0;
        for (const LevelTextRecord::Cell& cell : level.cells) {
            const Piece& piece = cell.piece;
            starts += piece.IsHero();
            const bool stands = !piece.IsFree() && !piece.IsTerrain();
            ASSERT_FALSE(stands && (cell.terrain == 1 || cell.terrain == 2)) << TextOf(piece);
            // A WallFace monster is the one piece that may stand in a solid cell. On the terrains
            // 1 and 2 no exception is made for it.
            const bool hides = piece.IsMonster() && piece.kind == MonsterKinds::WallFace;
            ASSERT_FALSE(stands && cell.solid && !hides) << TextOf(piece);
        }
        ASSERT_EQ(starts, 1);

        // The editor's count of pieces must match the board.
        PieceStock counted;
        counted.CountBoard();
        for (int each = 1; each <= counted.Levels(); ++each) {
            ASSERT_EQ(Editor().stock.MonstersLeft(each), counted.MonstersLeft(each)) << each;
        }
        for (int each = 0; each < counted.Items(); ++each) {
            ASSERT_EQ(Editor().stock.ItemsLeft(each), counted.ItemsLeft(each)) << each;
        }

        ASSERT_TRUE(ProgressStore::SaveBoardFile("random"));
        // The saved board is opened again by setting the same globals that name a picked file. The
        // two frames give the editor time to load it, and the text must then be equal to the one
        // from before saving.
        ToOpen.recordName = "random";
        Editing.listTab = InPlay.mode == Modes::Puzzle ? 1 : 2;
        Editing.fileWasPicked = true;
        play->Frames(2);
        ASSERT_EQ(BoardText(), board);
    }

    RandomSource random{29};
};

TEST_F(RandomBuilder, AlwaysHasABoardThatCanBeSaved) {
    const int frames = Amount(10'000, 100'000);
    int boards = 0;
    // Counts frames, not actions, as an action may take none. A failed ASSERT in CheckBoard()
    // leaves only that method, so the loop has to ask HasFailure() itself.
    for (const int start = Time::FrameNumber(); Time::FrameNumber() < start + frames && !HasFailure();) {
        Act();
        while (IsSceneLoading()) play->Frames(1);
        // Random taps can lead out of the editor. It is opened again then, and no board is checked
        // in that round.
        if (CurrentScene() != "BoardEditor") {
            play->Open("BoardEditor");
            play->Frames(2);
        } else if (random.Below(60) == 0) {
            CheckBoard();
            ++boards;
        }
    }
    // Guards against a run that hardly checks anything: 10,000 frames must bring more than 10
    // checked boards.
    EXPECT_GT(boards, frames / 1000);
}

} // namespace
