/*
 * Takes an identifier apart into a path and its settings. SaveKitSettings splits it at the
 * question mark, hands the first part to SaveKitFilename and each pair after it to Apply, which
 * refuses what it doesn't know. SaveKitFilename starts out as the data folder and then overwrites
 * the parts that the path determines. The kind of a path is judged by its spelling, not by what is
 * on the disk.
 */
#include "save/kit/save_kit_settings.h"

#include "engine/base/files.h"
#include "engine/base/preferences.h"
#include "engine/base/text.h"
#include "save/kit/save_kit_errors.h"

#include <algorithm>
#include <cctype>

namespace {

std::string Lowered(std::string text) {
    std::ranges::transform(text, text.begin(), [](unsigned char letter) { return std::tolower(letter); });
    return text;
}

bool IsSeparator(char letter) {
    return letter == '/' || letter == '\\';
}

// The path must not be empty, because its last letter is read. A bare "http:" counts as a file.
SaveKitPathKind KindOf(const std::string& path) {
    std::string start = Lowered(path.substr(0, 6));
    if ((start.starts_with("http:") && path.size() > 5) || (start == "https:" && path.size() > 6)) {
        return SaveKitPathKind::WebAddress;
    }
    return IsSeparator(path.back()) ? SaveKitPathKind::Folder : SaveKitPathKind::File;
}

// Only a whole step counts: "a..b" passes, while "a/../b" is refused although it would stay
// inside.
bool LeavesItsFolder(const std::string& path) {
    std::vector<std::string> steps = Split(Replaced(path, "\\", "/"), '/');
    return std::ranges::find(steps, "..") != steps.end();
}

} // namespace

// Members are set in the order of their declaration, so baseFolder must stay declared before the
// two that copy it.
SaveKitFilename::SaveKitFilename()
    : baseFolder(Files::DataFolder()), relativePath(baseFolder), wholePath(baseFolder) {}

SaveKitFilename::SaveKitFilename(const std::string& path) : SaveKitFilename() {
    if (path.empty()) return;
    kind = KindOf(path);
    // A colon before a separator covers drives such as "C:/" and also web addresses.
    absolute = IsSeparator(path[0]) || path.find(":/") != path.npos || path.find(":\\") != path.npos;
    if (!absolute && LeavesItsFolder(path)) {
        throw SaveKitUsageException("'" + path + "' leads out of the save folder");
    }
    if (absolute) baseFolder.clear();

    std::size_t separator = path.find_last_of("/\\");
    if (separator != path.npos) directory = path.substr(0, separator);
    fileName = separator == path.npos ? path : path.substr(separator + 1);
    // "archive.tar.gz" splits into "archive.tar" and ".gz"; "notes." keeps its dot in the name,
    // and ".bytes" is all extension.
    std::size_t dot = fileName.rfind('.');
    if (dot != fileName.npos && dot + 1 < fileName.size()) {
        extension = fileName.substr(dot);
        fileName.resize(dot);
    }
    // The last separator becomes a slash, so "a\b.txt" and "a/b.txt" share one key among the
    // preferences.
    relativePath = directory.empty() ? FileNameWithExtension() : directory + "/" + FileNameWithExtension();
    wholePath = absolute ? path : baseFolder + "/" + relativePath;
}

std::string SaveKitFilename::FolderPath() const {
    if (absolute) return directory;
    return directory.empty() ? baseFolder : baseFolder + "/" + directory;
}

SaveKitSettings::SaveKitSettings(const std::string& identifier) {
    std::vector<std::string> parts = Split(identifier, '?');
    if (parts.size() > 2) throw SaveKitUsageException("'" + identifier + "' has more than one question mark");
    if (parts[0].empty() && parts.size() > 1)
        throw SaveKitUsageException("'" + identifier + "' names no file");
    file = SaveKitFilename(parts[0]);
    // Set before the pairs are read, so that a password in the identifier replaces it. It has no
    // effect unless encrypt is true.
    password = Preferences::GetText("SavePassword", "lantern-and-moss");
    if (parts.size() == 1) return;
    for (const std::string& pair : Split(parts[1], '&')) {
        // There is no escaping: "password=a=b" has three sides and is refused.
        std::vector<std::string> sides = Split(pair, '=');
        if (sides.size() != 2)
            throw SaveKitUsageException("'" + identifier + "' has a setting without a value");
        // Names ignore case but values don't: "Encrypt=true" works, "encrypt=True" throws. If a
        // name is repeated, the last value wins.
        Apply(Lowered(sides[0]), sides[1]);
    }
}

void SaveKitSettings::Apply(const std::string& key, const std::string& value) {
    if (key == "tag") {
        tag = value;
    } else if (key == "password") {
        password = value;
    } else if (key == "encrypt" && (value == "true" || value == "false")) {
        encrypt = value == "true";
    } else if (key == "location" && value == "playerprefs") {
        location = SaveKitLocation::PlayerPrefs;
    } else if (key == "location" && value == "file") {
        location = SaveKitLocation::File;
    } else if (key == "location" && value == "resources") {
        location = SaveKitLocation::Resources;
    } else {
        throw SaveKitUsageException("'" + key + "=" + value + "' is no setting of a saved value");
    }
}
