#include "save/saved_texts.h"

#include "engine/base/files.h"
#include "save/file_names.h"
#include "save/guarded_files.h"
#include "save/kit/save_kit.h"

#include <algorithm>
#include <unordered_set>

namespace {

constexpr std::string_view Ending = ".saved";
constexpr const char* idTag = "Id";

std::string FolderName(SavedFolder folder) {
    switch (folder) {
    case SavedFolder::PuzzleBoards: return "saved/puzzle-boards/";
    case SavedFolder::OtherBoards: return "saved/boards/";
    case SavedFolder::Campaigns: return "saved/campaigns/";
    case SavedFolder::SharedCampaigns: return "saved/shared-campaigns/";
    }
    return "saved/";
}

List<std::string> FilesIn(SavedFolder folder) {
    List<std::string> files;
    if (SaveKitApi::Exists(FolderName(folder))) files = SaveKitApi::ListFiles(FolderName(folder));
    std::erase_if(files, [](const std::string& file) { return !file.ends_with(Ending); });
    return files;
}

std::string NameIn(const std::string& file) {
    return NameOfFile(file.substr(0, file.size() - Ending.size()));
}

} // namespace

// Players may copy files here by hand, such as "Castle (2)". Such a file is renamed to what the game would
// call it.
std::string SavedTexts::FileOf(SavedFolder folder, const std::string& name) {
    const std::string usual = FolderName(folder) + FileNameOf(name) + std::string(Ending);
    if (SaveKitApi::Exists(usual)) return usual;
    for (const std::string& file : FilesIn(folder)) {
        if (NameIn(file) != name) continue;
        const std::string data = Files::DataFolder() + "/";
        Files::Move(data + FolderName(folder) + file, data + usual);
        break;
    }
    return usual;
}

List<std::string> SavedTexts::Names(SavedFolder folder) {
    List<std::string> names;
    std::unordered_set<std::string> found; // there may be thousands
    for (const std::string& file : FilesIn(folder)) {
        if (const std::string name = NameIn(file); found.insert(name).second) names.Add(name);
    }
    std::ranges::sort(names); // the files sort "Gate 2" before "Gate"
    return names;
}

bool SavedTexts::Exists(SavedFolder folder, const std::string& name) {
    return GuardedFiles::Exists(FileOf(folder, name));
}

std::string SavedTexts::Load(SavedFolder folder, const std::string& name) {
    const std::string file = FileOf(folder, name);
    GuardedFiles::Exists(file); // from now on the game knows this content
    return SaveKitApi::Load<std::string>(file);
}

void SavedTexts::Save(SavedFolder folder, const std::string& name, const std::string& text) {
    GuardedFiles::SaveOrThrow(FileOf(folder, name), BuildEntry<SavedValue<std::string>>("", text));
}

void SavedTexts::Delete(SavedFolder folder, const std::string& name) {
    GuardedFiles::Delete(FileOf(folder, name));
}

std::string SavedTexts::IdOf(const std::string& sharedCampaign) {
    const std::string entry = FileOf(SavedFolder::SharedCampaigns, sharedCampaign) + "?tag=" + idTag;
    return SaveKitApi::Exists(entry) ? SaveKitApi::Load<std::string>(entry) : "";
}

void SavedTexts::SaveId(const std::string& sharedCampaign, const std::string& id) {
    GuardedFiles::SaveOrThrow(FileOf(SavedFolder::SharedCampaigns, sharedCampaign),
                              BuildEntry<SavedValue<std::string>>(idTag, id));
}
