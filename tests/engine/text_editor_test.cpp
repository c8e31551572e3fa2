#include "engine/controls/text_editor.h"

#include <gtest/gtest.h>

namespace {

// "Left" is a key, "s-Left" with shift, "c-V" with control; 'abc' is typed text.
TypedKey Key(std::string name) {
    if (name[0] == '\'') return {name.substr(1, name.size() - 2), "", false, false};
    bool shift = name.starts_with("s-"), control = name.starts_with("c-");
    return {"", shift || control ? name.substr(2) : name, shift, control};
}

List<TypedKey> Keys(const std::string& names) {
    List<TypedKey> keys;
    std::size_t from = 0;
    while (from < names.size()) {
        std::size_t end = std::min(names.find(' ', from), names.size());
        keys.Add(Key(names.substr(from, end - from)));
        from = end + 1;
    }
    return keys;
}

float TenEach(const std::string& text) {
    return 10 * static_cast<float>(text.size());
}

TEST(TextEditor, KeysChangeTheText) {
    struct Case {
        const char *text, *keys, *result;
        int maximum = 30;
    } cases[] = {
        {"", "'abc' Left 'x'", "abxc"},
        {"hero", "Home Delete 'H'", "Hero"},
        {"hero", "End Backspace Backspace", "he"},
        {"one two three", "End c-Backspace", "one two "},
        {"one two three", "Home c-Right Delete", "one wo three"},
        {"one two", "End s-Left s-Left s-Left 'x'", "one x"},
        {"one two", "c-A 'x'", "x"},
        {"abc", "End s-Left Left 'x'", "abxc"}, // the cursor moves to the beginning of the selection
        {"copied", "c-A c-C End c-V", "copiedcopi", 10},
        {"cut", "c-A c-X c-V c-V", "cutcut"},
        {"\u00e4\u00f6\u00fc", "End Left Backspace", "\u00e4\u00fc"},
        {"0123456789", "Home 'x' End 'y'", "0123456789", 10}, // the field is full
        {"0123456789", "Home s-Right s-Right 'xyz'", "xy23456789", 10},
        {"ab", "End 'c\nd\te'", "abcde"},     // line breaks are left out
        {"ab", "End 'c\U0010FFFDd'", "abcd"}, // and letters that no font has
    };
    for (const Case& each : cases) {
        TextEditor editor;
        editor.maximumLength = each.maximum;
        editor.SetText(each.text);
        editor.Type(Keys(each.keys));
        EXPECT_EQ(editor.Text(), each.result) << each.text << " + " << each.keys;
    }
}

TEST(TextEditor, TheMaximumLengthCountsCharactersNotBytes) {
    TextEditor editor;
    editor.maximumLength = 3;
    editor.SetText("\u00e4\u00f6\u00fc\u00df");
    EXPECT_EQ(editor.Text(), "\u00e4\u00f6\u00fc");
}

TEST(TextEditor, LinesAreBrokenAtSpacesAndTheCursorFollows) {
    TextEditor editor;
    editor.severalLines = true;
    editor.SetText("the hero walks\nhome");
    editor.PlaceCursor(0, false);
    TextEditor::Layout layout = editor.Arrange({100, 100}, 20, TenEach);
    ASSERT_EQ(layout.lines.size(), 3u);
    EXPECT_EQ(layout.lines[0].shown, "the hero ");
    EXPECT_EQ(layout.lines[1].shown, "walks");
    EXPECT_EQ(layout.lines[2].shown, "home");

    editor.Type(Keys("Right Right Down"));
    EXPECT_EQ(editor.Arrange({100, 100}, 20, TenEach).cursor.y, 20);
    editor.Type(Keys("Down 'x'"));
    EXPECT_EQ(editor.Text(), "the hero walks\nhoxme");
    EXPECT_EQ(editor.PlaceAt({34, 25}, layout, 20, TenEach), 12); // between wal and ks
}

TEST(TextEditor, TheCursorStaysInsideANarrowField) {
    TextEditor editor;
    editor.SetText("0123456789");
    editor.Type(Keys("End"));
    TextEditor::Layout layout = editor.Arrange({52, 20}, 20, TenEach);
    EXPECT_EQ(layout.cursor.x, 50);
    EXPECT_EQ(layout.lines[0].x, -50);
    editor.Type(Keys("Home"));
    EXPECT_EQ(editor.Arrange({52, 20}, 20, TenEach).lines[0].x, 0);
}

TEST(TextEditor, PasswordsShowDotsAndCantBeCopied) {
    TextEditor editor;
    editor.password = true;
    editor.SetText("\u00e4b");
    EXPECT_EQ(editor.Arrange({100, 20}, 20, TenEach).lines[0].shown, "\u2022\u2022");
    TextEditor other;
    other.SetText("old");
    other.Type(Keys("c-A c-C"));
    editor.Type(Keys("c-A c-C"));
    other.Type(Keys("c-A c-V"));
    EXPECT_EQ(other.Text(), "old");
}

} // namespace
