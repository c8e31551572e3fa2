#include "engine/base/text.h"

#include "engine/base/failures.h"

#include <charconv>

namespace {

std::string_view Trimmed(std::string_view text) {
    const auto isSpace = [](char c) { return c == ' ' || c == '\t' || c == '\r' || c == '\n'; };
    while (!text.empty() && isSpace(text.front())) text.remove_prefix(1);
    while (!text.empty() && isSpace(text.back())) text.remove_suffix(1);
    return text;
}

template<class Number, class... Format>
bool TryParse(std::string_view text, Number& value, Format... format) {
    text = Trimmed(text);
    if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
    Number number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number, format...);
    if (error != std::errc() || end != text.data() + text.size() || number - number != 0) return false;
    value = number;
    return true;
}

} // namespace

bool TryParseInt(std::string_view text, int& value) {
    return TryParse(text, value);
}

bool TryParseFloat(std::string_view text, float& value) {
    return TryParse(text, value, std::chars_format::general);
}

int ParseInt(std::string_view text) {
    int value;
    if (!TryParseInt(text, value)) throw BadNumber(std::string(text));
    return value;
}

float ParseFloat(std::string_view text) {
    float value;
    if (!TryParseFloat(text, value)) throw BadNumber(std::string(text));
    return value;
}

std::string ToText(int value) {
    return std::to_string(value);
}

std::string ToSignedText(int value) {
    return (value > 0 ? "+" : "") + ToText(value);
}

std::string ToText(float value) {
    char digits[64];
    auto result = std::to_chars(digits, digits + sizeof digits, value, std::chars_format::fixed);
    return std::string(digits, result.ptr);
}

std::vector<std::string> Split(std::string_view text, char separator) {
    std::vector<std::string> parts;
    std::size_t from = 0;
    while (true) {
        std::size_t to = text.find(separator, from);
        parts.emplace_back(text.substr(from, to == std::string_view::npos ? to : to - from));
        if (to == std::string_view::npos) return parts;
        from = to + 1;
    }
}

std::string Replaced(std::string_view text, std::string_view what, std::string_view with) {
    std::string replaced;
    std::size_t from = 0;
    for (std::size_t at; (at = text.find(what, from)) != std::string_view::npos; from = at + what.size()) {
        replaced.append(text, from, at - from).append(with);
    }
    return replaced.append(text, from);
}

std::u32string LettersOf(std::string_view text) {
    constexpr char32_t Unknown = 0xFFFD;
    constexpr char32_t Smallest[] = {0, 0x80, 0x800, 0x10000}; // by number of further bytes
    std::u32string letters;
    for (std::size_t i = 0; i < text.size();) {
        auto first = static_cast<unsigned char>(text[i++]);
        int more = first < 0x80 ? 0 : first >> 5 == 6 ? 1 : first >> 4 == 14 ? 2 : first >> 3 == 30 ? 3 : -1;
        char32_t letter = more <= 0 ? first : first & (0x3F >> more);
        int read = 0;
        for (; read < more && i < text.size() && (static_cast<unsigned char>(text[i]) & 0xC0) == 0x80;
             ++read) {
            letter = letter << 6 | (static_cast<unsigned char>(text[i++]) & 0x3F);
        }
        bool valid = more >= 0 && read == more && letter >= Smallest[more] && letter <= 0x10FFFF &&
                     (letter < 0xD800 || letter > 0xDFFF);
        letters += valid ? letter : Unknown;
    }
    return letters;
}

std::string Utf8(const std::u32string& letters) {
    std::string text;
    for (const char32_t letter : letters) {
        if (letter < 0x80) {
            text += static_cast<char>(letter);
            continue;
        }
        int more = letter < 0x800 ? 1 : letter < 0x10000 ? 2 : 3;
        text += static_cast<char>((more == 1 ? 0xC0 : more == 2 ? 0xE0 : 0xF0) | letter >> 6 * more);
        while (more-- > 0) text += static_cast<char>(0x80 | (letter >> 6 * more & 0x3F));
    }
    return text;
}

std::string UpperCase(std::string_view text) {
    std::u32string letters = LettersOf(text);
    for (char32_t& letter : letters) {
        const auto isIn = [&](char32_t first, char32_t last) { return letter >= first && letter <= last; };
        if (isIn('a', 'z') || (isIn(U'\u00E0', U'\u00FE') && letter != U'\u00F7') ||
            (isIn(U'\u03B1', U'\u03C9') && letter != U'\u03C2') || isIn(U'\u0430', U'\u044F'))
            letter -= 0x20;
        else if (isIn(U'\u0450', U'\u045F'))
            letter -= 0x50;
        else if ((isIn(U'\u0100', U'\u0137') && letter != U'\u0131') || isIn(U'\u014A', U'\u0177'))
            letter &= ~char32_t{1}; // here each capital is just before its small letter
        else if (isIn(U'\u0139', U'\u0148') || isIn(U'\u0179', U'\u017E'))
            letter = (letter - 1) | 1;
    }
    return Utf8(letters);
}
