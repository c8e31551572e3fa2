#include "engine/drawing/text_layout.h"

#include "engine/base/text.h"

#include <algorithm>

namespace {

using Line = std::vector<Letters::Kind>;

// Words may part here without a space between them.
bool IsWordByItself(char32_t code) {
    return code >= 0x2E80 && code < 0xA000;
}

float WidthOf(const Line& line, std::size_t from, std::size_t to) {
    float width = 0;
    for (std::size_t i = from; i < to; ++i) {
        width += Letters::Advance(line[i]);
        if (i > from) width += Letters::Kerning(line[i - 1], line[i]);
    }
    return width;
}

std::size_t WithoutSpaces(const Line& line, std::size_t from, std::size_t to) {
    while (to > from && line[to - 1].code == U' ') --to;
    return to;
}

// Puts a line that is too long into several.
void Break(const Line& line, float width, std::vector<Line>& lines) {
    std::size_t start = 0, end = 0; // what fits, in whole words
    for (std::size_t i = 0; i <= line.size(); ++i) {
        bool isEnd = i == line.size() || line[i].code == U' ' || IsWordByItself(line[i].code) ||
                     (i > 0 && IsWordByItself(line[i - 1].code));
        if (!isEnd || i == start) continue;
        if (WidthOf(line, start, WithoutSpaces(line, start, i)) <= width) {
            end = i;
            continue;
        }
        if (end == start) { // a single word is too long
            end = start + 1;
            while (end < i && WidthOf(line, start, end + 1) <= width) ++end;
        }
        lines.emplace_back(line.begin() + static_cast<std::ptrdiff_t>(start),
                           line.begin() + static_cast<std::ptrdiff_t>(WithoutSpaces(line, start, end)));
        while (end < line.size() && line[end].code == U' ') ++end;
        start = end;
        i = start;
    }
    if (start < line.size() || line.empty()) {
        lines.emplace_back(line.begin() + static_cast<std::ptrdiff_t>(start), line.end());
    }
}

} // namespace

TextLayout::TextLayout(const std::string& text, float size, float wrap, bool bold, float side) {
    std::vector<Line> lines;
    for (const std::string& part : Split(text, '\n')) {
        Line line;
        for (char32_t code : LettersOf(part)) {
            if (code == U'\t') code = U' ';
            if (code >= U' ') line.push_back({code, bold});
        }
        if (wrap > 0)
            Break(line, wrap / size, lines);
        else
            lines.push_back(std::move(line));
    }
    std::vector<float> widths;
    for (const Line& line : lines) {
        widths.push_back(WidthOf(line, 0, line.size()) * size);
        width = std::max(width, widths.back());
    }
    height = static_cast<float>(lines.size()) * Letters::LineHeight * size;
    for (std::size_t i = 0; i < lines.size(); ++i) {
        float x = (width - widths[i]) * side;
        float y = -(static_cast<float>(i) * Letters::LineHeight + Letters::Ascent) * size;
        for (std::size_t k = 0; k < lines[i].size(); ++k) {
            const Letters::Kind& letter = lines[i][k];
            if (k > 0) x += Letters::Kerning(lines[i][k - 1], letter) * size;
            spots.push_back({letter, x, y});
            x += Letters::Advance(letter) * size;
        }
    }
}
