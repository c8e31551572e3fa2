#include "save/progress_store.h"

#include "data/state/account_state.h"
#include "data/state/board_to_open.h"
#include "data/state/editor_state.h"
#include "data/state/in_play.h"
#include "data/tables/new_game.h"
#include "data/tables/unlock_rules.h"
#include "engine/program/app.h"
#include "save/game_data.h"
#include "save/guarded_files.h"
#include "save/kept_games.h"
#include "save/kit/save_kit.h"
#include "save/player_files.h"
#include "save/saved_tables.h"
#include "save/saved_texts.h"

namespace {

// FileNameOf never returns a name with a dot, so no account can match this file.
constexpr const char* CurrentPlayerFile = "current.player";

std::string FileOfProgress() {
    return PlayerFiles::ProgressOf(Player.account);
}

List<std::string> PresentEntries() {
    List<std::string> entries;
    for (const SavedField& field : ProgressFields()) entries.Add(field.Entry());
    return entries;
}

void TakeOver(const SaveKitEntries& entries) {
    Player.name = Player.account; // if the file has lost the shown name
    for (const SavedField& field : ProgressFields()) {
        const SaveKitEntry* entry = entries.Find(field.tag);
        if (entry && field.Read) GuardedFiles::ReadOrKeep(FileOfProgress(), field, *entry)();
    }
    MendProgress();
    for (const SavedField& field : ProgressFields()) {
        const SaveKitEntry* entry = entries.Find(field.tag);
        if (entry && field.Read) GuardedFiles::NoteCorrections(FileOfProgress(), field, *entry);
    }
}

std::function<void()> hearsOfOther;

// Continues with the progress file that has appeared. False: it is of no use.
bool GoOnWithOther() {
    const std::string file = FileOfProgress();
    const bool goesOn = GuardedFiles::Try("the progress that is there was not taken over", [&] {
        const std::unique_ptr<SaveKitEntries> other = GuardedFiles::Rescue(file);
        if (!other) throw SaveKitCorruptDataException("it is damaged");
        GuardedFiles::KeepBeside(file, ProgressStore::AsFile());
        BeginNewGame();
        TakeOver(*other);
        OpenWhatIsReached();
    });
    if (goesOn && hearsOfOther) hearsOfOther();
    return goesOn;
}

} // namespace

namespace ProgressStore {

void ListenToOtherProgress(std::function<void()> listener) {
    hearsOfOther = std::move(listener);
}

bool SaveProgress() {
    const auto save = [] {
        return GuardedFiles::Save(GuardedFiles::Kept::Progress, FileOfProgress(), PresentEntries(),
                                  GoOnWithOther);
    };
    // Save the account last: if the game stops before that, the next start still finds the old progress.
    const bool saved =
        save() && GuardedFiles::Save(GuardedFiles::Kept::Progress, CurrentPlayerFile,
                                     {BuildEntry<SavedValue<std::string>>("", Player.account)});
    // The file must not call these boards over any longer: after the same moves the next try is the same
    // board.
    if (saved && KeptGames::DeleteForgotten()) save();
    return saved;
}

void StopSaving() {
    GuardedFiles::StopWaiting(FileOfProgress());
    GuardedFiles::StopWaiting(CurrentPlayerFile);
}

void FindPlayer() {
    std::optional<std::string> account;
    GuardedFiles::Try("nobody knows who played last", [&] {
        const auto entries = GuardedFiles::Read(CurrentPlayerFile);
        const SaveKitEntry* name = entries ? entries->Find("") : nullptr;
        if (name) account = ReadEntry<SavedValue<std::string>>(*name);
    });
    // If the file is missing or damaged, the newest progress file tells who played last.
    if (!account || !PlayerFiles::HasProgress(*account)) account = PlayerFiles::WhoPlayedLast();
    Player.account = account.value_or(DefaultFileText);
}

bool LoadProgress() {
    const std::unique_ptr<SaveKitEntries> entries = GuardedFiles::Rescue(FileOfProgress());
    if (entries) TakeOver(*entries);
    return entries != nullptr;
}

void PutProgressAside() {
    GuardedFiles::PutAside(FileOfProgress());
}

std::string AsFile() {
    std::string content;
    for (const std::string& entry : PresentEntries()) content += entry;
    return content;
}

void TakeOverCopy(const std::string& content) {
    const SaveKitEntries copy(content);
    if (copy.IsTruncated() || !copy.Find("LevelsReached"))
        throw SaveKitCorruptDataException("it holds no whole progress");
    List<std::function<void()>> takeOver;
    for (const SavedField& field : ProgressFields()) {
        const SaveKitEntry* entry = copy.Find(field.tag);
        if (entry && field.Read) takeOver.Add(field.Read(*entry));
    }
    GuardedFiles::KeepBeside(FileOfProgress(), AsFile());
    BeginNewGame();
    for (const auto& take : takeOver) take();
    MendProgress();
}

std::optional<Discoveries> DiscoveriesIn(const std::string& content) try {
    const SaveKitEntries entries(content);
    Discoveries discoveries;
    const List<SavedField> fields = DiscoveryFields(discoveries);
    if (entries.IsTruncated() || !entries.Find(fields[0].tag)) return {};
    for (const SavedField& field : fields) {
        const SaveKitEntry* entry = entries.Find(field.tag);
        if (!entry) continue;
        const auto takeOver = field.Read(*entry);
        takeOver();
    }
    return discoveries;
} catch (const Failure&) {
    return {};
}

bool SaveLevelRecord(const std::string& name) {
    bool isCampaign = InPlay.mode == Modes::Campaign;
    std::string text = isCampaign ? ToOpen.campaignText : GameData::BuildLevelText();
    const bool saved = GuardedFiles::Try("the level was not saved", [&] {
        const std::string file = GameData::LevelRecordFile(name);
        GuardedFiles::SaveOrThrow(file, BuildEntry<SavedValue<std::string>>("", text));
        Editing.boardFile = file;
    });
    return SaveProgress() && saved;
}

bool KeepLevelRecord(const std::string& name) {
    const bool kept =
        GuardedFiles::Save(GuardedFiles::Kept::Board, GameData::LevelRecordFile(name),
                           {BuildEntry<SavedValue<std::string>>("", GameData::BuildLevelText()),
                            BuildEntry<SavedValue<std::string>>(GameData::SavedAsTag, Editing.boardFile),
                            GuardedFiles::VersionEntry(Editing.boardFile)});
    return SaveProgress() && kept;
}

bool SaveCampaignFile(const std::string& name) {
    return GuardedFiles::Try("the campaign was not saved",
                             [&] { SavedTexts::Save(SavedFolder::Campaigns, name, ToOpen.campaignText); });
}

bool SaveBoardFile(const std::string& name) {
    std::string text = GameData::BuildLevelText();
    SavedFolder folder = InPlay.mode == Modes::Puzzle ? SavedFolder::PuzzleBoards : SavedFolder::OtherBoards;
    return GuardedFiles::Try("the board was not saved", [&] {
        SavedTexts::Save(folder, name, text);
        Editing.boardFile = SavedTexts::FileOf(folder, name);
    });
}

bool SaveNamed(const std::string& title, const std::string& note, const std::function<bool()>& save) {
    const std::string oldTitle = std::exchange(InPlay.level.title, title),
                      oldNote = std::exchange(InPlay.level.note, note);
    if (save()) return true;
    InPlay.level.title = oldTitle;
    InPlay.level.note = oldNote;
    return false;
}

} // namespace ProgressStore

[[maybe_unused]] static const bool answersSave =
    App::AddCommand("save", [](const std::string&) { ProgressStore::SaveProgress(); });
