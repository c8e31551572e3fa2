/*
 * Keeps an editable UTF-8 text with a cursor and an anchor; whatever is typed, pasted or deleted
 * goes through Insert, which replaces the selection between the two. Type hands each key to
 * Insert, to the clipboard commands or to the movement keys. Arrange breaks the text into lines,
 * scrolls to the cursor and returns a layout, and it stores the line stretches in lastLines, which
 * Home, End, Up, Down and PlaceAt read later. So a layout given to PlaceAt has to come from the
 * latest Arrange, with no change of the text in between.
 */
#include "engine/controls/text_editor.h"

#include "engine/base/text.h"
#include "engine/input/clipboard.h"
#include "engine/pictures/letters.h"

#include <algorithm>
#include <cmath>

namespace {

const std::string dot = "\u2022";

// In UTF-8 the bytes after the first one of a character have the form 10xxxxxx. For "é", 0xC3
// 0xA9, the first byte gives 0xC0 and is a beginning, the second gives 0x80 and is inside.
bool IsInside(char byte) {
    return (byte & 0xc0) == 0x80;
} // skips the other bytes of the character
bool IsGap(char byte) {
    return byte == ' ' || byte == '\n';
}

int CountCharacters(const std::string& text, int from, int to) {
    return static_cast<int>(
        std::count_if(text.begin() + from, text.begin() + to, [](char c) { return !IsInside(c); }));
}

} // namespace

std::string FirstCharacters(const std::string& text, int count) {
    std::size_t end = 0;
    while (end < text.size()) {
        // The count goes down only at first bytes, so the loop stops before the next character and
        // never cuts one. With "aéb" and a count of 2 it ends at byte 3.
        if (!IsInside(text[end]) && count-- <= 0) break;
        ++end;
    }
    return text.substr(0, end);
}

void TextEditor::SetText(const std::string& newText) {
    text = FirstCharacters(newText, maximumLength);
    int length = static_cast<int>(text.size());
    // The old lines do not fit the new text. Until the next Arrange it counts as a single line, so
    // that TypeKey finds valid places.
    lastLines = {{0, length}};
    // The cursor stays at its byte if it can. That byte may now be in the middle of a character,
    // so it moves on to the next beginning.
    cursor = std::min(cursor, length);
    while (cursor < length && IsInside(text[static_cast<std::size_t>(cursor)])) ++cursor;
    anchor = cursor;
}

// The anchor stays behind while selecting, otherwise it follows and the selection is empty. The
// place is limited to the text but not moved to the edge of a character, which is up to the
// caller.
void TextEditor::PlaceCursor(int place, bool selecting) {
    cursor = std::clamp(place, 0, static_cast<int>(text.size()));
    if (!selecting) anchor = cursor;
}

void TextEditor::SelectAll() {
    anchor = 0;
    cursor = static_cast<int>(text.size());
}

void TextEditor::SelectWord(int place) {
    // Before always goes back at least one character. The step forward first keeps a place at the
    // beginning of a word in that word: in "ab cd", 3 becomes 4 and then 3 again, and the cursor
    // runs on to 5.
    anchor = Before(Next(place, false), true);
    cursor = anchor;
    while (cursor < static_cast<int>(text.size()) && !IsGap(text[static_cast<std::size_t>(cursor)])) ++cursor;
}

// With wholeWord it stops where a gap is followed by a letter, at the beginning of the next word,
// or at the end of the text. From 0 in "ab  cd" that is 4.
int TextEditor::Next(int place, bool wholeWord) const {
    int end = static_cast<int>(text.size());
    auto at = [&](int i) { return text[static_cast<std::size_t>(i)]; };
    if (place < end) ++place;
    while (place < end &&
           (IsInside(at(place)) || (wholeWord && !(IsGap(at(place - 1)) && !IsGap(at(place))))))
        ++place;
    return place;
}

int TextEditor::Before(int place, bool wholeWord) const {
    auto at = [&](int i) { return text[static_cast<std::size_t>(i)]; };
    if (place > 0) --place;
    while (place > 0 && (IsInside(at(place)) || (wholeWord && !(IsGap(at(place - 1)) && !IsGap(at(place))))))
        --place;
    return place;
}

