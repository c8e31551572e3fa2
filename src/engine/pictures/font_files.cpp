/*
 * Searches the font folders of the system and picks files by name. The search runs once, at the
 * first question, and its result stays for the whole run, as do the choices of Medium, Bold and
 * Others. Fonts installed later are therefore not noticed until the next start.
 */
#include "engine/pictures/font_files.h"

#include "engine/base/log.h"
#include "engine/base/text.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <map>

namespace fs = std::filesystem;

namespace {

// A variable that is set but empty counts as missing.
std::string Setting(const char* name, const std::string& otherwise) {
    const char* value = std::getenv(name);
    return value && *value ? value : otherwise;
}

// All fonts of the system by file name. If several have the same name, the first one found.
std::map<std::string, std::string> FindAll() {
    // The order matters: the first file of a name wins, so a system font hides a user's font with
    // the same file name.
    std::vector<std::string> folders = {"/usr/share/fonts"};
    for (const std::string& data : Split(Setting("XDG_DATA_DIRS", "/usr/local/share"), ':')) {
        folders.push_back(data + "/fonts");
    }
    const std::string home = Setting("HOME", "/nowhere");
    folders.push_back(Setting("XDG_DATA_HOME", home + "/.local/share") + "/fonts");
    folders.push_back(home + "/.fonts");
    std::map<std::string, std::string> found;
    for (const std::string& folder : folders) {
        // With an error code, a missing folder skips the loop instead of throwing. An error on the
        // way ends this folder, but keeps what was found.
        std::error_code error;
        constexpr auto Options =
            fs::directory_options::follow_directory_symlink | fs::directory_options::skip_permission_denied;
        fs::recursive_directory_iterator entry(folder, Options, error);
        for (; !error && entry != fs::recursive_directory_iterator(); entry.increment(error)) {
            const std::string ending = entry->path().extension();
            // Compares exactly, so a file ending in ".TTF" is passed over.
            if (ending == ".ttf" || ending == ".otf")
                found.try_emplace(entry->path().filename(), entry->path());
        }
    }
    return found;
}

const std::map<std::string, std::string>& All() {
    static const std::map<std::string, std::string> all = FindAll();
    return all;
}

// Empty: there is no such font.
std::string Find(const std::string& name) {
    const auto found = All().find(name);
    return found == All().end() ? "" : found->second;
}

// Tries the exact weight first, then the file with variable weight, then the regular one. So
// Medium and Bold can end up with the same file.
std::string TextFont(const std::string& weight) {
    for (const std::string& name :
         {"Quicksand-" + weight + ".ttf", "Quicksand-" + weight + ".otf", std::string("Quicksand[wght].ttf"),
          std::string("Quicksand-Regular.ttf"), std::string("Quicksand-Regular.otf")}) {
        if (const std::string file = Find(name); !file.empty()) return file;
    }
    Log::Warning("the font Quicksand is not installed: letters look different");
    for (const char* name : {"DejaVuSans-Bold.ttf", "DejaVuSans.ttf", "LiberationSans-Bold.ttf"}) {
        if (const std::string file = Find(name); !file.empty()) return file;
    }
    // The last resort is the first font by file name, whatever it looks like.
    return All().empty() ? "" : All().begin()->second;
}

} // namespace

namespace FontFiles {

const std::string& Medium() {
    // Kept after the first call, so the warning about a missing font comes at most once for each
    // weight.
    static const std::string file = TextFont("Medium");
    return file;
}
const std::string& Bold() {
    static const std::string file = TextFont("Bold");
    return file;
}

// Names that are not installed are left out, so the list can be empty.
const std::vector<std::string>& Others() {
    static const std::vector<std::string> files = [] {
        std::vector<std::string> found;
        for (const char* name : {"DejaVuSans.ttf", "DroidSansFallbackFull.ttf"}) {
            if (const std::string file = Find(name); !file.empty()) found.push_back(file);
        }
        return found;
    }();
    return files;
}

} // namespace FontFiles
