#include "data/state/game_state.h"
#include "data/state/level_data.h"
#include "save/file_names.h"
#include "save/game_data.h"
#include "save/guarded_files.h"
#include "save/progress_store.h"
#include "save/saved_tables.h"

namespace {

// Guests use the plain names, everybody else has boards of his own.
SaveKitSettings BoardSettings(const std::string& board) {
    bool isGuest = GameState.PlayerName == DefaultFileText;
    return SaveKitSettings((isGuest ? "" : FileNameOf(GameState.PlayerName) + ".") + board + ".board");
}

using Block = InBoardFile BoardField::*;

// The puzzle and the journey board share their values, but each kind of board has a file of its own. Boards
// under test and those of other players leave that of the course alone.
std::string FileOfCurrentBoard() {
    const std::string visit = GameState.PlayModeText == PlayModes::Course ? "" : "-visit";
    for (const char* kind :
         {BoardKinds::Quest, BoardKinds::Puzzle, BoardKinds::Journey, BoardKinds::Campaign}) {
        if (GameState.BoardKind == kind) return kind + visit;
    }
    return "other" + visit;
}

std::string FileOfCampaign() {
    return GameState.CatalogUseAltFile ? std::string(BoardKinds::Campaign) + "-start" : BoardKinds::Campaign;
}

bool SaveBoard(const std::string& file, Block block) {
    const std::string checkpoint = GameData::BuildLevelText();
    const bool saved = GuardedFiles::Save(GuardedFiles::Kept::Board, [&] {
        GuardedFiles::Change(BoardSettings(file), [&](SaveKitEntries& entries) {
            for (const BoardField& row : BoardFields()) {
                if (row.*block != InBoardFile::No) entries.Put(row.field.Entry());
            }
        });
    });
    if (saved) GameState.CheckpointLevelText = checkpoint;
    return saved;
}

// Reads everything before anything is taken over.
void ReadBoard(const SaveKitEntries& entries, Block block, bool runContinues) {
    List<std::function<void()>> takeOver;
    for (const BoardField& row : BoardFields()) {
        InBoardFile use = row.*block;
        bool isLevel = use == InBoardFile::Level || use == InBoardFile::LevelIfSaved;
        if (use == InBoardFile::No || (isLevel && runContinues)) continue;
        bool needed = use == InBoardFile::Yes || use == InBoardFile::Level;
        const SaveKitEntry* entry = entries.Find(row.field.tag);
        if (needed && !entry) throw SaveKitNotFoundException("the file lacks " + row.field.tag);
        if (needed)
            takeOver.Add(row.field.Read(*entry));
        else if (entry)
            takeOver.Add(GuardedFiles::ReadOrKeep(row.field, *entry));
    }
    // Also sets values that the file holds as well: those follow, and hold.
    if (!runContinues &&
        !LevelData.OpenFromText(ReadEntry<SavedValue<std::string>>(*entries.Find("LevelText")))) {
        throw SaveKitCorruptDataException("it holds no level");
    }
    for (const auto& take : takeOver) take();
}

bool LoadBoard(const std::string& file, Block block, bool runContinues) {
    bool loaded = false;
    GuardedFiles::Try("the saved board cannot be used", [&] {
        std::unique_ptr<SaveKitEntries> entries = GuardedFiles::Read(BoardSettings(file));
        if (!entries) return;
        ReadBoard(*entries, block, runContinues);
        loaded = true;
    });
    return loaded;
}

} // namespace

namespace ProgressStore {

bool SaveBoardState() {
    return SaveBoard(FileOfCurrentBoard(), &BoardField::general);
}
bool LoadBoardState() {
    return LoadBoard(FileOfCurrentBoard(), &BoardField::general, false);
}

bool SaveQuestState() {
    return SaveBoard(BoardKinds::Quest, &BoardField::quest);
}
bool LoadQuestState() {
    return LoadBoard(BoardKinds::Quest, &BoardField::quest, GameState.VariantRunContinues);
}

bool SaveCampaignState() {
    return SaveBoard(FileOfCampaign(), &BoardField::campaign);
}
bool LoadCampaignState() {
    return LoadBoard(FileOfCampaign(), &BoardField::campaign, GameState.CatalogRunContinues);
}

} // namespace ProgressStore
