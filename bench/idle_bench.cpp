// How much processor time the game uses without a graphics device while nobody plays, in a window of 1440 x
// 960.
#include "bench_table.h"

#include "engine/drawing/drawing.h"
#include "engine/objects/scene.h"
#include "engine/program/app.h"

#include <SDL.h>

#include <ctime>
#include <filesystem>

namespace {

constexpr int largest = 30;

void MeasureScene(BenchTable& table, const std::string& scene, double coresAllowed, int level = 3) {
    const auto data = std::filesystem::temp_directory_path() / "coverfell-idle";
    AppOptions options;
    options.scene = scene;
    options.data = data.string();
    options.game["level"] = std::to_string(level);
    if (!App::Start(options)) return;
    SDL_SetWindowSize(Drawing::Window(), 1440, 960);
    const auto pass = [](int frames) {
        while (frames-- > 0) App::RunFrame();
    };
    while (CurrentScene() != scene || IsSceneLoading()) pass(1);
    if (scene == "PuzzleBoard")
        App::AddScript("uncover\nwait 70\nkey Escape\nwait 20", "idle");   // closes the help
    if (level == largest) App::AddScript("key -\nwait 20\nkey -", "idle"); // zooms out
    constexpr int Quiet = 300, Measured = 240;
    pass(Quiet);
    const std::clock_t start = std::clock(); // of all threads
    pass(Measured);
    const double spent = 1000.0 * static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC;
    table.Print(scene + (level == largest ? ", the largest," : "") + " lies idle: all cores, a frame",
                spent / Measured, "at most", coresAllowed * 1000 / 60);
    App::Stop();
    std::filesystem::remove_all(data);
}

void MeasureIdle(BenchTable& table) {
    SDL_setenv("SDL_VIDEODRIVER", "dummy", 1); // an invisible window
    MeasureScene(table, "MainMenu", 0.25);
    MeasureScene(table, "PuzzleBoard", 0.5);
    MeasureScene(table, "PuzzleBoard", 0.5, largest);
    SDL_setenv("SDL_VIDEODRIVER", "", 1);
}

bool added = BenchTable::Add(MeasureIdle, 2);

} // namespace
