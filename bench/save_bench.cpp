// Saves the progress of a player who has played for long. Compared with writing the same bytes as safely:
// into a new file that is flushed and renamed, and then the folder is flushed.
#include "bench_table.h"

#include "data/levels/level_grids.h"
#include "data/levels/level_text.h"
#include "data/state/game_state.h"
#include "data/tables/new_game.h"
#include "engine/base/files.h"
#include "engine/pictures/pixel_image.h"
#include "save/progress_store.h"

#include <fcntl.h>
#include <unistd.h>

namespace {

void FillProgress() {
    GameState = {};
    BeginNewGame();
    ClearBoard(InPlay);
    std::string level = LevelTextOf(InPlay);
    const SavedLevel saved = {
        .id = "", .title = "a level", .text = level, .preview = PixelImage(64, 64).ToPng()};
    Progress.savedLevels.Fill(List<SavedLevel>(MostSavedLevels, saved));
    Progress.recordsNormal = Progress.recordsHard = List<std::string>(15, std::string(300, '1'));
}

void WritePlainly(const std::string& folder, const std::string& bytes) {
    const std::string path = folder + "/plain", beside = path + ".new";
    int file = open(beside.c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0666);
    bool written =
        write(file, bytes.data(), bytes.size()) == static_cast<ssize_t>(bytes.size()) && fsync(file) == 0;
    close(file);
    if (!written || rename(beside.c_str(), path.c_str()) != 0) throw FileError(path);
    int names = open(folder.c_str(), O_RDONLY | O_DIRECTORY);
    fsync(names);
    close(names);
}

void MeasureSaving(BenchTable& table) {
    std::string oldFolder = Files::DataFolder(), folder = std::string(PROJECT_FOLDER) + "/build/bench/saves";
    Files::SetDataFolder(folder);
    FillProgress();
    ProgressStore::SaveProgress();
    std::string bytes = ProgressStore::AsFile();
    table.Compare(
        "progress saved",
        [] {
            ++Progress.unusedValue;
            ProgressStore::SaveProgress();
        },
        "its bytes written as safely", [&] { WritePlainly(folder, bytes); });
    table.Compare(
        "progress read", [] { ProgressStore::LoadProgress(); }, "its bytes read",
        [&] { bytes = Files::Read(folder + "/plain"); });
    Files::Delete(folder);
    Files::SetDataFolder(oldFolder);
    GameState = {};
}

bool added = BenchTable::Add(MeasureSaving);

} // namespace
