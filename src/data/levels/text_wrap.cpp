#include "data/levels/text_wrap.h"

#include <string_view>
#include <vector>

namespace {

using Characters = std::vector<std::string_view>; // one UTF-8 character each

Characters SplitCharacters(const std::string& text) {
    Characters characters;
    for (std::size_t from = 0, to; from < text.size(); from = to) {
        to = from + 1;
        while (to < text.size() && (text[to] & 0xC0) == 0x80) ++to;
        characters.push_back(std::string_view(text).substr(from, to - from));
    }
    return characters;
}

bool IsSpace(std::string_view character) {
    return character.size() == 1 &&
           std::string_view(" \t\r\n\v\f").find(character[0]) != std::string_view::npos;
}

// How many characters from `start` fit on a line of at most `max`: up to the last space that fits, or all
// of them if the word is longer than the line.
int FindBreak(const Characters& text, int start, int max) {
    int length = max;
    while (length >= 0 && !IsSpace(text[start + length])) --length;
    if (length < 0) return max;
    while (length >= 0 && IsSpace(text[start + length])) --length;
    return length + 1;
}

} // namespace

std::string WrapText(const std::string& text, int width) {
    if (width <= 0) return text;
    const Characters characters = SplitCharacters(text);
    const int count = static_cast<int>(characters.size());
    std::string lines;
    for (int at = 0; at < count;) {
        int end = at;
        while (end < count && characters[end] != "\n") ++end;
        if (at == end) lines += '\n';
        while (at < end) {
            int length = end - at <= width ? end - at : FindBreak(characters, at, width);
            for (int i = 0; i < length; ++i) lines += characters[at + i];
            lines += '\n';
            at += length;
            while (at < end && IsSpace(characters[at])) ++at;
        }
        at = end + 1;
    }
    return lines;
}
