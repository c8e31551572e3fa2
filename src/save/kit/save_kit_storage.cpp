/*
 * Moves whole contents between memory and the place that the settings choose. Change ties the rest
 * together: it calls Read, lets the caller edit the entries, and calls Write, with CopyAside in
 * between when a cut-off end of a file would be lost. CopyAside and SetAside both take their names
 * from NameBeside, but the first leaves the file in place and the second moves it away.
 */
#include "save/kit/save_kit_storage.h"

#include "engine/base/files.h"
#include "engine/base/log.h"
#include "engine/base/preferences.h"
#include "engine/base/text.h"
#include "save/kit/base64.h"

namespace {

void RefuseWebAddress(const SaveKitSettings& settings) {
    if (settings.file.kind == SaveKitPathKind::WebAddress) {
        throw SaveKitUsageException(settings.file.wholePath + " is a web address, not a place to save");
    }
}

std::string ReadPreference(const std::string& key) {
    std::string content = Base64::Decode(Preferences::GetText(key));
    // If there are only zero bytes or none, the search gives npos, and npos + 1 wraps to 0, which
    // empties the text.
    content.resize(content.find_last_not_of('\0') + 1); // removes padding; no entry ends with a zero byte
    return content;
}

std::string ResourcePath(const SaveKitFilename& file) {
    if (file.extension != ".bytes")
        throw SaveKitUsageException(file.relativePath + " does not end in .bytes");
    // The folder in the path is ignored: "a/b.bytes" is looked up as "b.bytes" directly in the
    // assets folder.
    return Files::AssetsFolder() + "/" + file.FileNameWithExtension();
}

// The names for "x" run x.damaged, x.damaged-2, x.damaged-3.
std::string NameBeside(const std::string& path, int number) {
    return path + ".damaged" + (number == 1 ? "" : "-" + ToText(number));
}

// A file that can't be read counts as different, so CopyAside goes on to the next name.
bool Holds(const std::string& path, std::string_view content) try {
    return Files::Read(path) == content;
} catch (const FileError&) {
    return false;
}

} // namespace

std::optional<std::string> SaveKitStorage::Read(const SaveKitSettings& settings) {
    RefuseWebAddress(settings);
    const SaveKitFilename& file = settings.file;
    if (settings.location == SaveKitLocation::PlayerPrefs) {
        if (!Preferences::HasKey(file.relativePath)) return {};
        return ReadPreference(file.relativePath);
    }
    // Only a missing file gives an empty result. Other errors must reach the caller, or Change
    // would take an unreadable file for a new one and write over it.
    try {
        return Files::Read(settings.location == SaveKitLocation::Resources ? ResourcePath(file)
                                                                           : file.wholePath);
    } catch (const FileNotFound&) {
        return {};
    }
}

void SaveKitStorage::Write(const SaveKitSettings& settings, std::string_view content) {
    RefuseWebAddress(settings);
    switch (settings.location) {
    case SaveKitLocation::PlayerPrefs:
        Preferences::SetText(settings.file.relativePath, Base64::Encode(content));
        break;
    case SaveKitLocation::File: Files::Replace(settings.file.wholePath, content); break;
    case SaveKitLocation::Resources: throw SaveKitUsageException("the game's own files cannot be changed");
    }
}

void SaveKitStorage::Change(const SaveKitSettings& settings,
                            const std::function<void(SaveKitEntries&)>& change) {
    std::optional<std::string> old = Read(settings);
    SaveKitEntries entries(old.value_or(""));
    change(entries);
    std::string content = entries.Content();
    // A cut-off last entry is missing from `content`, so such a file is written anew even if
    // `change` did nothing.
    if (old == content) return;
    // Must come before Write, which drops the cut-off bytes. If copying throws, the old file is
    // still untouched.
    if (entries.IsTruncated() && settings.location == SaveKitLocation::File) CopyAside(settings, *old);
    Write(settings, content);
}

std::string SaveKitStorage::CopyAside(const SaveKitSettings& settings, std::string_view content) {
    const std::string& path = settings.file.wholePath;
    // The search ends at the first name that is free or already holds this very content; in the
    // second case nothing is written.
    int number = 1;
    while (Files::Exists(NameBeside(path, number)) && !Holds(NameBeside(path, number), content)) ++number;
    const std::string copy = NameBeside(path, number);
    if (!Files::Exists(copy)) Files::Replace(copy, content);
    Log::Warning("what should not be lost of " + path + " is in " + copy);
    return copy;
}

std::string SaveKitStorage::SetAside(const SaveKitSettings& settings) {
    const std::string& path = settings.file.wholePath;
    // Here even a file with equal content is passed over, since the move needs a name that is
    // free.
    int number = 1;
    while (Files::Exists(NameBeside(path, number))) ++number;
    const std::string name = NameBeside(path, number);
    Files::Move(path, name);
    Log::Warning(path + " was put aside as " + name);
    return name;
}
