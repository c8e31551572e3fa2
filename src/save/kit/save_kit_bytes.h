// Writes and reads values as the bytes of a save file: numbers are little-endian, texts and collections
// start with their length. Files may be damaged, so the reader compares each length with the bytes that are
// left.
#pragma once

#include "engine/base/containers.h"
#include "save/kit/save_kit_errors.h"
#include "save/kit/save_kit_types.h"

#include <bit>
#include <cstring>
#include <string>
#include <string_view>

static_assert(std::endian::native == std::endian::little, "plain values are copied as they lie in memory");

class SaveKitWriter {
public:
    std::string bytes;

    template<class T> void Write(const T& value) {
        static_assert(SaveKeyOf<T> != 0x7C, "a save file cannot hold this type");
        bytes.append(reinterpret_cast<const char*>(&value), sizeof value);
    }
    void Write(bool value) { bytes += value ? '\1' : '\0'; }
    void Write(char16_t value);
    void Write(const std::string& text) { WriteText(text); }
    void Write(const SavedPicture& picture);

    void WriteText(std::string_view text);
    void WriteCount(std::size_t count);
    void WriteBlock(std::string_view block); // writes the length as a 32-bit number, then the bytes
};

class SaveKitReader {
public:
    explicit SaveKitReader(std::string_view bytes) : bytes(bytes) {}

    std::size_t Left() const { return bytes.size(); }
    std::string_view Take(std::size_t length); // returns the next bytes; throws if there are fewer

    template<class T> T Read() {
        static_assert(SaveKeyOf<T> != 0x7C, "a save file cannot hold this type");
        T value;
        std::memcpy(&value, Take(sizeof value).data(), sizeof value);
        return value;
    }

    std::string_view ReadText();
    std::size_t ReadCount(); // for elements of at least one byte each; throws if they can't all be there
    std::string_view ReadBlock();

private:
    std::string_view bytes;
};

template<> bool SaveKitReader::Read<bool>();
template<> char16_t SaveKitReader::Read<char16_t>();
template<> std::string SaveKitReader::Read<std::string>();
template<> SavedPicture SaveKitReader::Read<SavedPicture>();
