#include "data/state/cell.h"

#include "data/levels/separators.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "engine/base/text.h"

static bool IsKnown(const CellRecord& record) {
    int kind = record.Value[1];
    if (record.Kind == CellKinds::Monster) return kind >= 0 && kind <= 10;
    if (record.Kind == CellKinds::Item) return kind >= 0 && kind <= 33;
    return true;
}

CellRecord ParseCell(std::string_view text) {
    CellRecord record;
    for (int field = 0; field < 8; ++field) {
        std::size_t end = text.find(Separators::Kind);
        std::string_view part = text.substr(0, end);
        if (field == 0) {
            for (const char* kind :
                 {CellKinds::Terrain, CellKinds::Hero, CellKinds::Monster, CellKinds::Item}) {
                if (part == kind) record.Kind = part;
            }
        } else {
            if (field == 1) record.Sub = part;
            TryParseInt(part, record.Value[field]);
        }
        if (end == std::string_view::npos) break;
        text.remove_prefix(end + 1);
    }
    return IsKnown(record) ? record : CellRecord();
}

CellRecord ParseCell(GridPoint cell) {
    return ParseCell(LevelData.CellText[cell]);
}

std::string CellTextOf(std::string_view kind, std::initializer_list<int> values, int fields) {
    std::string text(kind);
    const int* value = values.begin();
    for (int field = 1; field < fields; ++field) {
        text += Separators::Kind;
        text += ToText(value != values.end() ? *value++ : 0);
    }
    return text;
}

bool KeepsText(const CellRecord& record) {
    int value = record.Value[1];
    if (record.Kind == CellKinds::Item) return (value >= 6 && value <= 10) || (value >= 17 && value <= 23);
    return record.Kind == CellKinds::Terrain &&
           (value == Terrains::BurningGround || value == Terrains::Water);
}
