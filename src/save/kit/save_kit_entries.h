// The content of a save file: a sequence of entries with nothing between them. Each entry has a tag and one
// value.
#pragma once

#include "save/kit/save_kit_shapes.h"

#include <deque>
#include <span>

struct SaveKitEntry {
    std::string_view tag;
    std::string_view bytes; // the whole entry
    std::string_view body;  // type keys and value
};

// Steps through the entries without reading their values.
class SaveKitScanner {
public:
    explicit SaveKitScanner(std::string_view content) : rest(content) {}

    // False: there are no more entries. Throws SaveKitCorruptDataException if no entry starts here.
    bool Next();
    bool Seek(std::string_view tag);

    SaveKitEntry entry;
    bool cutOff = false; // the content ends inside its last entry

private:
    std::string_view rest;
};

// The entries of a file, for searching and changing.
class SaveKitEntries {
public:
    explicit SaveKitEntries(std::string content);
    SaveKitEntries(const SaveKitEntries&) = delete;
    SaveKitEntries& operator=(const SaveKitEntries&) = delete;

    const SaveKitEntry* Find(std::string_view tag) const;
    // Replaces the entry with the same tag and moves it to the front. An entry with a new tag goes to the
    // end.
    void Put(std::string entry);
    void Remove(std::string_view tag);

    std::string Content() const;
    bool IsTruncated() const { return truncated; } // the last entry was cut off and is left out

private:
    std::deque<std::string> texts; // the text that `entries` point into
    std::vector<SaveKitEntry> entries;
    bool truncated = false;
};

// Finds all undamaged entries in damaged content, where other bytes may be between them. An entry with a
// damaged length may contain others. They count only if their tags are missing outside: a text of another
// player may look like an entry.
List<std::string> FindWholeEntries(std::string_view content);

// With a password, the value is encrypted; its tag and type stay readable.
std::string BuildEntry(std::string_view tag, std::span<const std::uint8_t> keys, std::string_view value,
                       const std::string* password);

template<class Shape>
std::string BuildEntry(std::string_view tag, const auto& value, const std::string* password = nullptr) {
    SaveKitWriter writer;
    Shape::Write(writer, value);
    return BuildEntry(tag, Shape::keys, writer.bytes, password);
}

// Checks the type keys and returns a reader for the value. `deciphered` holds the bytes of an encrypted
// value, so it must live as long as the reader.
SaveKitReader OpenEntry(const SaveKitEntry& entry, std::span<const std::uint8_t> keys,
                        const std::string& password, std::string& deciphered);

template<class Shape>
typename Shape::Type ReadEntry(const SaveKitEntry& entry, const std::string& password = "") {
    std::string deciphered;
    SaveKitReader reader = OpenEntry(entry, Shape::keys, password, deciphered);
    return Shape::Read(reader);
}
