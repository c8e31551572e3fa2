// Text input for a field, without drawing: text, cursor, selection, clipboard, and the positions of lines and
// cursor. Places in the text are counted in bytes and are always between characters.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"
#include "engine/input/input.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

// The first `count` characters of a text, not bytes.
std::string FirstCharacters(const std::string& text, int count);

class TextEditor {
public:
    int maximumLength = 100; // characters; longer texts are cut
    bool severalLines = false, password = false;
    std::string_view refused; // characters that cannot be typed

    // False: Return is not used here.
    bool TakesLineBreaks() const { return severalLines && refused.find('\n') == std::string_view::npos; }

    const std::string& Text() const { return text; }
    void SetText(const std::string& newText);
    // Applies the typed keys, except for Escape and Tab. True: the text has changed.
    bool Type(const List<TypedKey>& keys);

    int Cursor() const { return cursor; }
    void PlaceCursor(int place, bool selecting);
    void SelectAll();
    void SelectWord(int place);

    // How the text looks in a field of this size, measured from the upper left corner.
    using Measure = std::function<float(const std::string& text)>;
    struct Line {
        std::string shown;
        int from = 0; // its first byte in the text
        float x = 0, y = 0;
    };
    struct Layout {
        std::vector<Line> lines;
        std::vector<Rect> selection;
        Rect cursor;
    };
    // Scrolls until the cursor is visible. Breaks lines at the right edge if the field can have several.
    Layout Arrange(Vector2 size, float lineHeight, const Measure& measure);
    // The place nearest to a point of the field.
    int PlaceAt(Vector2 point, const Layout& layout, float lineHeight, const Measure& measure) const;

private:
    struct Stretch {
        int from, to;
    };
    std::vector<Stretch> BreakLines(float width, const Measure& measure) const;
    std::string Shown(int from, int to) const;
    int Next(int place, bool wholeWord) const;
    int Before(int place, bool wholeWord) const;
    void Insert(std::string added);
    void TypeKey(const TypedKey& key);
    bool TypeWithControl(const TypedKey& key);
    int SelectionStart() const { return cursor < anchor ? cursor : anchor; }
    int SelectionEnd() const { return cursor < anchor ? anchor : cursor; }

    std::string text;
    int cursor = 0, anchor = 0; // the text between them is selected
    std::vector<Stretch> lastLines = {{0, 0}};
    Vector2 scroll;
};
