// The log viewer: a hundred thousand lines must scroll as smoothly as a few.
#include "bench_table.h"
#include "game.h"

#include "engine/base/log.h"
#include "engine/input/input_events.h"
#include "scene/log/log_viewer_overlay.h"

namespace {

void MeasureLog(BenchTable& table) {
    Log::SetQuiet(true);
    StartGame();
    OpenScene("LogDemo");
    const Ref<LogViewerOverlay> viewer = FindComponent<LogViewerOverlay>();
    while (viewer->book.RowCount() < 100'000) Log::Information("One of very many lines");
    viewer->Show();
    App::AddScript("press 480 200\nmove 480 260\nmove 480 320", "measures");
    while (!App::IsScriptDone()) App::RunFrame();

    float way = 260;
    table.Limit("a frame of 100,000 lines that are dragged, without drawing", 1, [&] {
        way = way == 260 ? 320 : 260;
        InputEvents::PointerMoved({480, way});
        App::RunFrame();
    });
    App::Stop();
    Log::SetQuiet(false);
}

const bool added = BenchTable::Add(MeasureLog);

} // namespace
