#include "data/levels/level_text.h"

#include "data/levels/level_grids.h"
#include "data/levels/separators.h"
#include "data/state/game.h"
#include "data/tables/rule_set.h"
#include "engine/base/text.h"

#include <algorithm>
#include <cstdint>

namespace {

constexpr BoardSize boardSizes[] = {{16, 12, 3}, {26, 22, 6}, {36, 32, 9}};
constexpr int mostFields = 18, neededFields = 10, entriesOfList = 10;
constexpr int gridField = 9, firstListField = 12;

OptionalTexts Level::*const listMembers[6] = {
    &Level::signs, &Level::givers, &Level::friends, &Level::merchants, &Level::traders, &Level::summoners,
};

std::vector<std::string_view> SplitViews(std::string_view text, char separator, std::size_t most,
                                         const char* what) {
    std::vector<std::string_view> parts;
    while (true) {
        std::size_t end = text.find(separator);
        if (parts.size() == most) throw BadLevelText(std::string("too many ") + what);
        parts.push_back(text.substr(0, end));
        if (end == std::string_view::npos) return parts;
        text.remove_prefix(end + 1);
    }
}

template<std::size_t N> bool SplitInto(std::string_view (&parts)[N], std::string_view text, char separator) {
    for (std::size_t i = 0; i < N; ++i) {
        const std::size_t end = text.find(separator);
        if ((end == std::string_view::npos) != (i == N - 1)) return false;
        parts[i] = text.substr(0, end);
        text.remove_prefix(i == N - 1 ? 0 : end + 1);
    }
    return true;
}

int ReadNumber(std::string_view text, const char* what, int least, int most) {
    int number = 0;
    if (!TryParseInt(text, number)) throw BadLevelText(std::string(what) + " is not a number");
    if (number < least || number > most) throw BadLevelText(std::string(what) + " is out of range");
    return number;
}

int ReadNumber(std::string_view text, const char* what) {
    return ReadNumber(text, what, INT32_MIN, INT32_MAX);
}

bool ReadBool(std::string_view text) {
    auto is = [&](std::string_view word) {
        return std::equal(text.begin(), text.end(), word.begin(), word.end(),
                          [](char a, char b) { return (a | 32) == b; });
    };
    if (is("true")) return true;
    if (is("false")) return false;
    throw BadLevelText("a cell is neither solid nor free");
}

void ReadGrid(std::string_view text, LevelTextRecord& record) {
    const auto rows = SplitViews(text, Separators::Row, 32, "rows");
    record.cells.reserve(36 * 32);
    record.rows = static_cast<int>(rows.size());
    for (std::string_view row : rows) {
        const auto cells = SplitViews(row, Separators::Cell, 36, "cells in a row");
        const int columns = static_cast<int>(cells.size());
        if (record.columns != 0 && record.columns != columns)
            throw BadLevelText("its rows are not equally long");
        record.columns = columns;
        for (std::string_view cell : cells) {
            std::string_view parts[4];
            if (!SplitInto(parts, cell, Separators::Part)) throw BadLevelText("a cell has not four parts");
            const Piece piece = ReadPiece(parts[3]);
            const bool isKnown = !piece.IsFree() || parts[3].empty() || parts[3].starts_with('-');
            record.cells.push_back(
                {ReadBool(parts[0]), ReadNumber(parts[1], "a cell's terrain", 0, 3), piece, isKnown});
        }
    }
    const BoardSize* size = FindBoardSize(record.sizeCode);
    if (size && (size->columns != record.columns || size->rows != record.rows)) {
        throw BadLevelText("its cells do not fit its size");
    }
}

// Adds the last fields, such as the look, that some records lack. A record behind a gap in its list stays
// incomplete.
void CompleteChoiceRecords(OptionalTexts& list, int listIndex, int entryCount) {
    for (int i = 0; i < entryCount; ++i) {
        if (!list[i]) continue;
        std::vector<std::string> fields = Split(*list[i], Separators::Record);
        if (fields.size() >= 6) continue;
        const std::string separator(1, Separators::Record);
        if (listIndex == 3) {
            fields.resize(2);
            *list[i] = fields[0] + separator + fields[1];
            for (const char* field : {"0", NoReward, "", "0", NoReward}) *list[i] += separator + field;
        }
        *list[i] += separator + DefaultLooks[listIndex - 1];
    }
}

OptionalTexts ReadList(std::string_view text, int listIndex) {
    OptionalTexts list(entriesOfList);
    // Numbers may occur twice, so there can be more entries than places.
    const auto entries = SplitViews(text, Separators::List, 1000, "records");
    if (!entries.back().empty()) throw BadLevelText("its last record is cut off");
    const int entryCount = static_cast<int>(entries.size()) - 1;
    for (int i = 0; i < entryCount; ++i) {
        std::string_view parts[2];
        if (!SplitInto(parts, entries[i], Separators::Part))
            throw BadLevelText("a record has not one number and text");
        const int number = ReadNumber(parts[0], "a record's number", listIndex == 0 ? 0 : 1, entriesOfList);
        if (number > 0) list[number - 1] = std::string(parts[1]);
    }
    if (listIndex >= 1 && listIndex <= 3) {
        CompleteChoiceRecords(list, listIndex, std::min(entryCount, entriesOfList));
    }
    return list;
}

void TakeOver(Game& game, LevelTextRecord& record) {
    game.level.modeIndex = record.modeIndex;
    game.level.sizeCode = record.sizeCode;
    if (const BoardSize* size = FindBoardSize(record.sizeCode)) {
        game.level.width = size->columns;
        game.level.height = size->rows;
        game.savesLeft = size->saves;
    }
    game.level.tileTheme = record.tileTheme;
    game.level.title = std::move(record.title);
    game.level.note = std::move(record.note);
    game.level.author = std::move(record.author);
    game.level.bossLevel = record.bossLevel;
    if (game.Rules().levelSetsWorld) {
        game.world = game.worldOfGoods = record.world;
        if (!game.Rules().runHasWorlds) game.worldInPlay = record.world;
        if (record.tileVariant) game.level.tileVariant = *record.tileVariant;
    }
    game.level.style = record.worldStyle;
    for (int i = 0; i < 6; ++i) {
        game.level.*listMembers[i] = std::move(record.lists[i]);
    }

    CellGrid<Piece> pieces;
    const LevelTextRecord::Cell* cell = record.cells.data();
    for (int row = 0; row < record.rows; ++row) {
        for (int column = 0; column < record.columns; ++column, ++cell) {
            game.cells.solid[column][row] = cell->solid;
            game.cells.terrain[column][row] = cell->terrain;
            pieces[column][row] = cell->piece;
        }
    }
    game.PutAll(pieces);
    ClearEdge(game);
}

std::string ListText(const OptionalTexts& list) {
    std::string text;
    for (int i = 0; i < list.Count(); ++i) {
        if (!list[i]) continue;
        text += ToText(i + 1) + Separators::Part + Separators::Without(*list[i], Separators::OfLevels) +
                Separators::List;
    }
    return text;
}

} // namespace

