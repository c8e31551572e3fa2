#include "data/levels/foreign_level.h"

#include "data/levels/choice_records.h"
#include "data/state/cell.h"
#include "data/state/kinds.h"

namespace {

constexpr int worlds = 5, tileThemes = 6, persons = 16, records = 10, monsterLevels = 20;

bool IsBetween(int number, int least, int most) {
    return number >= least && number <= most;
}

bool IsSound(const CellRecord& piece) {
    const int kind = piece.Value[1];
    if (piece.Kind == CellKinds::Monster) {
        return IsBetween(kind, 0, MonsterKinds::Person) && IsBetween(piece.Value[2], 1, monsterLevels) &&
               (kind != MonsterKinds::Person || IsBetween(piece.Value[3], 1, persons));
    }
    if (piece.Kind != CellKinds::Item) return true;
    const bool speaks = kind == SignItem || IsBetween(kind, FirstTalker, LastTalker);
    return speaks ? IsBetween(piece.Value[2], 1, records)
                  : IsBetween(kind, 0, ItemKinds::LastPortal) || kind == ItemKinds::FireSource;
}

} // namespace

LevelTextRecord ReadForeignLevel(std::string_view text) {
    LevelTextRecord level = ReadLevelText(text);
    if (level.world > worlds || !IsBetween(level.tileTheme, 1, tileThemes) || !FindBoardSize(level.sizeCode))
        throw BadLevelText("its look is unknown");
    for (const LevelTextRecord::Cell& cell : level.cells) {
        if (!IsSound(ParseCell(cell.text)))
            throw BadLevelText("nobody knows what stands on one of its cells");
    }
    return level;
}
