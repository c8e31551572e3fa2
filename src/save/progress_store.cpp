#include "save/progress_store.h"

#include "data/state/account_state.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "engine/program/app.h"
#include "save/file_names.h"
#include "save/game_data.h"
#include "save/guarded_files.h"
#include "save/kept_games.h"
#include "save/kit/save_kit.h"
#include "save/player_files.h"
#include "save/saved_tables.h"
#include "save/saved_texts.h"

namespace {

// A dot stands in no name that FileNameOf gives, so no player can hit another kind of file.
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
    // Without the file, or when it is damaged, his progress tells it.
    return player && PlayerFiles::HasProgress(*player) ? player : PlayerFiles::WhoPlayedLast();
}

} // namespace

namespace ProgressStore {

bool SaveProgress() {
    List<std::string> entries;
    for (const SavedField& field : ProgressFields()) entries.Add(field.Entry());
    // The name comes last: until then the next start would have found the old progress, whole.
    const bool saved =
        GuardedFiles::Save(GuardedFiles::Kept::Progress, FileOfProgress(), std::move(entries)) &&
        SaveProgressFileName();
    if (saved) KeptGames::DeleteForgotten();
    return saved;
}

bool LoadProgress() {
    std::unique_ptr<SaveKitEntries> entries;
    Player.name = RememberedPlayer().value_or(Player.name);
    GuardedFiles::Try("the progress was not read", [&] { entries = GuardedFiles::Rescue(FileOfProgress()); });
    if (!entries) return false;
    for (const SavedField& field : ProgressFields()) {
        const SaveKitEntry* entry = entries->Find(field.tag);
        if (entry && field.Read) GuardedFiles::ReadOrKeep(field, *entry)();
    }
    return true;
}

bool SaveProgressFileName() {
    return GuardedFiles::Save(GuardedFiles::Kept::Progress, CurrentPlayerFile,
                              {BuildEntry<SavedValue<std::string>>("", Player.name)});
}

std::string ProgressFile() {
    return SaveKitStorage::Read(SaveKitSettings(FileOfProgress())).value_or("");
}

bool ReplaceProgressFile(const std::string& content) {
    return GuardedFiles::Try("the copy of the progress was not taken over", [&] {
        SaveKitEntries entries(content);
        if (entries.LostItsEnd() || !entries.Find(ProgressFields()[0].tag)) {
            throw SaveKitCorruptDataException("it holds no whole progress");
        }
        SaveKitStorage::Write(SaveKitSettings(FileOfProgress()), content);
    });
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
    SavedFolder folder = InPlay.mode == 1 ? SavedFolder::PuzzleBoards : SavedFolder::OtherBoards;
    return GuardedFiles::Try("the board was not saved", [&] { SavedTexts::Save(folder, name, text); });
}

} // namespace ProgressStore

[[maybe_unused]] static const bool answersSave =
    App::AddCommand("save", [](const std::string&) { ProgressStore::SaveProgress(); });
