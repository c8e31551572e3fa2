// The largest board in the editor. Each stroke has to fit into a frame.
#include "bench_table.h"
#include "game.h"

#include "data/state/in_play.h"
#include "editor/board_editor_scene.h"
#include "engine/drawing/drawing.h"
#include "engine/program/app.h"
#include "ui/panels.h"

namespace {

void MeasureEditor(BenchTable& table) {
    StartGame();
    OpenScene("BoardEditor");
    BoardEditorScene& editor = *BoardEditorScene::Instance;
    Panels::Close(); // closes the help of the first visit
    InPlay.level.sizeCode = 3;
    editor.BeginBoard();
    editor.PlaceRandomly();
    for (int frame = 0; frame < 20; ++frame) App::RunFrame(); // until the view has stopped
    Drawing::Snapshot();

    const auto draw = [](const char* script) {
        App::AddScript(script, "stroke");
        do App::RunFrame();
        while (!App::IsScriptDone());
    };
    // In turn: the eraser, which also removes random pieces, and the brush.
    bool erases = true;
    const auto drawCell = [&] {
        editor.TakeTool(erases ? 2 : 1);
        draw("press 331 329\nrelease");
        const GridPoint cell = editor.tools.PointedCell();
        if (InPlay.cells.solid[cell] == erases) std::abort();
        erases = !erases;
    };
    table.Compare("one cell drawn on 36 × 32", drawCell, "the whole board", [&] {
        editor.ShowBoard();
        App::RunFrame(); // the old board is deleted at the end of the frame
    });
    // Back and forth over half the board.
    table.Limit("a quick stroke of the wide brush", 8, [&] {
        editor.TakeTool(erases ? 6 : 5);
        erases = !erases;
        draw("press 100 300\nmove 560 320\nrelease");
    });
    table.Limit("a frame of the editor without drawing", 0.5, [] { App::RunFrame(); });
    App::Stop();
}

bool added = BenchTable::Add(MeasureEditor);

} // namespace
