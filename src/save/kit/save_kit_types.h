// The types that a save file can hold. Each type has a key, one byte that comes before its values in the
// file. Never change a key: old files could no longer be read.
#pragma once

#include "engine/base/maths.h"

#include <cstdint>
#include <string>

struct Vector4 {
    float x = 0, y = 0, z = 0, w = 0;
    bool operator==(const Vector4&) const = default;
};

struct Color32 {
    std::uint8_t r = 0, g = 0, b = 0, a = 255;
    bool operator==(const Color32&) const = default;
};

// A picture as a PNG file, and how it is drawn.
struct SavedPicture {
    std::string png;
    std::int32_t filterMode = 1;
    std::int32_t anisoLevel = 1;
    std::int32_t wrapMode = 0;
    float mipMapBias = 0;
    bool operator==(const SavedPicture&) const = default;
};

// The key of this type. 15, 16, 18 and 21 to 25 belong to types that are never stored.
template<class T> inline constexpr std::uint8_t SaveKeyOf = 0x7C; // none
template<> inline constexpr std::uint8_t SaveKeyOf<std::uint8_t> = 0;
template<> inline constexpr std::uint8_t SaveKeyOf<std::string> = 1;
template<> inline constexpr std::uint8_t SaveKeyOf<std::int32_t> = 2;
template<> inline constexpr std::uint8_t SaveKeyOf<std::uint32_t> = 3;
template<> inline constexpr std::uint8_t SaveKeyOf<std::int16_t> = 4;
template<> inline constexpr std::uint8_t SaveKeyOf<std::uint16_t> = 5;
template<> inline constexpr std::uint8_t SaveKeyOf<float> = 6;
template<> inline constexpr std::uint8_t SaveKeyOf<std::int64_t> = 7;
template<> inline constexpr std::uint8_t SaveKeyOf<double> = 8;
template<> inline constexpr std::uint8_t SaveKeyOf<bool> = 9;
template<> inline constexpr std::uint8_t SaveKeyOf<Vector2> = 10;
template<> inline constexpr std::uint8_t SaveKeyOf<Vector3> = 11;
template<> inline constexpr std::uint8_t SaveKeyOf<Vector4> = 12;
template<> inline constexpr std::uint8_t SaveKeyOf<Color> = 13;
template<> inline constexpr std::uint8_t SaveKeyOf<Quaternion> = 14;
template<> inline constexpr std::uint8_t SaveKeyOf<SavedPicture> = 17;
template<> inline constexpr std::uint8_t SaveKeyOf<char16_t> = 19;
template<> inline constexpr std::uint8_t SaveKeyOf<std::uint64_t> = 20;
template<> inline constexpr std::uint8_t SaveKeyOf<Color32> = 26;

// The other bytes that have a meaning in a save file.
namespace SaveKey {

inline constexpr std::uint8_t Array = 0x51, Dictionary = 0x52, List = 0x53, HashSet = 0x54, Queue = 0x55,
                              Stack = 0x56, LastCollection = 0x64;
inline constexpr std::uint8_t Terminator = 0x7B, EntryStart = 0x7E, Encrypted = 0x7F;

} // namespace SaveKey
