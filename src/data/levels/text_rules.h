// Rules for names and texts that become part of a level, typed by the player or received from others.
#pragma once

#include "data/levels/separators.h"
#include "engine/base/text.h"

#include <algorithm>

namespace TextRules {

// True: the name contains a character that separates the parts of a level.
inline bool NameFailsPattern(const std::string& name) {
    return name.find_first_of(Separators::OfRecordFields) != std::string::npos;
}

inline bool IsBlank(const std::string& text) {
    return text.find_first_not_of(" \t\n") == std::string::npos;
}

// For text fields: how many characters they take. A longer text from elsewhere is never cut, but can't grow.
inline int RoomFor(const std::string& text, int longest) {
    return std::max(longest, static_cast<int>(LettersOf(text).size()));
}

// Removes white space at both ends.
inline std::string Trimmed(const std::string& text) {
    constexpr const char* blank = " \t\r\n";
    const std::size_t first = text.find_first_not_of(blank);
    return first == std::string::npos ? "" : text.substr(first, text.find_last_not_of(blank) - first + 1);
}

// Makes one line of a text from another player, cut to at most `longest` bytes.
inline std::string OneLine(std::string text, std::size_t longest) {
    std::replace(text.begin(), text.end(), '\n', ' ');
    if (text.size() <= longest) return text;
    while (longest > 0 && (text[longest] & 0xC0) == 0x80) --longest; // never cut a letter in half
    return text.substr(0, longest) + "...";
}

} // namespace TextRules
