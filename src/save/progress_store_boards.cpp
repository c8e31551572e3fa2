#include "data/levels/level_text.h"
#include "data/state/game_state.h"
#include "data/state/level_data.h"
#include "engine/program/app.h"
#include "save/file_names.h"
#include "save/guarded_files.h"
#include "save/kept_level.h"
#include "save/kit/save_kit.h"
#include "save/progress_store.h"
#include "save/saved_tables.h"

#include <algorithm>
#include <map>
#include <set>
#include <utility>

namespace {

constexpr BoardStart allKept[] = {BoardStart::AsLeft, BoardStart::LastSave, BoardStart::LevelStart};

// Each kind of board has files of its own. Guests use the plain names, everybody else has his name in front.
// Boards under test and those of other players leave that of the course alone.
std::string FileOf(int kind, BoardStart state) {
    constexpr const char* kinds[] = {BoardKinds::Puzzle, BoardKinds::Journey, BoardKinds::Quest,
                                     BoardKinds::Campaign};
    const bool isGuest = Player.name == DefaultFileText;
    std::string name = (isGuest ? "" : FileNameOf(Player.name) + ".") + kinds[kind - 1];
    if (ToOpen.origin != PlayModes::Course) name += "-visit";
    if (state == BoardStart::LastSave) name += "-saved";
    if (state == BoardStart::LevelStart) name += "-start";
    return name + ".board";
}

struct KeptBoard {
    std::string levelText;
    List<std::function<void()>> takeOver; // the other values
};

// Reads everything before anything is taken over.
KeptBoard ReadBoard(const SaveKitEntries& entries, int kind) {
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
    return {ReadEntry<SavedValue<std::string>>(*entries.Find("LevelText")), std::move(takeOver)};
}

// A board that can never be used is put aside.
bool IsUsable(int kind, BoardStart state) {
    const SaveKitSettings settings(FileOf(kind, state));
    bool usable = false;
    GuardedFiles::Try("the saved board cannot be looked at", [&] {
        const std::unique_ptr<SaveKitEntries> entries = GuardedFiles::Read(settings);
        if (!entries) return;
        try {
            ReadLevelText(ReadBoard(*entries, kind).levelText);
            usable = true;
        } catch (const Failure&) {
            SaveKitStorage::SetAside(settings);
        }
    });
    return usable;
}

// A board as it was when it could not be written.
struct WaitingBoard {
    int kind;
    BoardStart state;
    List<std::string> entries;
};
std::map<std::string, WaitingBoard> waiting; // by file

// Files of boards that are over. They go once a progress is saved that no longer counts on them.
std::set<std::string> forgotten;

[[maybe_unused]] const bool beginsAnew = App::AtStart([] {
    waiting.clear();
    forgotten.clear();
});

bool IsKept(const std::string& file) {
    return !forgotten.contains(file) && SaveKitApi::Exists(file);
}

bool Write(const std::string& file, WaitingBoard board) {
    const bool saved = GuardedFiles::Save(GuardedFiles::Kept::Board, [&] {
        GuardedFiles::Change(SaveKitSettings(file), [&](SaveKitEntries& entries) {
            for (const std::string& entry : board.entries) entries.Put(entry);
        });
    });
    if (saved) {
        waiting.erase(file);
        forgotten.erase(file);
    } else {
        waiting.insert_or_assign(file, std::move(board));
    }
    return saved;
}

} // namespace

std::optional<KeptLevel> LevelOfKeptBoard(int kind) {
    std::optional<KeptLevel> kept;
    GuardedFiles::Try("the saved board cannot be looked at", [&] {
        const BoardStart newest =
            IsKept(FileOf(kind, BoardStart::AsLeft)) ? BoardStart::AsLeft : BoardStart::LastSave;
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
    ToOpen.levelText = InPlay.SaveToText(); // the boss stays the measure, also when he has fallen
    List<std::string> entries;
    for (const BoardField& row : BoardFields()) {
        if (row.In(kind) != InBoardFile::No) entries.Add(row.field.Entry());
    }
    return Write(FileOf(kind, state), {kind, state, std::move(entries)});
}

bool SaveWaitingBoards() {
    for (const auto& [file, board] : std::map(waiting)) {
        if (!Write(file, board)) continue;
        if (ToOpen.origin == PlayModes::Course && file == FileOf(board.kind, board.state))
            Progress.boards[board.kind].saveExists = true;
    }
    return waiting.empty();
}

bool LoadBoardState(int kind, BoardStart state) {
    if (!HasBoardState(kind, state)) return false;
    bool loaded = false;
    GuardedFiles::Try("the saved board cannot be used", [&] {
        const std::unique_ptr<SaveKitEntries> entries =
            GuardedFiles::Read(SaveKitSettings(FileOf(kind, state)));
        if (!entries) return;
        const KeptBoard board = ReadBoard(*entries, kind);
        SetMenuChoiceAside();
        // Also sets values that the file holds as well: those follow, and hold.
        InPlay.OpenFromText(board.levelText);
        for (const auto& take : board.takeOver) take();
        loaded = true;
    });
    return loaded;
}

bool CanGoOn(int kind, BoardStart start) {
    return std::ranges::any_of(allKept, [&](BoardStart state) {
        return state >= start && HasBoardState(kind, state) && IsUsable(kind, state);
    });
}

bool HasBoardState(int kind, BoardStart state) {
    return IsKept(FileOf(kind, state));
}

void ForgetBoardState(int kind, BoardStart state) {
    waiting.erase(FileOf(kind, state));
    GuardedFiles::Try("an old board was not deleted", [&] {
        if (HasBoardState(kind, state)) SaveKitApi::Delete(FileOf(kind, state));
    });
}

void ForgetBoard(int kind) {
    if (ToOpen.origin == PlayModes::Course) Progress.boards[kind].saveExists = false;
    std::erase_if(waiting, [&](const auto& each) { return each.second.kind == kind; });
    for (const BoardStart state : allKept) {
        if (HasBoardState(kind, state)) forgotten.insert(FileOf(kind, state));
    }
    SaveProgress();
}

void DeleteForgottenBoards() {
    for (const std::string& file : std::exchange(forgotten, {}))
        GuardedFiles::Try("an old board was not deleted", [&] { SaveKitApi::Delete(file); });
}

} // namespace ProgressStore
