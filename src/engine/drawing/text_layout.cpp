/*
 * Turns a text into letters with places, in three steps. `Measured` sets each part between line
 * breaks as one long line, `Break` cuts it into lines that fit, and the constructor aligns these
 * and turns them into spots. Since every letter knows its place in the long line, the width of any
 * piece is a single subtraction.
 */
#include "engine/drawing/text_layout.h"

#include "engine/base/text.h"

#include <algorithm>

namespace {

struct Letter {
    Letters::Kind kind;
    double from, to; // its place if the text were a single line, as shares of the font's size
};
using Part = std::vector<Letter>; // between two line breaks of the text
struct Line {
    const Letter *begin, *end;
    float width;
};

// A tab counts as one space, and other control characters are dropped. Kerning is added before
// `from` is taken, so it moves the letter itself and not only the next one.
Part Measured(const std::string& text, bool bold) {
    Part part;
    double x = 0;
    for (char32_t code : LettersOf(text)) {
        if (code == U'\t') code = U' ';
        if (code < U' ') continue;
        const Letters::Kind kind = {code, bold};
        if (!part.empty()) x += Letters::Kerning(part.back().kind, kind);
        const double from = x;
        x += Letters::Advance(kind);
        part.push_back({kind, from, x});
    }
    return part;
}

bool IsSpace(const Letter& letter) {
    return letter.kind.code == U' ';
}

// True for letters that can begin a new line without a space before them.
bool IsWordByItself(const Letter& letter) {
    return letter.kind.code >= 0x2E80 && letter.kind.code < 0xA000;
}

// Measures from the start of the first letter, so a piece from the middle of the part needs no
// correction.
float Width(const Letter* begin, const Letter* end, float size) {
    return begin == end ? 0 : static_cast<float>((end - 1)->to - begin->from) * size;
}

// Takes as many whole words as fit. Cuts a single word that is too long.
const Letter* EndOfLine(const Letter* begin, const Letter* end, float size, float room) {
    // The last place where the line may end. As long as it equals `begin`, there is none.
    const Letter* words = begin;
    for (const Letter* at = begin; at != end; ++at) {
        if (at != begin && (IsSpace(*at) || IsWordByItself(*at) || IsWordByItself(*(at - 1)))) words = at;
        // A space never makes a line too long. It may stand beyond the edge, and `Break` removes
        // it there.
        if (IsSpace(*at) || Width(begin, at + 1, size) <= room) continue;
        // If "ab cd" has room for four letters of equal width, the d is too much and the line ends
        // at the space, after "ab". A single long word is cut before the letter that doesn't fit.
        // At least one letter is taken, or `Break` would never end.
        return words != begin ? words : std::max(at, begin + 1);
    }
    return end;
}

void Break(const Part& part, float size, float room, std::vector<Line>& lines) {
    const Letter *begin = part.data(), *const end = begin + part.size();
    // Runs at least once, so an empty part still gives an empty line with its height.
    do {
        const Letter* next = room > 0 ? EndOfLine(begin, end, size, room) : end;
        // Spaces on both sides of a break are left out, but those at the end of the part stay and
        // count for its width.
        const Letter* last = next;
        while (next != end && last != begin && IsSpace(*(last - 1))) --last;
        lines.push_back({begin, last, Width(begin, last, size)});
        while (next != end && IsSpace(*next)) ++next;
        begin = next;
    } while (begin != end);
}

} // namespace

TextLayout::TextLayout(const std::string& text, float size, float wrap, bool bold, float side) {
    std::vector<Part> parts;
    std::vector<Line> lines;
    for (const std::string& part : Split(text, '\n')) {
        parts.push_back(Measured(part, bold));
        // The lines point into the letters of the part. `parts` may grow meanwhile, because moving
        // a vector leaves its elements where they are.
        Break(parts.back(), size, wrap, lines);
    }
    for (const Line& line : lines) width = std::max(width, line.width);
    height = static_cast<float>(lines.size()) * Letters::LineHeight * size;
    for (std::size_t i = 0; i < lines.size(); ++i) {
        const Line& line = lines[i];
        // A line of 60 in a text 100 wide begins at 20 if `side` is 0.5.
        const float x = (width - line.width) * side;
        const float y = -(static_cast<float>(i) * Letters::LineHeight + Letters::Ascent) * size;
        for (const Letter* letter = line.begin; letter != line.end; ++letter) {
            spots.push_back(
                {letter->kind, x + static_cast<float>(letter->from - line.begin->from) * size, y});
        }
    }
}
