// The content of a save file: entries one after the other, each holding one value under a tag, without
// anything before, between or behind them.
#pragma once

#include "save/kit/save_kit_shapes.h"

#include <deque>
#include <span>

struct SaveKitEntry {
    std::string_view tag;
    std::string_view bytes; // the whole entry
    std::string_view body;  // type keys and value
};

// Goes from entry to entry without looking at their values.
class SaveKitScanner {
public:
    explicit SaveKitScanner(std::string_view content) : rest(content) {}

    // False behind the last entry. Throws SaveKitCorruptDataException where no entry begins.
    bool Next();
    bool Seek(std::string_view tag);

    SaveKitEntry entry;
    bool cutOff = false; // the content ends inside its last entry

private:
    std::string_view rest;
};

// The same content, ready to be changed.
class SaveKitEntries {
public:
    explicit SaveKitEntries(std::string content);
    SaveKitEntries(const SaveKitEntries&) = delete;
    SaveKitEntries& operator=(const SaveKitEntries&) = delete;

    const SaveKitEntry* Find(std::string_view tag) const;
    // Takes the place of the entry with the same tag and moves to the front; a new tag goes to the end.
    void Put(std::string entry);
    void Remove(std::string_view tag);

    std::string Content() const;
    bool IsTruncated() const { return lostItsEnd; } // the last entry was cut off and is left out

private:
    std::deque<std::string> texts; // what the entries look at
    std::vector<SaveKitEntry> entries;
    bool lostItsEnd = false;
};

// All that are whole, wherever they begin: in damaged content one may not follow the other, or lie in it.
List<std::string> FindWholeEntries(std::string_view content);

// With a password the value is enciphered; its tag and type stay readable.
std::string BuildEntry(std::string_view tag, std::span<const std::uint8_t> keys, std::string_view value,
                       const std::string* password);

template<class Shape>
std::string BuildEntry(std::string_view tag, const auto& value, const std::string* password = nullptr) {
    SaveKitWriter writer;
    Shape::Write(writer, value);
    return BuildEntry(tag, Shape::keys, writer.bytes, password);
}

// Compares the type keys and gives the bytes behind them; `deciphered` keeps them when they had to be
// deciphered.
SaveKitReader OpenEntry(const SaveKitEntry& entry, std::span<const std::uint8_t> keys,
                        const std::string& password, std::string& deciphered);

template<class Shape>
typename Shape::Type ReadEntry(const SaveKitEntry& entry, const std::string& password = "") {
    std::string deciphered;
    SaveKitReader reader = OpenEntry(entry, Shape::keys, password, deciphered);
    return Shape::Read(reader);
}
