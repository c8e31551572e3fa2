#include "save/game_data.h"

#include "data/levels/level_grids.h"
#include "data/levels/level_text.h"
#include "data/state/board_origin.h"
#include "engine/base/files.h"
#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/objects/resources.h"
#include "save/file_names.h"
#include "save/guarded_files.h"
#include "save/kit/save_kit.h"
#include "save/saved_texts.h"

namespace {

const char* FolderOf(int mode) {
    return mode == Modes::Puzzle ? "levels/puzzle/" : "levels/journey/";
}

std::string ReadBundled(const std::string& folder, const std::string& name) {
    Ref<TextAsset> asset = Resources::Load<TextAsset>(folder + FileNameOf(name));
    if (!asset) throw SaveKitNotFoundException("the game has no " + folder + name);
    // The copy is a convenience: without room for it the level can still be played.
    try {
        SaveKitApi::SaveValue(asset->text, "bundled/" + GameData::LevelRecordFile(name));
    } catch (const FileError& error) {
        Log::Error(std::string("no copy of the level was saved: ") + error.what());
    }
    return asset->text;
}

void LoadCampaign(SavedFolder folder, const std::string& name) {
    ToOpen.campaignText = SavedTexts::Load(folder, name);
}

} // namespace

namespace GameData {

const std::string& BuildLevelText() {
    FindBoss(InPlay);
    return ToOpen.levelText = LevelTextOf(InPlay);
}

void LoadBundledLevel(const std::string& name) {
    ToOpen.levelText = ReadBundled(FolderOf(InPlay.mode), name);
}

std::string TitleOfBundledLevel(int mode, int level) {
    const auto text = Resources::Load<TextAsset>(FolderOf(mode) + FileNameOf("level-" + ToText(level)));
    return ReadLevelText(text->text).title;
}

void LoadBundledCampaign(const std::string& name) {
    ToOpen.campaignText = ReadBundled("campaigns/", name);
}

void LoadNumberedCampaign(int number) {
    ToOpen.campaignText = ReadBundled("packs/", ToText(number));
}

std::string LevelRecordFile(const std::string& name) {
    return FileNameOf(name) + ".level";
}

std::string SlotRecord(int slot) {
    return "slot-" + ToText(slot);
}

void LoadLevelRecord(const std::string& name) {
    const std::unique_ptr<SaveKitEntries> entries = GuardedFiles::Read(LevelRecordFile(name));
    const SaveKitEntry* level = entries ? entries->Find("") : nullptr;
    if (!level) throw SaveKitNotFoundException("there is no level " + name);
    ToOpen.levelText = ReadEntry<SavedValue<std::string>>(*level);
}

void LoadCampaignFile(const std::string& name) {
    LoadCampaign(SavedFolder::Campaigns, name);
}
void LoadCampaignFileB(const std::string& name) {
    LoadCampaign(SavedFolder::SharedCampaigns, name);
}

void LoadBoardFile(const std::string& name) {
    SavedFolder folder = Editing.listTab == 1 ? SavedFolder::PuzzleBoards : SavedFolder::OtherBoards;
    ToOpen.levelText = IsUnderTest() ? SavedTexts::Load(folder, name) : ReadBundled("boards/", name);
}

} // namespace GameData
