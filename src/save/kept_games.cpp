#include "save/kept_games.h"

#include "data/levels/level_text.h"
#include "data/levels/separators.h"
#include "data/state/account_state.h"
#include "data/state/board_origin.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "data/state/visited_board.h"
#include "data/tables/account_limits.h"
#include "data/tables/new_game.h"
#include "engine/base/fingerprint.h"
#include "engine/base/log.h"
#include "engine/program/app.h"
#include "rules/fight/victory.h"
#include "save/file_names.h"
#include "save/guarded_files.h"
#include "save/kit/save_kit.h"
#include "save/player_files.h"
#include "save/progress_store.h"
#include "save/saved_tables.h"

#include <algorithm>
#include <utility>

namespace {

// The effect of an event on a file.
enum Fate {
    Stays,
    Written,
    WrittenSoon,     // in the background
    WrittenIfNewest, // only if the newest state was written, too; otherwise the save has failed
    Gone,
};

struct Fates {
    GameEvent event;
    Fate asLeft, ownSave, start;
};
// clang-format off
constexpr Fates table[] = {
    //                          as left      own save         start
    {GameEvent::BoardBegins,    Written,     Gone,            Written},
    {GameEvent::TurnEnds,       WrittenSoon, Stays,           Stays},
    {GameEvent::Pauses,         Written,     Stays,           Stays},
    {GameEvent::Saves,          Written,     WrittenIfNewest, Stays},
    {GameEvent::SavesAndLeaves, Written,     Written,         Stays}, // both wait for room on the disk
    {GameEvent::LeavesUnsaved,  Gone,        Stays,           Stays},
    {GameEvent::EntersExit,     Written,     Gone,            Stays},
    {GameEvent::BeginsAgain,    Gone,        Stays,           Stays},
    {GameEvent::Falls,          Gone,        Stays,           Stays},
    {GameEvent::Ends,           Gone,        Gone,            Gone},
};
// clang-format on

constexpr BoardStart allKept[] = {BoardStart::AsLeft, BoardStart::LastSave, BoardStart::LevelStart};
constexpr std::string_view ending = ".board", ofSave = "-saved", ofStart = "-start", visit = "-visit-";

// A board whose code ends like a state of another one, for example "abc-saved", keeps its own files.
std::string MakerOf(const std::string& id) {
    std::string maker = std::string(visit) + FileNameOf(id);
    for (const std::string_view state : {ofSave, ofStart}) {
        if (maker.ends_with(state)) maker.replace(maker.size() - state.size(), 1, "%2D");
    }
    return maker;
}

// For example "puzzle" for a guest, "mila.journey-visit-17" for the account mila.
std::string NameOf(const WhichGame& game) {
    constexpr const char* kinds[] = {BoardKinds::Puzzle, BoardKinds::Journey, BoardKinds::Quest,
                                     BoardKinds::Campaign};
    return PlayerFiles::BoardPrefix(game.account) + kinds[game.kind - 1] + game.maker;
}

std::string FileOf(const WhichGame& game, BoardStart state) {
    return NameOf(game) +
           std::string(state == BoardStart::LastSave     ? ofSave
                       : state == BoardStart::LevelStart ? ofStart
                                                         : "") +
           std::string(ending);
}

bool IsLook(const std::string& tileVariant) {
    return tileVariant == TileVariantA || tileVariant == TileVariantB;
}

// Checks the values that a game can't continue without and that can't be guessed. MendRun corrects the
// others.
void CheckBoard(const WhichGame& which, const KeptBoard& board) {
    const int kind = which.kind;
    const Game& game = board.game;
    const auto require = [](bool sound, const char* what) {
        if (!sound) throw SaveKitCorruptDataException(std::string("nobody knows ") + what);
    };
    require(IsLook(game.level.tileVariant), "the look of its ground");
    if (which.IsOfTheGame() && (kind == Modes::Puzzle || kind == Modes::Journey))
        require(game.courseLevel >= 0 &&
                    game.courseLevel <= (kind == Modes::Puzzle ? PuzzleLevels : JourneyLevels),
                "its place in the course");
    if (kind == Modes::Quest) {
        const Run& run = game.run;
        require(run.place >= 0 && run.place < run.levels.Count(), "how far the run has come");
        require(
            std::ranges::all_of(run.levels, [=](int level) { return level >= 1 && level <= JourneyLevels; }),
            "which boards come next");
    }
    if (kind == Modes::Campaign) {
        const Campaign& campaign = game.campaign;
        require(campaign.place >= 1 && campaign.place <= campaign.levelCount &&
                    campaign.levelCount <= board.toOpen.campaignLevels.Count(),
                "how far the campaign has come");
        for (int next = campaign.place; next < campaign.levelCount; ++next)
            ReadLevelText(board.toOpen.campaignLevels[next].value_or(""));
    }
}

// Values that are missing in the file keep what `board` already has.
void ReadBoard(const std::string& file, const SaveKitEntries& entries, const WhichGame& which,
               KeptBoard& board) {
    if (entries.IsTruncated()) throw SaveKitCorruptDataException("its end is missing");
    List<std::function<void()>> takeOver;
    for (const BoardField& row : BoardFields(board)) {
        const InBoardFile use = row.In(which.kind);
        if (use == InBoardFile::No || !row.field.Read) continue;
        const SaveKitEntry* entry = entries.Find(row.field.tag);
        if (use == InBoardFile::Yes && !entry)
            throw SaveKitNotFoundException("the file lacks " + row.field.tag);
        if (use == InBoardFile::Yes)
            takeOver.Add(row.field.Read(*entry));
        else if (entry)
            takeOver.Add(GuardedFiles::ReadOrKeep(file, row.field, *entry));
    }
    board.game.mode = which.kind;
    // Opening the level also sets values that the file holds; the saved ones then replace them.
    OpenLevel(board.game, ReadEntry<SavedValue<std::string>>(*entries.Find("LevelText")));
    for (const auto& take : takeOver) take();
    board.game.levelWaits = HasExit(board.game); // not in the file
    CheckBoard(which, board);
}

// How far a saved game has come, as MayPlay counts it.
int LevelIn(const WhichGame& which, const Game& game) {
    if (which.kind == Modes::Quest) return LevelsBefore(game.worldInPlay) + 1;
    const bool isNumbered = which.kind == Modes::Journey && which.IsOfTheGame();
    return isNumbered ? std::max(game.courseLevel, 1) : 1;
}

bool IsOver(const std::string& file) {
    return Progress.boardsOver.Contains(GuardedFiles::Fingerprint(file));
}

// The file is deleted after the next progress is saved. Until then the progress says that its game is over,
// so that a victory and the end of its board are one change.
void Forget(const std::string& file) {
    GuardedFiles::StopWaiting(file);
    if (GuardedFiles::Exists(file) && !IsOver(file)) Progress.boardsOver.Add(GuardedFiles::Fingerprint(file));
}

List<std::string> EntriesOf(KeptBoard board, int kind) {
    board.toOpen.levelText = LevelTextOf(board.game); // includes the level of a defeated boss
    List<std::string> entries;
    for (const BoardField& row : BoardFields(board)) {
        if (row.In(kind) != InBoardFile::No) entries.Add(row.field.Entry());
    }
    return entries;
}

// False: it could not be written yet, and is tried again later. Always true in the background, where the
// result is not known yet.
bool Write(const WhichGame& game, BoardStart state, const KeptBoard& board, bool inBackground) {
    List<std::string> entries = EntriesOf(board, game.kind);
    const std::string file = FileOf(game, state);
    // A test that was killed has left a file that nobody misses. Looking at it allows replacing it.
    if (IsUnderTest()) GuardedFiles::Exists(file);
    if (!inBackground) return GuardedFiles::Save(GuardedFiles::Kept::Board, file, std::move(entries));
    GuardedFiles::SaveInBackground(GuardedFiles::Kept::Board, file, std::move(entries));
    return true;
}

void Mend(const std::string& file, const SaveKitEntries& entries, KeptBoard& board) {
    MendRun(board.game);
    std::string& level = board.toOpen.levelText;
    const std::string now = LevelTextOf(board.game);
    level = level.substr(0, level.find(Separators::Field)) +
            now.substr(now.find(Separators::Field)); // see Level::stamp
    for (const BoardField& row : BoardFields(board)) {
        const SaveKitEntry* entry = entries.Find(row.field.tag);
        if (entry && row.field.Read && row.In(board.game.mode) != InBoardFile::No)
            GuardedFiles::NoteCorrections(file, row.field, *entry);
    }
}

std::optional<KeptBoard> Read(const WhichGame& game, BoardStart state) {
    if (!KeptGames::Has(game, state)) return {};
    const std::string file = FileOf(game, state);
    std::optional<KeptBoard> board;
    GuardedFiles::Try("the saved board can't be read", [&] {
        const std::unique_ptr<SaveKitEntries> entries = GuardedFiles::Read(file);
        if (!entries) return;
        KeptBoard read = KeptBoard::Present();
        read.game.courseLevel = 0;
        read.toOpen.startBag.reset();
        read.toOpen.safeState = 0;
        SavedMonsters& monsters = read.toOpen.monsters;
        monsters.fight = monsters.fightDice = monsters.fightBonuses = {};
        try {
            ReadBoard(file, *entries, game, read);
            Mend(file, *entries, read);
            if (state != BoardStart::AsLeft) read.game.luck = InPlay.luck; // another try can go differently
            board = std::move(read);
        } catch (const Failure& failure) {
            Log::Warning(std::string("a saved board can't be used: ") + failure.what());
            GuardedFiles::PutAside(file);
        }
    });
    return board;
}

} // namespace

