#include "data/levels/foreign_level.h"

#include "data/levels/choice_records.h"
#include "data/state/cell.h"
#include "data/state/kinds.h"

namespace {

constexpr int worlds = 5, tileThemes = 6, persons = 16, records = 10, monsterLevels = 20;
constexpr std::size_t longestText = 1000, longestRecord = 4000; // in bytes, well above what the editor allows

bool IsBetween(int number, int least, int most) {
    return number >= least && number <= most;
}

bool IsSound(const Piece& piece) {
    const int kind = piece.kind;
    if (piece.IsMonster()) {
        return IsBetween(piece.level, 1, monsterLevels) &&
               (kind != MonsterKinds::Person || IsBetween(piece.loose, 1, persons));
    }
    if (piece.IsTerrain()) return IsBetween(kind, Terrains::Barrier, Terrains::Water);
    if (!piece.IsItem()) return true;
    const bool speaks = HasRecords(kind);
    return !speaks || IsBetween(piece.number, 1, records);
}

// The outermost cells may hold only barriers, and the level needs a hero.
void CheckPlaces(const LevelTextRecord& level) {
    int heroes = 0;
    for (int cell = 0; cell < static_cast<int>(level.cells.size()); ++cell) {
        const Piece piece = level.cells[static_cast<std::size_t>(cell)].piece;
        const int column = cell % level.columns, row = cell / level.columns;
        const bool inside = IsBetween(column, 1, level.columns - 2) && IsBetween(row, 1, level.rows - 2);
        if (!inside && !piece.IsFree() && !piece.IsTerrain())
            throw BadLevelText("something stands on its outermost cells");
        heroes += piece.IsHero();
    }
    if (heroes != 1) throw BadLevelText("it has not one hero");
}

} // namespace

LevelTextRecord ReadForeignLevel(std::string_view text) {
    LevelTextRecord level = ReadLevelText(text);
    if (level.world > worlds || !IsBetween(level.tileTheme, 1, tileThemes) || !FindBoardSize(level.sizeCode))
        throw BadLevelText("its look is unknown");
    if (level.title.size() > longestText || level.note.size() > longestText ||
        level.author.size() > longestText)
        throw BadLevelText("its name or its note is too long");
    for (const auto& list : level.lists) {
        for (const std::optional<std::string>& record : list) {
            if (record && record->size() > longestRecord) throw BadLevelText("somebody on it talks too much");
        }
    }
    for (const LevelTextRecord::Cell& cell : level.cells) {
        if (!cell.isKnown || !IsSound(cell.piece))
            throw BadLevelText("nobody knows what stands on one of its cells");
    }
    CheckPlaces(level);
    return level;
}