void TextEditor::Insert(std::string added) {
    std::erase_if(added, [&](char c) {
        // Where char is signed, the bytes of longer UTF-8 characters are negative. Without c >= 0
        // they would be taken for control characters.
        const bool control = (c >= 0 && c < ' ' && !(c == '\n' && severalLines)) || c == 127;
        return control || refused.find(c) != std::string_view::npos;
    });
    // Characters that the letters cannot draw are dropped. A password shows dots instead, so it
    // keeps them.
    if (!password) {
        std::u32string letters = LettersOf(added);
        std::erase_if(letters, [](char32_t each) { return each != '\n' && !Letters::CanDraw(each); });
        added = Utf8(letters);
    }
    int from = SelectionStart(), to = SelectionEnd();
    int length = static_cast<int>(text.size());
    // The selection is about to be replaced and does not count. With a maximum of 100 and 98
    // characters, 5 of them selected, there is room for 7.
    int room = maximumLength - CountCharacters(text, 0, from) - CountCharacters(text, to, length);
    added = FirstCharacters(added, room);
    text.replace(static_cast<std::size_t>(from), static_cast<std::size_t>(to - from), added);
    // Lines are broken again only when they are needed.
    int longer = static_cast<int>(added.size()) - (to - from);
    // Several keys can arrive before the next Arrange, so the known lines are moved along with the
    // text. One byte added at 2 turns {0, 5} and {5, 9} into {0, 6} and {6, 10}. The lower limit
    // catches lines whose beginning or end was deleted.
    for (Stretch& line : lastLines) {
        if (line.from > from) line.from = std::max(line.from + longer, from);
        if (line.to >= from) line.to = std::max(line.to + longer, from);
    }
    cursor = anchor = from + static_cast<int>(added.size());
}

bool TextEditor::Type(const List<TypedKey>& keys) {
    std::string before = text;
    for (const TypedKey& key : keys) {
        if (!key.text.empty())
            Insert(key.text);
        else if (!TypeWithControl(key))
            TypeKey(key);
    }
    // Compares the whole text, so moving the cursor, or typing a letter and deleting it again in
    // one call, is no change.
    return text != before;
}

bool TextEditor::TypeWithControl(const TypedKey& key) {
    // Longer names such as "Left" go on to TypeKey, which has its own use for Control. Keys of one
    // character end here, even those without a command.
    if (!key.control || key.key.size() != 1) return false;
    std::string selected = text.substr(static_cast<std::size_t>(SelectionStart()),
                                       static_cast<std::size_t>(SelectionEnd() - SelectionStart()));
    if (key.key == "A") SelectAll();
    if (key.key == "V") Insert(Clipboard::Text());
    if ((key.key == "C" || key.key == "X") && !selected.empty() && !password) {
        Clipboard::SetText(selected);
        // Inserting nothing deletes the selection.
        if (key.key == "X") Insert("");
    }
    return true;
}

void TextEditor::TypeKey(const TypedKey& key) {
    bool hasSelection = cursor != anchor;
    auto line =
        std::find_if(lastLines.begin(), lastLines.end(), [&](auto& each) { return cursor <= each.to; });
    if (line == lastLines.end()) --line;

    if (key.key == "Left") {
        PlaceCursor(hasSelection && !key.shift ? SelectionStart() : Before(cursor, key.control), key.shift);
    } else if (key.key == "Right") {
        PlaceCursor(hasSelection && !key.shift ? SelectionEnd() : Next(cursor, key.control), key.shift);
    } else if (key.key == "Home") {
        PlaceCursor(key.control ? 0 : line->from, key.shift);
    } else if (key.key == "End") {
        PlaceCursor(key.control ? static_cast<int>(text.size()) : line->to, key.shift);
    } else if (severalLines && (key.key == "Up" || key.key == "Down")) {
        // The column is counted in characters, not in pixels. In a shorter line the cursor stops
        // at the end of that line.
        int column = CountCharacters(text, line->from, cursor);
        if (key.key == "Up" && line == lastLines.begin())
            PlaceCursor(0, key.shift);
        else if (key.key == "Down" && line + 1 == lastLines.end())
            PlaceCursor(line->to, key.shift);
        else {
            line += key.key == "Up" ? -1 : 1;
            int place = line->from;
            while (column-- > 0 && place < line->to) place = Next(place, false);
            PlaceCursor(place, key.shift);
        }
    } else if (key.key == "Backspace" || key.key == "Delete") {
        // Selects the neighbouring character or word, so that the Insert below removes it. At the
        // edge of the text the selection stays empty and nothing is removed.
        if (!hasSelection)
            anchor = key.key == "Delete" ? Next(cursor, key.control) : Before(cursor, key.control);
        Insert("");
    } else if (TakesLineBreaks() && key.IsReturn()) {
        Insert("\n");
    }
}

