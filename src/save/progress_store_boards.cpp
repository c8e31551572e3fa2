#include "data/state/game_state.h"
#include "data/state/level_data.h"
#include "save/file_names.h"
#include "save/game_data.h"
#include "save/guarded_files.h"
#include "save/kept_level.h"
#include "save/kit/save_kit.h"
#include "save/progress_store.h"
#include "save/saved_tables.h"

namespace {

// Each kind of board has files of its own. Guests use the plain names, everybody else has his name in front.
// Boards under test and those of other players leave that of the course alone.
std::string FileOf(int kind, BoardStart state) {
    constexpr const char* kinds[] = {BoardKinds::Puzzle, BoardKinds::Journey, BoardKinds::Quest,
                                     BoardKinds::Campaign};
    const bool isGuest = GameState.PlayerName == DefaultFileText;
    std::string name = (isGuest ? "" : FileNameOf(GameState.PlayerName) + ".") + kinds[kind - 1];
    if (GameState.PlayModeText != PlayModes::Course) name += "-visit";
    if (state == BoardStart::LastSave) name += "-saved";
    if (state == BoardStart::LevelStart) name += "-start";
    return name + ".board";
}

// Reads everything before anything is taken over.
void ReadBoard(const SaveKitEntries& entries, int kind) {
    List<std::function<void()>> takeOver;
    for (const BoardField& row : BoardFields()) {
        const InBoardFile use = row.In(kind);
        if (use == InBoardFile::No) continue;
        const SaveKitEntry* entry = entries.Find(row.field.tag);
        if (use == InBoardFile::Yes && !entry)
            throw SaveKitNotFoundException("the file lacks " + row.field.tag);
        if (use == InBoardFile::Yes)
            takeOver.Add(row.field.Read(*entry));
        else if (entry)
            takeOver.Add(GuardedFiles::ReadOrKeep(row.field, *entry));
    }
    SetMenuChoiceAside();
    // Also sets values that the file holds as well: those follow, and hold.
    LevelData.OpenFromText(ReadEntry<SavedValue<std::string>>(*entries.Find("LevelText")));
    for (const auto& take : takeOver) take();
}

} // namespace

std::optional<KeptLevel> LevelOfKeptBoard(int kind) {
    std::optional<KeptLevel> kept;
    GuardedFiles::Try("the saved board cannot be looked at", [&] {
        const BoardStart newest =
            SaveKitApi::Exists(FileOf(kind, BoardStart::AsLeft)) ? BoardStart::AsLeft : BoardStart::LastSave;
        const std::unique_ptr<SaveKitEntries> entries =
            GuardedFiles::Read(SaveKitSettings(FileOf(kind, newest)));
        if (!entries) return;
        const SaveKitEntry* level = entries->Find("CourseLevel");
        const SaveKitEntry* hard = entries->Find("HardModeOn");
        if (!level) return;
        kept = {ReadEntry<SavedValue<int>>(*level), hard && ReadEntry<SavedValue<bool>>(*hard)};
    });
    return kept;
}

namespace ProgressStore {

bool SaveBoardState(int kind, BoardStart state) {
    GameData::BuildLevelText();
    return GuardedFiles::Save(GuardedFiles::Kept::Board, [&] {
        GuardedFiles::Change(SaveKitSettings(FileOf(kind, state)), [&](SaveKitEntries& entries) {
            for (const BoardField& row : BoardFields()) {
                if (row.In(kind) != InBoardFile::No) entries.Put(row.field.Entry());
            }
        });
    });
}

bool LoadBoardState(int kind, BoardStart state) {
    bool loaded = false;
    GuardedFiles::Try("the saved board cannot be used", [&] {
        const std::unique_ptr<SaveKitEntries> entries =
            GuardedFiles::Read(SaveKitSettings(FileOf(kind, state)));
        if (!entries) return;
        ReadBoard(*entries, kind);
        loaded = true;
    });
    return loaded;
}

bool HasBoardState(int kind, BoardStart state) {
    return SaveKitApi::Exists(FileOf(kind, state));
}

void ForgetBoardState(int kind, BoardStart state) {
    GuardedFiles::Try("an old board was not deleted", [&] {
        if (HasBoardState(kind, state)) SaveKitApi::Delete(FileOf(kind, state));
    });
}

void ForgetBoard(int kind) {
    if (GameState.PlayModeText == PlayModes::Course) GameState.Boards[kind].SaveExists = false;
    if (!SaveProgress()) return;
    for (const BoardStart state : {BoardStart::AsLeft, BoardStart::LastSave, BoardStart::LevelStart})
        ForgetBoardState(kind, state);
}

} // namespace ProgressStore
