#include "save/kit/base64.h"

#include "save/kit/save_kit_errors.h"

#include <cstdint>

namespace {

constexpr std::string_view Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

} // namespace

std::string Base64::Encode(std::string_view bytes) {
    std::string text;
    text.reserve((bytes.size() + 2) / 3 * 4);
    for (std::size_t i = 0; i < bytes.size(); i += 3) {
        std::uint32_t group = 0;
        for (std::size_t j = i; j < i + 3; ++j) {
            group = group << 8 | (j < bytes.size() ? static_cast<unsigned char>(bytes[j]) : 0);
        }
        for (int letter = 0; letter < 4; ++letter) {
            bool used = i + letter <= bytes.size();
            text += used ? Letters[group >> (18 - 6 * letter) & 63] : '=';
        }
    }
    return text;
}

std::string Base64::Decode(std::string_view text) {
    std::string bytes;
    bytes.reserve(text.size() / 4 * 3);
    std::uint32_t group = 0;
    int letters = 0, padding = 0;
    for (char letter : text) {
        if (letter == ' ' || letter == '\n' || letter == '\r' || letter == '\t') continue;
        std::size_t value = letter == '=' && letters >= 2 ? 0 : Letters.find(letter);
        if (letter == '=')
            ++padding;
        else if (padding > 0)
            value = Letters.npos;
        if (value == Letters.npos) throw SaveKitCorruptDataException("a text is not in Base64");
        group = group << 6 | static_cast<std::uint32_t>(value);
        if (++letters < 4) continue;
        for (int i = 0; i < 3 - padding; ++i) bytes += static_cast<char>(group >> (16 - 8 * i));
        group = 0;
        letters = padding = 0;
    }
    if (letters != 0) throw SaveKitCorruptDataException("a text in Base64 ends too early");
    return bytes;
}