std::string TextEditor::Shown(int from, int to) const {
    if (!password) return text.substr(static_cast<std::size_t>(from), static_cast<std::size_t>(to - from));
    std::string dots;
    // One dot for each character, not each byte, so that measured widths match the places in the
    // text.
    for (int i = CountCharacters(text, from, to); i > 0; --i) dots += dot;
    return dots;
}

std::vector<TextEditor::Stretch> TextEditor::BreakLines(float width, const Measure& measure) const {
    int length = static_cast<int>(text.size());
    if (!severalLines) return {{0, length}};
    std::vector<Stretch> lines;
    int from = 0, lastGap = -1;
    for (int place = 0; place < length; place = Next(place, false)) {
        char sign = text[static_cast<std::size_t>(place)];
        if (sign == '\n') {
            lines.push_back({from, place});
            // The line break belongs to neither line: "ab\ncd" gives {0, 2} and {3, 5}.
            from = place + 1;
            lastGap = -1;
        } else if (sign == ' ') {
            lastGap = place;
        } else if (measure(Shown(from, Next(place, false))) > width && place > from) {
            // Breaks at the last space, which stays at the end of its line. Cuts a word that is too long.
            int end = lastGap >= 0 ? lastGap + 1 : place;
            // The next line begins after the space, before the current place, and the loop simply
            // goes on. A line gets at least one character even if the width is too small for it,
            // so the breaking always advances.
            lines.push_back({from, end});
            from = end;
            lastGap = -1;
        }
    }
    // Adds the last line even if it is empty, after a final line break or for an empty text. The
    // result therefore has at least one line.
    lines.push_back({from, length});
    return lines;
}

TextEditor::Layout TextEditor::Arrange(Vector2 size, float lineHeight, const Measure& measure) {
    lastLines = BreakLines(size.x, measure);
    Layout layout;
    float y = 0;
    for (std::size_t i = 0; i < lastLines.size(); ++i) {
        const Stretch& line = lastLines[i];
        layout.lines.push_back({Shown(line.from, line.to), line.from, 0, y});
        int from = std::max(SelectionStart(), line.from), to = std::min(SelectionEnd(), line.to);
        if (from < to) {
            float left = measure(Shown(line.from, from));
            layout.selection.push_back({left, y, measure(Shown(line.from, to)) - left, lineHeight});
        }
        // At a line break made for lack of room, the cursor is shown at the beginning of the next line.
        bool isHere = cursor >= line.from && (i + 1 == lastLines.size() || cursor < lastLines[i + 1].from);
        if (isHere) layout.cursor = {measure(Shown(line.from, std::min(cursor, line.to))), y, 2, lineHeight};
        y += lineHeight;
    }

    const Rect& seen = layout.cursor;
    // Scrolls no further than needed: in a field 100 wide, a cursor at 148 with width 2 moves a
    // scroll of 0 to 50, while 60 would stay. The field must be at least as wide as the cursor, or
    // the limits of the clamp would cross.
    scroll.x = std::clamp(scroll.x, std::max(seen.x + seen.width - size.x, 0.0f), seen.x);
    scroll.y = severalLines ? std::clamp(scroll.y, std::max(seen.y + lineHeight - size.y, 0.0f), seen.y) : 0;
    for (Line& line : layout.lines) {
        line.x -= scroll.x;
        line.y -= scroll.y;
    }
    for (Rect& rect : layout.selection) {
        rect.x -= scroll.x;
        rect.y -= scroll.y;
    }
    layout.cursor.x -= scroll.x;
    layout.cursor.y -= scroll.y;
    return layout;
}

int TextEditor::PlaceAt(Vector2 point, const Layout& layout, float lineHeight, const Measure& measure) const {
    std::size_t number = 0;
    while (number + 1 < layout.lines.size() && point.y >= layout.lines[number].y + lineHeight) ++number;
    const Line& line = layout.lines[number];
    int end = lastLines[number].to, place = line.from;
    float before = 0;
    while (place < end) {
        int next = Next(place, false);
        float after = measure(Shown(line.from, next));
        // The middle of a character decides. With characters 10 wide, a point at 14 is past the
        // first middle, 5, but before the second, 15, so the place is after the first character.
        if (point.x - line.x < (before + after) / 2) break;
        before = after;
        place = next;
    }
    return place;
}