const BoardSize* FindBoardSize(int sizeCode) {
    return sizeCode >= 1 && sizeCode <= 3 ? &boardSizes[sizeCode - 1] : nullptr;
}

LevelTextRecord ReadLevelText(std::string_view text) {
    constexpr std::size_t longest = 1'000'000; // ten times the text of the fullest board
    if (text.size() > longest) throw BadLevelText("it is too long");
    const auto fields = SplitViews(text, Separators::Field, mostFields, "fields");
    if (fields.size() < neededFields) throw BadLevelText("it ends too early");
    LevelTextRecord record;
    record.modeIndex = ReadNumber(fields[1], "its mode");
    record.sizeCode = ReadNumber(fields[2], "its size");
    record.tileTheme = ReadNumber(fields[3], "its tile set");
    record.title = fields[4];
    record.note = fields[5];
    record.author = fields[6];
    record.bossLevel = ReadNumber(fields[7], "its boss level");
    record.world = ReadNumber(fields[8], "its world", 1, 10);
    ReadGrid(fields[gridField], record);
    if (fields.size() > 10) {
        if (fields[10] != TileVariantA && fields[10] != TileVariantB)
            throw BadLevelText("its tiles are unknown");
        record.tileVariant = std::string(fields[10]);
    }
    record.lists.Fill(OptionalTexts(entriesOfList));
    if (fields.size() > 11) record.worldStyle = ReadNumber(fields[11], "its style");
    for (std::size_t i = firstListField; i < fields.size(); ++i) {
        const int list = static_cast<int>(i) - firstListField;
        if (!fields[i].empty()) record.lists[list] = ReadList(fields[i], list);
    }
    return record;
}

std::string LevelTextBy(const std::string& author, std::string text) {
    constexpr int fieldsBefore = 6;
    std::size_t place = 0;
    for (int field = 0; field < fieldsBefore; ++field) place = text.find(Separators::Field, place) + 1;
    const std::size_t end = text.find(Separators::Field, place);
    return text.replace(place, end - place, Separators::Without(author, Separators::OfLevels));
}

void OpenLevel(Game& game, const std::string& text) {
    LevelTextRecord record = ReadLevelText(text);
    // Clears what the last board has left.
    game.level.signsRead.clear();
    game.hero.caughtFire = false;
    game.fight = {};
    game.foe = {};
    game.levelWaits = false;
    TakeOver(game, record);
}

std::string LevelTextOf(const Game& game) {
    const auto plain = [](const std::string& text) {
        return Separators::Without(text, Separators::OfLevels);
    };
    const int world = game.*game.Rules().worldOfLevel;
    std::string text;
    const int fields = game.Rules().cellTextFields;
    const CellGrid<Piece> pieces = game.Pieces();
    // How a cell's text begins, by its wall and its terrain. The last word is never read.
    const std::string part(1, Separators::Part);
    std::string ground[2][4];
    for (int terrain = 0; terrain < 4; ++terrain) {
        for (int solid : {0, 1})
            ground[solid][terrain] =
                (solid ? "True" : "False") + part + ToText(terrain) + part + "True" + part;
    }
    text.reserve(40000);
    for (const std::string& field :
         {ToText(game.level.stamp), ToText(game.level.modeIndex), ToText(game.level.sizeCode),
          ToText(game.level.tileTheme), plain(game.level.title), plain(game.level.note),
          plain(game.level.author), ToText(game.level.bossLevel), ToText(world)}) {
        text += field;
        text += Separators::Field;
    }
    for (int row = 0; row < game.level.height; ++row) {
        if (row > 0) text += Separators::Row;
        for (int column = 0; column < game.level.width; ++column) {
            if (column > 0) text += Separators::Cell;
            text += ground[game.cells.solid[column][row]][game.cells.terrain[column][row]];
            AddText(text, pieces[column][row], fields);
        }
    }
    text += Separators::Field + game.level.tileVariant + Separators::Field + ToText(game.level.style);
    for (auto list : listMembers) text += Separators::Field + ListText(game.level.*list);
    return text;
}
