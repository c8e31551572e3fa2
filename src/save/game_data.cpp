#include "save/game_data.h"

#include "data/levels/level_grids.h"
#include "data/levels/level_text.h"
#include "data/state/in_play.h"
#include "engine/base/files.h"
#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/objects/resources.h"
#include "save/file_names.h"
#include "save/guarded_files.h"
#include "save/kit/save_kit.h"

namespace {

const char* FolderOf(int mode) {
    return mode == Modes::Puzzle ? "levels/puzzle/" : "levels/journey/";
}

std::string ReadBundled(const std::string& folder, const std::string& name) {
    Ref<TextAsset> asset = Resources::Load<TextAsset>(folder + FileNameOf(name));
    if (!asset) throw SaveKitNotFoundException("the game has no " + folder + name);
    // The game doesn't need the copy, so a full disk must not stop the level.
    try {
        SaveKitApi::SaveValue(asset->text, "bundled/" + GameData::LevelRecordFile(name));
    } catch (const FileError& error) {
        Log::Error(std::string("no copy of the level was saved: ") + error.what());
    }
    return asset->text;
}

} // namespace

namespace GameData {

std::string BuildLevelText() {
    FindBoss(InPlay);
    return LevelTextOf(InPlay);
}

std::string BundledLevel(int mode, const std::string& name) {
    return ReadBundled(FolderOf(mode), name);
}

std::string TitleOfBundledLevel(int mode, int level) {
    const auto text = Resources::Load<TextAsset>(FolderOf(mode) + FileNameOf("level-" + ToText(level)));
    return ReadLevelText(text->text).title;
}

std::string BundledCampaign(const std::string& name) {
    return ReadBundled("campaigns/", name);
}

std::string NumberedCampaign(int number) {
    return ReadBundled("packs/", ToText(number));
}

std::string LevelRecordFile(const std::string& name) {
    return FileNameOf(name) + ".level";
}

std::string SlotRecord(int slot) {
    return "slot-" + ToText(slot);
}

std::string LevelRecord(const std::string& name) {
    const std::unique_ptr<SaveKitEntries> entries = GuardedFiles::Read(LevelRecordFile(name));
    const SaveKitEntry* level = entries ? entries->Find("") : nullptr;
    if (!level) throw SaveKitNotFoundException("there is no level " + name);
    return ReadEntry<SavedValue<std::string>>(*level);
}

std::string FileOfKeptLevel(const std::string& name) {
    const std::unique_ptr<SaveKitEntries> entries = GuardedFiles::Read(LevelRecordFile(name));
    const SaveKitEntry* savedAs = entries ? entries->Find(SavedAsTag) : nullptr;
    if (!savedAs) return "";
    const std::string file = ReadEntry<SavedValue<std::string>>(*savedAs);
    return GuardedFiles::IsVersion(file, *entries) ? file : "";
}

} // namespace GameData
