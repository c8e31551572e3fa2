#include "data/levels/level_text.h"

#include "data/levels/level_grids.h"
#include "data/levels/separators.h"
#include "data/state/cell.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "engine/base/random.h"
#include "engine/base/text.h"
#include "play.h"

#include <gtest/gtest.h>

namespace {

const Piece old = Piece::OfItem(ItemKinds::Coins, 9, 1); // marks cells that reading a level must not change

class LevelText : public testing::Test {
protected:
    void SetUp() override { GameState = {}; }

    static std::string SmallLevel() {
        GameState = {};
        ClearBoard(InPlay);
        InPlay.Put({5, 4}, Piece::OfMonster(MonsterKinds::Beetle, 7, 1));
        InPlay.cells.solid[6][6] = true;
        InPlay.level.title = "Two lanterns";
        InPlay.level.signs[0] = "Mind the step.";
        InPlay.level.signs[2] = "Turn back!";
        InPlay.level.traders[9] = "Buy?{Yes{10{item_1{No{0{none{npc4";
        return LevelTextOf(InPlay);
    }

    // Replaces one field, counted from 0.
    static std::string With(const std::string& text, int field, const std::string& value) {
        std::vector<std::string> fields = Split(text, Separators::Field);
        fields.at(static_cast<std::size_t>(field)) = value;
        std::string joined = fields[0];
        for (std::size_t i = 1; i < fields.size(); ++i) joined += Separators::Field + fields[i];
        return joined;
    }
};

TEST_F(LevelText, ReadingGivesWhatWasWritten) {
    for (int size = 1; size <= 3; ++size) {
        GameState = {};
        InPlay.level.sizeCode = size;
        InPlay.level.width = FindBoardSize(size)->columns;
        InPlay.level.height = FindBoardSize(size)->rows;
        ClearBoard(InPlay);
        const int column = InPlay.level.width - 2, row = InPlay.level.height - 2;
        InPlay.Put({column, row}, Piece::OfItem(ItemKinds::Message, 1));
        InPlay.cells.solid[column][row] = true;
        InPlay.cells.terrain[column][row] = Terrains::Water;
        InPlay.level.title = "Über den Fluss, 2nd part";
        InPlay.level.note = "";
        InPlay.level.author = "Ann";
        InPlay.level.modeIndex = 1;
        InPlay.level.tileTheme = 4;
        InPlay.level.tileVariant = TileVariantB;
        InPlay.worldInPlay = 3;
        InPlay.level.bossLevel = 17;
        InPlay.level.style = 2;
        InPlay.level.signs[9] = "Hello";
        InPlay.level.friends[0] = "A{b{c{d{e{npc2";
        const GameStateData state = GameState;

        const std::string text = LevelTextOf(InPlay);
        GameState = {};
        OpenLevel(InPlay, text);

        EXPECT_EQ(InPlay.level.width, state.game.level.width);
        EXPECT_EQ(InPlay.level.height, state.game.level.height);
        EXPECT_EQ(InPlay.savesLeft, 3 * size);
        EXPECT_EQ(InPlay.level.title, state.game.level.title);
        EXPECT_EQ(InPlay.level.note, "");
        EXPECT_EQ(InPlay.level.author, "Ann");
        EXPECT_EQ(InPlay.level.modeIndex, 1);
        EXPECT_EQ(InPlay.level.tileTheme, 4);
        EXPECT_EQ(InPlay.level.tileVariant, TileVariantB);
        EXPECT_EQ(InPlay.world, 3);
        EXPECT_EQ(InPlay.worldOfGoods, 3);
        EXPECT_EQ(InPlay.level.bossLevel, 17);
        EXPECT_EQ(InPlay.level.style, 2);
        EXPECT_EQ(InPlay.level.signs, state.game.level.signs);
        EXPECT_EQ(InPlay.level.friends, state.game.level.friends);
        EXPECT_EQ(InPlay.Pieces(), state.game.Pieces());
        EXPECT_EQ(InPlay.cells.solid, state.game.cells.solid);
        EXPECT_EQ(InPlay.cells.terrain, state.game.cells.terrain);
        EXPECT_EQ(LevelTextOf(InPlay), text);
    }
}

TEST_F(LevelText, SignsWithAMeaningInTheFormatAreLeftOut) {
    ClearBoard(InPlay);
    InPlay.level.title = "a|b\\";
    InPlay.level.note = "~^`";
    InPlay.level.author = "|";
    InPlay.level.signs[0] = "go}on`";
    InPlay.level.givers[0] = "a|{b{c{d{e{npc1";
    OpenLevel(InPlay, LevelTextOf(InPlay));
    EXPECT_EQ(InPlay.level.title, "ab");
    EXPECT_EQ(InPlay.level.note, "");
    EXPECT_EQ(InPlay.level.signs[0], "goon");
    EXPECT_EQ(InPlay.level.givers[0], "a{b{c{d{e{npc1");
}

TEST_F(LevelText, DamagedTextsAreRefusedAndChangeNothing) {
    const std::string sound = SmallLevel();
    const std::string grid = Split(sound, Separators::Field)[9];
    const std::string row = grid.substr(0, grid.find(Separators::Row));
    const struct {
        const char* what;
        std::string text;
    } cases[] = {
        {"empty", ""},
        {"one field", "-"},
        {"no grid", sound.substr(0, sound.find(grid) - 1)},
        {"cut in the grid", sound.substr(0, sound.find(grid) + grid.size() / 2)},
        {"a field too many", sound + "|"},
        {"mode no number", With(sound, 1, "x")},
        {"size missing", With(sound, 2, "")},
        {"size of another grid", With(sound, 2, "2")},
        {"world 0", With(sound, 8, "0")},
        {"world 11", With(sound, 8, "11")},
        {"33 rows", With(With(sound, 2, "4"), 9, Replaced(std::string(32, '~') + " ", "~", row + "~") + row)},
        {"37 cells", With(With(sound, 2, "4"), 9, row + "^" + row + "^" + row)},
        {"a shorter row", With(sound, 9, grid.substr(grid.find('^') + 1))},
        {"a cell with three parts", With(sound, 9, Replaced(grid, "`True`player", "`player"))},
        {"neither True nor False", With(sound, 9, Replaced(grid, "True`", "Maybe`"))},
        {"unknown terrain", With(sound, 9, Replaced(grid, "`1`", "`9`"))},
        {"record 11", With(sound, 12, "11`x}")},
        {"record 0 of a choice", With(sound, 13, "0`x}")},
        {"record -1", With(sound, 12, "-1`x}")},
        {"record without text", With(sound, 12, "1}")},
        {"record cut off", With(sound, 12, "1`Mind")},
        {"unknown tiles", With(sound, 10, "../a")},
    };
    for (const auto& each : cases) {
        InPlay.level.title = "old";
        InPlay.level.signs[1] = "old";
        InPlay.level.width = 26;
        InPlay.Put({0, 0}, old);
        EXPECT_THROW(OpenLevel(InPlay, each.text), BadLevelText) << each.what;
        EXPECT_EQ(InPlay.level.title, "old") << each.what;
        EXPECT_EQ(InPlay.level.signs[1], "old") << each.what;
        EXPECT_EQ(InPlay.level.width, 26) << each.what;
        EXPECT_EQ(PieceAt({0, 0}), old) << each.what;
    }
    OpenLevel(InPlay, sound);
}

TEST_F(LevelText, ShorterTextsOfOlderVersionsCanBeRead) {
    const std::string sound = SmallLevel();
    std::string old = sound.substr(0, sound.find("|a|0|"));
    InPlay.level.tileVariant = TileVariantB;
    InPlay.level.style = 2;
    InPlay.level.signs[1] = "of another level";
    OpenLevel(InPlay, old);
    EXPECT_EQ(InPlay.level.tileVariant, TileVariantB);
    EXPECT_EQ(InPlay.level.style, 0) << "the style of the board before is not kept";
    EXPECT_EQ(InPlay.level.signs, OptionalTexts(10)) << "the messages of the board before are not kept";
}

// An exit that stays from a larger board could be taken for one of the next board.
TEST_F(LevelText, NothingOfALargerBoardStays) {
    const std::string small = SmallLevel();
    InPlay.cells.things[30][20] = {ItemKinds::Exit};
    OpenLevel(InPlay, small);
    EXPECT_TRUE(InPlay.cells.things[30][20].IsNothing());
}

TEST_F(LevelText, AnUnknownSizeKeepsTheSizeOfTheBoard) {
    const std::string text = With(SmallLevel(), 2, "4");
    InPlay.level.width = 26;
    InPlay.savesLeft = 1;
    OpenLevel(InPlay, text);
    EXPECT_EQ(InPlay.level.sizeCode, 4);
    EXPECT_EQ(InPlay.level.width, 26);
    EXPECT_EQ(InPlay.savesLeft, 1);
}

TEST_F(LevelText, MissingPartsOfChoicesAreFilledIn) {
    std::string text = SmallLevel();
    text = With(text, 13, "1`a{b{c{d{e}3`a{b{c{d{e}");
    text = With(text, 14, "1`a{b{c{d{e{f}2`a{b{c{d{e}");
    text = With(text, 15, "1`Sell?{Yes}");
    text = With(text, 16, "1`short}");
    OpenLevel(InPlay, text);
    EXPECT_EQ(InPlay.level.givers[0], "a{b{c{d{e{npc1");
    EXPECT_EQ(InPlay.level.givers[1], std::nullopt);
    EXPECT_EQ(InPlay.level.givers[2], "a{b{c{d{e") << "records after a gap are read, too";
    EXPECT_EQ(InPlay.level.friends[0], "a{b{c{d{e{f");
    EXPECT_EQ(InPlay.level.friends[1], "a{b{c{d{e{npc2");
    EXPECT_EQ(InPlay.level.merchants[0], "Sell?{Yes{0{none{{0{none{npc3");
    EXPECT_EQ(InPlay.level.traders[0], "short");
}

TEST_F(LevelText, MonstersOfQuestsAndCampaignsHaveMoreNumbers) {
    const std::string text = SmallLevel();
    for (int mode = Modes::Puzzle; mode <= Modes::Campaign; ++mode) {
        GameState = {};
        InPlay.mode = mode;
        InPlay.world = 2;
        const std::string more = mode >= Modes::Quest ? "_0_0_0_0" : "";
        OpenLevel(InPlay, text);
        EXPECT_EQ(PieceAt({5, 4}), Piece::OfMonster(MonsterKinds::Beetle, 7, 1)) << mode;
        EXPECT_NE(LevelTextOf(InPlay).find("mon_3_7_1" + more + "^"), std::string::npos) << mode;
        EXPECT_EQ(InPlay.world, mode == Modes::Quest ? 2 : 1) << "the quest board has a world of its own";
        OpenLevel(InPlay, LevelTextOf(InPlay));
        EXPECT_EQ(PieceAt({5, 4}), Piece::OfMonster(MonsterKinds::Beetle, 7, 1)) << mode;
    }
}

// Damages texts at random. A text must be read completely, or nothing may change.
TEST_F(LevelText, ADamagedTextIsNeverReadInPart) {
    const std::string sound = SmallLevel();
    const int rounds = Amount(100'000, 1'000'000);
    RandomSource random(20);
    const std::string special = "|~^`}{_-0123456789TrueFalse\0\xff";
    for (int round = 0; round < rounds; ++round) {
        std::string text = sound;
        switch (round % 4) {
        case 0: text.resize(static_cast<std::size_t>(random.Below(static_cast<int>(sound.size())))); break;
        case 1:
            text.resize(static_cast<std::size_t>(random.Below(300)));
            for (char& c : text)
                c = special[static_cast<std::size_t>(random.Below(static_cast<int>(special.size())))];
            break;
        default:
            for (int flips = 1 + random.Below(3); flips > 0; --flips) {
                char& c = text[static_cast<std::size_t>(random.Below(static_cast<int>(text.size())))];
                if (round % 4 == 2)
                    c = static_cast<char>(c ^ (1 << random.Below(8)));
                else
                    c = special[static_cast<std::size_t>(random.Below(static_cast<int>(special.size())))];
            }
        }
        InPlay.level.title = "old";
        InPlay.level.sizeCode = 99;
        InPlay.Put({0, 0}, old);
        InPlay.Put({15, 11}, old);
        bool loaded = true;
        try {
            OpenLevel(InPlay, text);
        } catch (const BadLevelText&) {
            loaded = false;
        }
        ASSERT_EQ(loaded, (PieceAt({0, 0}) != old)) << text;
        ASSERT_EQ(loaded, (PieceAt({15, 11}) != old)) << text;
        ASSERT_EQ(loaded, InPlay.level.sizeCode != 99) << text;
    }
}

} // namespace