WhichGame WhichGame::Present() {
    return {InPlay.mode, IsUnderTest() ? "-test" : IsOfAnotherPlayer() ? MakerOf(Visiting.id) : ""};
}

WhichGame WhichGame::Visited(int kind, const std::string& id) {
    return {kind, MakerOf(id)};
}

namespace KeptGames {

bool UpdateFiles(GameEvent event, const WhichGame& game, const KeptBoard& board) {
    const Fates& fates = *std::ranges::find(table, event, &Fates::event);
    if (fates.asLeft == WrittenSoon) // while the disk is still busy, the next turn is saved instead
        return GuardedFiles::IsWritingInBackground() || Write(game, BoardStart::AsLeft, board, true);
    const std::pair<BoardStart, Fate> files[] = {{BoardStart::LevelStart, fates.start},
                                                 {BoardStart::AsLeft, fates.asLeft},
                                                 {BoardStart::LastSave, fates.ownSave}};
    bool written = true;
    for (const auto& [state, fate] : files) {
        if (fate == Gone) Forget(FileOf(game, state));
        if (fate == Written || (fate == WrittenIfNewest && written))
            written = Write(game, state, board, false) && written;
    }
    return written && ProgressStore::SaveProgress();
}

std::uint64_t StateOf(KeptBoard board) {
    board.toOpen.safeState = 0;
    std::uint64_t state = 0;
    for (const std::string& entry : EntriesOf(board, board.game.mode))
        state = Fingerprint(state, entry.data(), entry.size());
    return state;
}

bool Has(const WhichGame& game, BoardStart state) {
    const std::string file = FileOf(game, state);
    return GuardedFiles::Exists(file) && !IsOver(file);
}

bool HasAny(const WhichGame& game) {
    // Looks at each file: the player is told that there is a game, so he may replace them all.
    return std::ranges::count_if(allKept, [&](BoardStart state) { return Has(game, state); }) > 0;
}

std::optional<KeptBoard> Find(const WhichGame& game, BoardStart from) {
    if (!HasAny(game)) return {};
    for (const BoardStart state : allKept) {
        if (state < from) continue;
        if (auto board = Read(game, state)) return board;
    }
    return {};
}

bool TakeUp(BoardStart from) {
    std::optional<KeptBoard> kept = Find(WhichGame::Present(), from);
    if (!kept) return false;
    if (kept->game.courseLevel == 0) kept->game.courseLevel = InPlay.courseLevel;
    InPlay = std::move(kept->game);
    ToOpen = std::move(kept->toOpen);
    return true;
}

void PutAside(const WhichGame& game) {
    for (const BoardStart state : allKept) {
        const std::string file = FileOf(game, state);
        if (GuardedFiles::Try(file + " is not copied", [&] { GuardedFiles::KeepCopy(file); }))
            Forget(file);
        else // probably a full disk
            GuardedFiles::PutAside(file);
    }
}

List<std::string> Visits(int kind) {
    const std::string start = NameOf({kind, std::string(visit)});
    List<std::string> ids;
    for (std::string file : SaveKitApi::ListFiles("")) {
        if (!file.starts_with(start) || !file.ends_with(ending)) continue;
        file = file.substr(start.size(), file.size() - start.size() - ending.size());
        for (const std::string_view state : {ofSave, ofStart}) {
            if (file.ends_with(state)) file.resize(file.size() - state.size());
        }
        if (const std::string id = NameOfFile(file); !ids.Contains(id)) ids.Add(id);
    }
    return ids;
}

List<WhichGame> Forbidden() {
    List<WhichGame> forbidden;
    for (int kind = Modes::Puzzle; kind <= Modes::Campaign; ++kind) {
        List<WhichGame> games = {{kind}};
        for (const std::string& id : Visits(kind)) games.Add(WhichGame::Visited(kind, id));
        for (const WhichGame& each : games) {
            const auto kept = Find(each);
            if (kept && !MayPlay(CourseOf(kind, kept->game.hard), LevelIn(each, kept->game)))
                forbidden.Add(each);
        }
    }
    return forbidden;
}

void StartAllOver() {
    BeginNewGame();
    for (int kind = Modes::Puzzle; kind <= Modes::Campaign; ++kind) UpdateFiles(GameEvent::Ends, {kind});
}

bool DeleteForgotten() {
    if (Progress.boardsOver.empty()) return false;
    const bool deleted = GuardedFiles::Try("old boards were not deleted", [] {
        for (const std::string& file : PlayerFiles::BoardsOf(Player.account)) {
            if (IsOver(file)) GuardedFiles::Delete(file);
        }
    });
    if (deleted) Progress.boardsOver.clear();
    return deleted;
}

} // namespace KeptGames
