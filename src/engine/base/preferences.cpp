#include "engine/base/preferences.h"

#include "engine/base/containers.h"
#include "engine/base/files.h"
#include "engine/base/log.h"
#include "engine/base/text.h"

#include <algorithm>
#include <cstdlib>
#include <map>
#include <optional>
#include <utility>

namespace {

struct Line {
    std::string text;               // as it is in the file, with its end
    std::optional<std::string> key; // none: a note of the player
    std::string value;
};

struct Store {
    std::string path;
    List<Line> lines;
    std::map<std::string, std::optional<std::string>>
        changes; // not written yet; nothing: the key was deleted
};

// One "key=value" in each line. A backslash comes before characters that would end the key or the line.
std::string Escaped(const std::string& text) {
    std::string escaped;
    for (char letter : text) {
        if (letter == '\\' || letter == '=') escaped += '\\';
        if (letter == '\n')
            escaped += "\\n";
        else
            escaped += letter;
    }
    return escaped;
}

List<Line> ParseLines(std::string text) {
    if (!text.empty() && !text.ends_with('\n')) text += '\n'; // some editors leave the last line without one
    List<Line> lines;
    Line line;
    std::string part;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char letter = text[i];
        line.text += letter;
        if (letter == '\\' && text[i + 1] != '\n') {
            const char next = text[++i];
            line.text += next;
            part += next == 'n' ? '\n' : next;
        } else if (letter == '=' && !line.key) {
            line.key = std::exchange(part, "");
        } else if (letter == '\n') {
            line.value = std::exchange(part, "");
            lines.Add(std::exchange(line, {}));
        } else {
            part += letter;
        }
    }
    return lines;
}

// If a key is there twice, the last one counts.
Line* FindLine(Store& store, const std::string& key) {
    const auto found = std::find_if(store.lines.rbegin(), store.lines.rend(),
                                    [&](const Line& line) { return line.key == key; });
    return found == store.lines.rend() ? nullptr : &*found;
}

void Change(Store& store, const std::string& key, const std::optional<std::string>& value) {
    if (!value) {
        std::erase_if(store.lines, [&](const Line& line) { return line.key == key; });
        return;
    }
    Line* line = FindLine(store, key);
    if (!line) line = &store.lines.emplace_back();
    *line = {Escaped(key) + "=" + Escaped(*value) + "\n", key, *value};
}

// If there is no file, the lines in memory stay.
void ReadFile(Store& store) try {
    store.lines = ParseLines(Files::Read(store.path));
} catch (const FileNotFound&) {
}

void Write(Store& store) {
    if (store.changes.empty()) return;
    const auto changes = std::exchange(store.changes, {});
    try {
        ReadFile(store);
        for (const auto& [key, value] : changes) Change(store, key, value);
        std::string text;
        for (const Line& line : store.lines) text += line.text;
        Files::Replace(store.path, text);
    } catch (const FileError& error) {
        Log::Warning(std::string("the preferences were not saved: ") + error.what());
        store.changes = changes;
    }
}

// Reads the file when it is first needed, and again when the data folder changes.
Store& Current() {
    static Store store;
    std::string path = Files::DataFolder() + "/preferences";
    if (store.path == path) return store;
    if (store.path.empty()) std::atexit(Preferences::Save);
    Write(store);
    store = {path, {}, {}};
    try {
        ReadFile(store);
    } catch (const FileError& error) {
        Log::Warning(std::string("the preferences were not read: ") + error.what());
    }
    return store;
}

} // namespace

namespace Preferences {

bool HasKey(const std::string& key) {
    return FindLine(Current(), key) != nullptr;
}

std::string GetText(const std::string& key, const std::string& otherwise) {
    const Line* line = FindLine(Current(), key);
    return line ? line->value : otherwise;
}

int GetInt(const std::string& key, int otherwise) {
    TryParseInt(GetText(key), otherwise);
    return otherwise;
}

void SetText(const std::string& key, const std::string& value) {
    Store& store = Current();
    const Line* line = FindLine(store, key);
    if (line && line->value == value) return;
    Change(store, key, value);
    store.changes[key] = value;
}

void SetInt(const std::string& key, int value) {
    SetText(key, ToText(value));
}

void DeleteKey(const std::string& key) {
    Store& store = Current();
    if (!FindLine(store, key)) return;
    Change(store, key, std::nullopt);
    store.changes[key] = std::nullopt;
}

void Save() {
    Write(Current());
}

} // namespace Preferences
