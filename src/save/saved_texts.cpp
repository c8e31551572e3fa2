#include "save/saved_texts.h"

#include "save/file_names.h"
#include "save/kit/save_kit.h"

namespace {

constexpr std::string_view Ending = ".saved";

std::string FolderName(SavedFolder folder) {
    switch (folder) {
    case SavedFolder::PuzzleBoards: return "saved/puzzle-boards/";
    case SavedFolder::OtherBoards: return "saved/boards/";
    case SavedFolder::Campaigns: return "saved/campaigns/";
    case SavedFolder::SharedCampaigns: return "saved/shared-campaigns/";
    }
    return "saved/";
}

std::string FileOf(SavedFolder folder, const std::string& name) {
    return FolderName(folder) + FileNameOf(name) + std::string(Ending);
}

} // namespace

List<std::string> SavedTexts::Names(SavedFolder folder) {
    List<std::string> names;
    if (!SaveKitApi::Exists(FolderName(folder))) return names;
    for (const std::string& file : SaveKitApi::ListFiles(FolderName(folder))) {
        if (file.ends_with(Ending)) names.Add(NameOfFile(file.substr(0, file.size() - Ending.size())));
    }
    return names;
}

std::string SavedTexts::Load(SavedFolder folder, const std::string& name) {
    return SaveKitApi::Load<std::string>(FileOf(folder, name));
}

void SavedTexts::Save(SavedFolder folder, const std::string& name, const std::string& text) {
    SaveKitApi::SaveValue(text, FileOf(folder, name));
}

void SavedTexts::Delete(SavedFolder folder, const std::string& name) {
    SaveKitApi::Delete(FileOf(folder, name));
}
