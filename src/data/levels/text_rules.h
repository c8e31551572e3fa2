// What players may type as a name or a text that becomes part of a level, and what the game takes from
// others.
#pragma once

#include "data/levels/separators.h"

#include <algorithm>

namespace TextRules {

// True: the name holds a character by which the game tells the parts of a level apart.
inline bool NameFailsPattern(const std::string& name) {
    return name.find_first_of(Separators::OfRecordFields) != std::string::npos;
}

inline bool IsBlank(const std::string& text) {
    return text.find_first_not_of(" \t\n") == std::string::npos;
}

// Without what is blank before and behind it.
inline std::string Trimmed(const std::string& text) {
    constexpr const char* blank = " \t\r\n";
    const std::size_t first = text.find_first_not_of(blank);
    return first == std::string::npos ? "" : text.substr(first, text.find_last_not_of(blank) - first + 1);
}

// What strangers wrote, no longer than there is room for it, in bytes.
inline std::string OneLine(std::string text, std::size_t longest) {
    std::replace(text.begin(), text.end(), '\n', ' ');
    if (text.size() <= longest) return text;
    while (longest > 0 && (text[longest] & 0xC0) == 0x80) --longest; // whole letters only
    return text.substr(0, longest) + "...";
}

} // namespace TextRules
