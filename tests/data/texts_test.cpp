#include "data/levels/text_wrap.h"
#include "data/state/cell_place.h"
#include "engine/base/digest.h"

#include <gtest/gtest.h>

TEST(WrapText, BreaksAtSpaces) {
    const struct {
        const char* text;
        int width;
        const char* lines;
    } cases[] = {
        {"", 5, ""},
        {"any text at all", 0, "any text at all"},
        {"one two three", 7, "one two\nthree\n"},
        {"one two three", 8, "one two\nthree\n"},
        {"one   two", 4, "one\ntwo\n"},
        {"abcdefgh", 3, "abc\ndef\ngh\n"},
        {"ab cdefgh", 4, "ab\ncdef\ngh\n"},
        {"one\n\ntwo", 5, "one\n\ntwo\n"},
        {"one\n", 5, "one\n"},
        {"ééé ééé", 3, "ééé\nééé\n"},
        {"ééééé", 2, "éé\néé\né\n"},
    };
    for (const auto& each : cases) EXPECT_EQ(WrapText(each.text, each.width), each.lines) << each.text;
}

TEST(CellDepth, LowerRowsAreDrawnInFront) {
    EXPECT_FLOAT_EQ(CellDepth({0, 0}), 0.6f);
    EXPECT_FLOAT_EQ(CellDepthFlat({0, 0}), 0.5f);
    EXPECT_FLOAT_EQ(CellDepth({50, 0}), 0.1f);
    EXPECT_FLOAT_EQ(CellDepth({36, 32}), 3.44f);
}

TEST(HashText, IsTheMd5Digest) {
    EXPECT_EQ(HashText(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(HashText("über"), "860828352d2d9e23a47335120b84fd9c");
}
