#include "save/progress_store.h"

#include "data/state/game_state.h"
#include "engine/program/app.h"
#include "save/file_names.h"
#include "save/game_data.h"
#include "save/guarded_files.h"
#include "save/kit/save_kit.h"
#include "save/saved_tables.h"
#include "save/saved_texts.h"

namespace {

// A dot stands in no name that FileNameOf gives, so no player can hit another kind of file.
constexpr const char* CurrentPlayerFile = "current.player";

SaveKitSettings ProgressSettings() {
    return SaveKitSettings(FileNameOf(Player.name) + ".progress");
}

std::optional<std::string> RememberedPlayer() {
    try {
        return SaveKitApi::Load<std::string>(CurrentPlayerFile);
    } catch (const Failure&) {
        return {}; // the first start, or a damaged file: its only value is about to be written anew
    }
}

void RememberPlayer() {
    if (RememberedPlayer() != Player.name) SaveKitApi::SaveValue(Player.name, CurrentPlayerFile);
}

} // namespace

namespace ProgressStore {

bool SaveProgress() {
    SwapMenuChoice();
    const bool saved = GuardedFiles::Save(GuardedFiles::Kept::Progress, [] {
        GuardedFiles::Change(ProgressSettings(), [](SaveKitEntries& entries) {
            for (const SavedField& field : ProgressFields()) entries.Put(field.Entry());
        });
        RememberPlayer(); // last: until now the next start would have found the old progress, whole
    });
    SwapMenuChoice();
    if (saved) DeleteForgottenBoards();
    return saved;
}

bool LoadProgress() {
    std::unique_ptr<SaveKitEntries> entries;
    GuardedFiles::Try("the progress was not read", [&] {
        Player.name = RememberedPlayer().value_or(Player.name);
        entries = GuardedFiles::Read(ProgressSettings());
    });
    if (!entries) return false;
    for (const SavedField& field : ProgressFields()) {
        const SaveKitEntry* entry = entries->Find(field.tag);
        if (entry) GuardedFiles::ReadOrKeep(field, *entry)();
    }
    return true;
}

bool SaveProgressFileName() {
    return GuardedFiles::Try("the player's name was not saved", RememberPlayer);
}

std::string ProgressFile() {
    return SaveKitStorage::Read(ProgressSettings()).value_or("");
}

bool ReplaceProgressFile(const std::string& content) {
    return GuardedFiles::Try("the copy of the progress was not taken over", [&] {
        SaveKitEntries entries(content);
        if (entries.LostItsEnd() || !entries.Find(ProgressFields()[0].tag)) {
            throw SaveKitCorruptDataException("it holds no whole progress");
        }
        SaveKitStorage::Write(ProgressSettings(), content);
    });
}

bool SaveLevelRecord(const std::string& name) {
    bool isCampaign = InPlay.boardKind == BoardKinds::Campaign;
    std::string text = isCampaign ? ToOpen.campaignText : GameData::BuildLevelText();
    bool saved = GuardedFiles::Try("the level was not saved",
                                   [&] { SaveKitApi::SaveValue(text, GameData::LevelRecordFile(name)); });
    return SaveProgress() && saved;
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
