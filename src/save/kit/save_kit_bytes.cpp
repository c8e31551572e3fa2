#include "save/kit/save_kit_bytes.h"

#include <limits>

void SaveKitWriter::Write(char16_t value) {
    if (value < 0x80) {
        bytes += static_cast<char>(value);
    } else if (value < 0x800) {
        bytes += static_cast<char>(0xC0 | value >> 6);
        bytes += static_cast<char>(0x80 | (value & 0x3F));
    } else {
        bytes += static_cast<char>(0xE0 | value >> 12);
        bytes += static_cast<char>(0x80 | (value >> 6 & 0x3F));
        bytes += static_cast<char>(0x80 | (value & 0x3F));
    }
}

// Writes the length in groups of seven bits, the lowest first. Bit 7 is set if another group follows.
void SaveKitWriter::WriteText(std::string_view text) {
    std::size_t length = text.size();
    for (; length >= 0x80; length >>= 7) bytes += static_cast<char>(0x80 | (length & 0x7F));
    bytes += static_cast<char>(length);
    bytes += text;
}

void SaveKitWriter::Write(const SavedPicture& picture) {
    Write(std::uint8_t(5)); // the number of properties
    WriteBlock(picture.png);
    Write(picture.filterMode);
    Write(picture.anisoLevel);
    Write(picture.wrapMode);
    Write(picture.mipMapBias);
}

void SaveKitWriter::WriteCount(std::size_t count) {
    if (count > std::numeric_limits<std::int32_t>::max()) throw SaveKitUsageException("too much to be saved");
    Write(static_cast<std::int32_t>(count));
}

void SaveKitWriter::WriteBlock(std::string_view block) {
    WriteCount(block.size());
    bytes += block;
}

std::string_view SaveKitReader::Take(std::size_t length) {
    if (length > bytes.size()) throw SaveKitCorruptDataException("the saved data ends too early");
    std::string_view taken = bytes.substr(0, length);
    bytes.remove_prefix(length);
    return taken;
}

template<> bool SaveKitReader::Read<bool>() {
    return Read<std::uint8_t>() != 0;
}

template<> char16_t SaveKitReader::Read<char16_t>() {
    auto next = [this] { return Read<std::uint8_t>() & 0x3F; };
    int first = Read<std::uint8_t>();
    if (first < 0x80) return static_cast<char16_t>(first);
    if (first < 0xE0) return static_cast<char16_t>((first & 0x1F) << 6 | next());
    int second = next();
    return static_cast<char16_t>((first & 0x0F) << 12 | second << 6 | next());
}

template<> std::string SaveKitReader::Read<std::string>() {
    return std::string(ReadText());
}

template<> SavedPicture SaveKitReader::Read<SavedPicture>() {
    SavedPicture picture;
    int properties = Read<std::uint8_t>();
    if (properties > 0) picture.png = ReadBlock();
    if (properties > 1) picture.filterMode = Read<std::int32_t>();
    if (properties > 2) picture.anisoLevel = Read<std::int32_t>();
    if (properties > 3) picture.wrapMode = Read<std::int32_t>();
    if (properties > 4) picture.mipMapBias = Read<float>();
    if (properties > 5) Take(Left()); // newer properties of unknown length
    return picture;
}

std::string_view SaveKitReader::ReadText() {
    std::size_t length = 0;
    for (int shift = 0; shift < 35; shift += 7) {
        std::uint8_t group = Read<std::uint8_t>();
        length |= std::size_t(group & 0x7F) << shift;
        if (group < 0x80) return Take(length);
    }
    throw SaveKitCorruptDataException("a saved text has no length");
}

std::size_t SaveKitReader::ReadCount() {
    auto count = Read<std::int32_t>();
    if (count < 0 || static_cast<std::size_t>(count) > Left()) {
        throw SaveKitCorruptDataException("a saved list counts more elements than there are bytes");
    }
    return static_cast<std::size_t>(count);
}

std::string_view SaveKitReader::ReadBlock() {
    return Take(ReadCount());
}
