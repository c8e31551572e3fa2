#include "save/kit/save_kit.h"

#include "engine/base/files.h"
#include "engine/base/preferences.h"

namespace {

void RefuseResources(const SaveKitSettings& settings) {
    if (settings.location == SaveKitLocation::Resources) {
        throw SaveKitUsageException("the game's own files can be neither deleted nor renamed");
    }
}

void RefuseFolder(const SaveKitSettings& settings) {
    if (settings.file.kind == SaveKitPathKind::Folder)
        throw SaveKitUsageException("the preferences have no folders");
}

std::string FolderToList(const std::string& identifier) {
    SaveKitSettings settings(identifier);
    if (settings.location != SaveKitLocation::File || settings.file.kind != SaveKitPathKind::Folder) {
        throw SaveKitUsageException("'" + identifier + "' is no folder that can be listed");
    }
    return settings.file.FolderPath();
}

// True if the file exists, even if it is damaged.
bool IsThere(const SaveKitSettings& settings) {
    const SaveKitFilename& file = settings.file;
    if (settings.location == SaveKitLocation::PlayerPrefs) return Preferences::HasKey(file.relativePath);
    if (settings.location == SaveKitLocation::Resources) return SaveKitStorage::Read(settings).has_value();
    return file.kind == SaveKitPathKind::Folder ? Files::FolderExists(file.FolderPath())
                                                : Files::Exists(file.wholePath);
}

} // namespace

namespace SaveKitApi {

void SaveEntry(const SaveKitSettings& settings, std::string entry) {
    if (settings.tag.empty()) return SaveKitStorage::Write(settings, entry);
    SaveKitStorage::Change(settings, [&](SaveKitEntries& entries) { entries.Put(std::move(entry)); });
}

void SaveBytes(std::string_view bytes, const std::string& identifier) {
    SaveKitStorage::Write(SaveKitSettings(identifier), bytes);
}

std::string LoadBytes(const std::string& identifier) {
    SaveKitSettings settings(identifier);
    std::optional<std::string> content = SaveKitStorage::Read(settings);
    if (!content && settings.location != SaveKitLocation::PlayerPrefs) {
        throw SaveKitNotFoundException("nothing is saved as " + identifier);
    }
    return content.value_or("");
}

bool Exists(const std::string& identifier) {
    SaveKitSettings settings(identifier);
    if (settings.file.kind == SaveKitPathKind::WebAddress) return false;
    if (settings.tag.empty()) return IsThere(settings);
    std::optional<std::string> content = SaveKitStorage::Read(settings);
    return content && SaveKitScanner(*content).Seek(settings.tag);
}

void Delete(const std::string& identifier) {
    SaveKitSettings settings(identifier);
    RefuseResources(settings);
    if (!settings.tag.empty()) {
        if (!Exists(identifier)) return;
        SaveKitStorage::Change(settings, [&](SaveKitEntries& entries) { entries.Remove(settings.tag); });
    } else if (settings.location == SaveKitLocation::PlayerPrefs) {
        RefuseFolder(settings);
        Preferences::DeleteKey(settings.file.relativePath);
    } else if (settings.file.kind != SaveKitPathKind::WebAddress) {
        Files::Delete(settings.file.wholePath);
    }
}

void Rename(const std::string& from, const std::string& to) {
    SaveKitSettings old(from), renamed(to);
    RefuseResources(old);
    if (!old.tag.empty()) throw SaveKitUsageException("a single value cannot be renamed");
    if (old.location == SaveKitLocation::PlayerPrefs) RefuseFolder(old);
    if (renamed.location != old.location || renamed.file.kind != old.file.kind) {
        throw SaveKitUsageException("'" + from + "' cannot become '" + to + "'");
    }
    if (renamed.file.wholePath == old.file.wholePath || !IsThere(old)) return;
    if (IsThere(renamed)) throw FileAccessDenied("'" + to + "' exists already");
    if (old.location == SaveKitLocation::PlayerPrefs) {
        Preferences::SetText(renamed.file.relativePath, Preferences::GetText(old.file.relativePath));
        Preferences::DeleteKey(old.file.relativePath);
    } else if (old.file.kind == SaveKitPathKind::Folder) {
        Files::Move(old.file.FolderPath(), renamed.file.FolderPath());
    } else {
        Files::Move(old.file.wholePath, renamed.file.wholePath);
    }
}

List<std::string> ListFiles(const std::string& folder) {
    return Files::ListFiles(FolderToList(folder));
}
List<std::string> ListFolders(const std::string& folder) {
    return Files::ListFolders(FolderToList(folder));
}

} // namespace SaveKitApi
