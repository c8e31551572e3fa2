#include "engine/base/preferences.h"

#include "engine/base/files.h"
#include "engine/base/log.h"
#include "engine/base/text.h"

#include <cstdlib>
#include <map>
#include <optional>
#include <utility>

namespace {

using Values = std::map<std::string, std::string>;

struct Store {
    std::string path;
    Values values;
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

Values ParseLines(std::string text) {
    Values values;
    std::string key, part;
    bool keyRead = false;
    text += '\n'; // some editors leave the last line without one
    for (std::size_t i = 0; i < text.size(); ++i) {
        char letter = text[i];
        if (letter == '\\' && i + 1 < text.size()) {
            char next = text[++i];
            part += next == 'n' ? '\n' : next;
        } else if (letter == '=' && !keyRead) {
            key = std::exchange(part, "");
            keyRead = true;
        } else if (letter == '\n') {
            if (keyRead) values[key] = part;
            part.clear();
            keyRead = false;
        } else {
            part += letter;
        }
    }
    return values;
}

// Without a file the values stay as they are.
void ReadFile(Store& store) try {
    store.values = ParseLines(Files::Read(store.path));
} catch (const FileNotFound&) {
}

void Write(Store& store) {
    if (store.changes.empty()) return;
    const auto changes = std::exchange(store.changes, {});
    try {
        ReadFile(store);
        for (const auto& [key, value] : changes) {
            if (value)
                store.values[key] = *value;
            else
                store.values.erase(key);
        }
        std::string text;
        for (const auto& [key, value] : store.values) text += Escaped(key) + "=" + Escaped(value) + "\n";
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
    return Current().values.contains(key);
}

std::string GetText(const std::string& key, const std::string& otherwise) {
    const auto& values = Current().values;
    auto found = values.find(key);
    return found == values.end() ? otherwise : found->second;
}

int GetInt(const std::string& key, int otherwise) {
    TryParseInt(GetText(key), otherwise);
    return otherwise;
}

void SetText(const std::string& key, const std::string& value) {
    Store& store = Current();
    auto [entry, isNew] = store.values.try_emplace(key, value);
    if (!isNew && entry->second == value) return;
    entry->second = value;
    store.changes[key] = value;
}

void SetInt(const std::string& key, int value) {
    SetText(key, ToText(value));
}

void DeleteKey(const std::string& key) {
    Store& store = Current();
    if (store.values.erase(key) > 0) store.changes[key] = std::nullopt;
}

void Save() {
    Write(Current());
}

} // namespace Preferences
