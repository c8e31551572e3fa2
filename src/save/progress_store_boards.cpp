#include "data/levels/level_text.h"
#include "data/state/board_origin.h"
#include "data/state/game_state.h"
#include "engine/base/log.h"
#include "engine/program/app.h"
#include "save/file_names.h"
#include "save/guarded_files.h"
#include "save/kept_game.h"
#include "save/progress_store.h"
#include "save/saved_tables.h"

#include <algorithm>
#include <set>
#include <utility>

namespace {

constexpr BoardStart allKept[] = {BoardStart::AsLeft, BoardStart::LastSave, BoardStart::LevelStart};

// Each kind of board has files of its own, and so has each board of another player. Guests use the plain
// names, everybody else has his name in front. Boards under test leave all these alone.
std::string FileOf(int kind, BoardStart state) {
    constexpr const char* kinds[] = {BoardKinds::Puzzle, BoardKinds::Journey, BoardKinds::Quest,
                                     BoardKinds::Campaign};
    const bool isGuest = Player.name == DefaultFileText;
    std::string name = (isGuest ? "" : FileNameOf(Player.name) + ".") + kinds[kind - 1];
    if (IsUnderTest()) name += "-test";
    if (IsOfAnotherPlayer()) name += "-visit-" + FileNameOf(Visiting.id);
    if (state == BoardStart::LastSave) name += "-saved";
    if (state == BoardStart::LevelStart) name += "-start";
    return name + ".board";
}

struct KeptBoard {
    std::string levelText;
    List<std::function<void()>> takeOver; // the other values
};

KeptBoard ReadBoard(const SaveKitEntries& entries, int kind) {
    if (entries.LostItsEnd()) throw SaveKitCorruptDataException("its end is missing");
    List<std::function<void()>> takeOver;
    for (const BoardField& row : BoardFields()) {
        const InBoardFile use = row.In(kind);
        if (use == InBoardFile::No || !row.field.Read) continue;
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

bool IsLook(const std::string& tileVariant) {
    return tileVariant == TileVariantA || tileVariant == TileVariantB;
}

// Without these it can't go on, or not to its next board, and nobody can guess them. MendRun puts the others
// right.
void CheckBoard(int kind) {
    const auto require = [](bool sound, const char* what) {
        if (!sound) throw SaveKitCorruptDataException(std::string("nobody knows ") + what);
    };
    require(IsLook(InPlay.level.tileVariant), "the look of its ground");
    if (ToOpen.origin == PlayModes::Course && (kind == Modes::Puzzle || kind == Modes::Journey))
        require(InPlay.courseLevel >= 0 && InPlay.courseLevel <= Progress.boards[kind].courseLevelCount,
                "its place in the course");
    if (kind == Modes::Quest) {
        const Run& run = InPlay.run;
        const int levels = Progress.boards[Modes::Journey].courseLevelCount;
        require(run.place >= 0 && run.place < run.levels.Count(), "how far the run has come");
        require(std::ranges::all_of(run.levels, [=](int level) { return level >= 1 && level <= levels; }),
                "which boards come next");
    }
    if (kind == Modes::Campaign) {
        const Campaign& campaign = InPlay.campaign;
        require(campaign.place >= 1 && campaign.place <= campaign.levelCount &&
                    campaign.levelCount <= ToOpen.campaignLevels.Count(),
                "how far the campaign has come");
        for (int next = campaign.place; next < campaign.levelCount; ++next)
            ReadLevelText(ToOpen.campaignLevels[next].value_or(""));
    }
}

void TakeOver(const SaveKitEntries& entries, int kind) {
    const KeptBoard board = ReadBoard(entries, kind);
    SetMenuChoiceAside();
    InPlay.mode = kind;
    // Also sets values that the file holds as well: those follow, and hold.
    OpenLevel(InPlay, board.levelText);
    for (const auto& take : board.takeOver) take();
    CheckBoard(kind);
}

// Files of boards that are over. They go once a progress is saved that no longer counts on them.
std::set<std::string> forgotten;

[[maybe_unused]] const bool beginsAnew = App::AtStart([] { forgotten.clear(); });

} // namespace

std::optional<Game> KeptGame(int kind) {
    const GameStateData before = GameState;
    InPlay.courseLevel = 0;
    std::optional<Game> kept;
    for (const BoardStart state : allKept) {
        if (!kept && ProgressStore::LoadBoardState(kind, state)) kept = InPlay;
    }
    GameState = before;
    return kept;
}

namespace ProgressStore {

bool SaveBoardState(int kind, BoardStart state) {
    ToOpen.levelText = LevelTextOf(InPlay); // the boss stays the measure, also when he has fallen
    List<std::string> entries;
    for (const BoardField& row : BoardFields()) {
        if (row.In(kind) != InBoardFile::No) entries.Add(row.field.Entry());
    }
    const bool isOfCourse = ToOpen.origin == PlayModes::Course;
    const auto savedLater = [kind, isOfCourse, player = Player.name] {
        if (isOfCourse && Player.name == player) Progress.boards[kind].saveExists = true;
    };
    const std::string file = FileOf(kind, state);
    forgotten.erase(file);
    return GuardedFiles::Save(GuardedFiles::Kept::Board, file, std::move(entries), savedLater);
}

bool LoadBoardState(int kind, BoardStart state) {
    if (!HasBoardState(kind, state)) return false;
    const std::string file = FileOf(kind, state);
    const GameStateData before = GameState;
    bool loaded = false;
    GuardedFiles::Try("the saved board can't be read", [&] {
        const std::unique_ptr<SaveKitEntries> entries = GuardedFiles::Read(file);
        if (!entries) return;
        try {
            TakeOver(*entries, kind);
            loaded = true;
        } catch (const Failure& failure) {
            GameState = before;
            Log::Warning(std::string("a saved board can't be used: ") + failure.what());
            GuardedFiles::PutAside(file);
        }
    });
    return loaded;
}

bool CanGoOn(int kind, BoardStart start) {
    const GameStateData before = GameState;
    const bool can = std::ranges::any_of(
        allKept, [&](BoardStart state) { return state >= start && LoadBoardState(kind, state); });
    GameState = before;
    return can;
}

bool HasBoardState(int kind, BoardStart state) {
    const std::string file = FileOf(kind, state);
    return !forgotten.contains(file) && GuardedFiles::Exists(file);
}

void ForgetBoardState(int kind, BoardStart state) {
    const std::string file = FileOf(kind, state);
    if (!HasBoardState(kind, state)) return;
    GuardedFiles::Try("an old board was not deleted", [&] { GuardedFiles::Delete(file); });
}

void ForgetBoard(int kind) {
    if (ToOpen.origin == PlayModes::Course) Progress.boards[kind].saveExists = false;
    for (const BoardStart state : allKept) {
        const std::string file = FileOf(kind, state);
        GuardedFiles::StopWaiting(file);
        if (GuardedFiles::Exists(file)) forgotten.insert(file);
    }
    SaveProgress();
}

void DeleteForgottenBoards() {
    for (const std::string& file : std::exchange(forgotten, {}))
        GuardedFiles::Try("an old board was not deleted", [&] { GuardedFiles::Delete(file); });
}

} // namespace ProgressStore
