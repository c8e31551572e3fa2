#include "save/progress_store.h"

#include "data/state/account_state.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "data/tables/new_game.h"
#include "data/tables/unlock_rules.h"
#include "engine/base/files.h"
#include "engine/program/app.h"
#include "save/file_names.h"
#include "save/game_data.h"
#include "save/guarded_files.h"
#include "save/kept_games.h"
#include "save/kit/save_kit.h"
#include "save/player_files.h"
#include "save/saved_tables.h"
#include "save/saved_texts.h"

#include <map>

namespace {

// FileNameOf never returns a name with a dot, so no player's name can match this file.
constexpr const char* CurrentPlayerFile = "current.player";

std::string FileOfProgress() {
    return FileNameOf(Player.name) + ".progress";
}

std::optional<std::string> RememberedPlayer() {
    std::optional<std::string> player;
    GuardedFiles::Try("nobody knows who played last", [&] {
        const auto entries = GuardedFiles::Read(CurrentPlayerFile);
        const SaveKitEntry* name = entries ? entries->Find("") : nullptr;
        if (name) player = ReadEntry<SavedValue<std::string>>(*name);
    });
    // If the file is missing or damaged, the newest progress file tells who played last.
    return player && PlayerFiles::HasProgress(*player) ? player : PlayerFiles::WhoPlayedLast();
}

// Versions of the progress files that the game read or wrote last, by path.
std::map<std::string, std::string> known;

std::string PathOfProgress() {
    return SaveKitSettings(FileOfProgress()).file.wholePath;
}

void Know(const std::string& path) {
    known[path] = Files::Version(path);
}

bool IsUnknown(const std::string& path) {
    const std::string version = Files::Version(path);
    return !version.empty() && version != known[path];
}

std::function<void()> hearsOfOther;

std::string PresentContent() {
    std::string content;
    for (const SavedField& field : ProgressFields()) content += field.Entry();
    return content;
}

// Continues with the progress file that has appeared. False: it can't be read now.
bool GoOnWithOther() {
    const std::string file = FileOfProgress();
    GuardedFiles::StopWaiting(file);
    bool isOther = false;
    const bool read = GuardedFiles::Try("the progress that is there was not read", [&] {
        isOther = GuardedFiles::Read(file) != nullptr; // null: it was damaged, and was put aside
        if (!isOther) return;
        SaveKitStorage::CopyAside(SaveKitSettings(file), PresentContent());
        ProgressStore::SaveProgressFileName(); // somebody else may have played last on the other computer
        BeginNewGame();
        ProgressStore::LoadProgress();
        MendProgress();
        OpenWhatIsReached();
    });
    if (read && isOther && hearsOfOther) hearsOfOther();
    return read;
}

} // namespace

namespace ProgressStore {

void ListenToOtherProgress(std::function<void()> listener) {
    hearsOfOther = std::move(listener);
}

bool SaveProgress() {
    const std::string path = PathOfProgress();
    if (IsUnknown(path) && !GoOnWithOther()) {
        GuardedFiles::Report(GuardedFiles::Kept::Progress, "the file that is there can't be read");
        return false;
    }
    List<std::string> entries;
    for (const SavedField& field : ProgressFields()) entries.Add(field.Entry());
    // Save the name last: if the game stops before that, the next start still finds the old progress.
    const bool saved = GuardedFiles::Save(GuardedFiles::Kept::Progress, FileOfProgress(), std::move(entries),
                                          [path] { Know(path); }) &&
                       SaveProgressFileName();
    Know(path);
    if (saved) KeptGames::DeleteForgotten();
    return saved;
}

bool LoadProgress() {
    Player.name = RememberedPlayer().value_or(Player.name);
    const std::unique_ptr<SaveKitEntries> entries = GuardedFiles::Rescue(FileOfProgress());
    Know(PathOfProgress());
    if (!entries) return false;
    for (const SavedField& field : ProgressFields()) {
        const SaveKitEntry* entry = entries->Find(field.tag);
        if (entry && field.Read) GuardedFiles::ReadOrKeep(field, *entry)();
    }
    return true;
}

void PutProgressAside() {
    GuardedFiles::PutAside(FileOfProgress());
}

bool SaveProgressFileName() {
    return GuardedFiles::Save(GuardedFiles::Kept::Progress, CurrentPlayerFile,
                              {BuildEntry<SavedValue<std::string>>("", Player.name)});
}

std::string ProgressFile() {
    const std::unique_ptr<SaveKitEntries> entries = GuardedFiles::Read(FileOfProgress());
    return entries ? entries->Content() : "";
}

bool ReplaceProgressFile(const std::string& content) {
    return GuardedFiles::Try("the copy of the progress was not taken over", [&] {
        if (!DiscoveriesIn(content)) throw SaveKitCorruptDataException("it holds no whole progress");
        SaveKitStorage::Write(SaveKitSettings(FileOfProgress()), content);
        GuardedFiles::StopWaiting(FileOfProgress()); // an older progress must not come back later
        Know(PathOfProgress());
    });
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
    bool saved = GuardedFiles::Try("the level was not saved",
                                   [&] { SaveKitApi::SaveValue(text, GameData::LevelRecordFile(name)); });
    return SaveProgress() && saved;
}

bool KeepLevelRecord(const std::string& name) {
    const bool kept =
        GuardedFiles::Save(GuardedFiles::Kept::Board, GameData::LevelRecordFile(name),
                           {BuildEntry<SavedValue<std::string>>("", GameData::BuildLevelText())});
    return SaveProgress() && kept;
}

bool SaveCampaignFile(const std::string& name) {
    return GuardedFiles::Try("the campaign was not saved",
                             [&] { SavedTexts::Save(SavedFolder::Campaigns, name, ToOpen.campaignText); });
}

bool SaveBoardFile(const std::string& name) {
    std::string text = GameData::BuildLevelText();
    SavedFolder folder = InPlay.mode == Modes::Puzzle ? SavedFolder::PuzzleBoards : SavedFolder::OtherBoards;
    return GuardedFiles::Try("the board was not saved", [&] { SavedTexts::Save(folder, name, text); });
}

} // namespace ProgressStore

[[maybe_unused]] static const bool answersSave =
    App::AddCommand("save", [](const std::string&) { ProgressStore::SaveProgress(); });
