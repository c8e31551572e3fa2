// The largest board in the editor: every stroke has to fit into a frame.
#include "bench_table.h"
#include "started_game.h"

#include "editor/board_editor_scene.h"
#include "engine/drawing.h"

namespace {

void MeasureEditor(BenchTable& table) {
    StartedGame game;
    StartedGame::Open("BoardEditor");
    App::RunFrame();
    BoardEditorScene& editor = *BoardEditorScene::Instance;
    GameState.BoardSizeCode = 3;
    editor.BeginBoard();
    editor.PlaceRandomly();
    Drawing::Snapshot();

    // To and fro over half the board, with the wide brush and the wide eraser in turn.
    bool erases = false;
    table.Limit("a quick stroke of the wide brush", 8, [&] {
        editor.TakeTool(erases ? 6 : 5);
        erases = !erases;
        App::AddScript("press 100 300\nmove 560 320\nrelease", "stroke");
        for (int frame = 0; frame < 3; ++frame) App::RunFrame();
    });
    table.Limit("a frame of the editor without drawing", 0.5, [] { App::RunFrame(); });
    table.Limit("the editor's largest board built anew", 100, [&] { editor.ShowBoard(); });
}

bool added = BenchTable::Add(MeasureEditor);

} // namespace
