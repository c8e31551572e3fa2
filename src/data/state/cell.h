// What stands on a cell of the board, as its text in LevelData.CellText says it: a kind and up to seven
// numbers.
#pragma once

#include "data/state/grid_point.h"
#include "engine/base/containers.h"

#include <string>
#include <string_view>

namespace CellKinds {
inline constexpr const char* Free = "-";
inline constexpr const char* Terrain = "tile"; // 1 the layer: 1 edge and barriers, 2 burning ground
inline constexpr const char* Hero = "player";  // where he stands; in a fresh level where he starts
inline constexpr const char* Monster =
    "mon"; // 1 kind, 2 level, 3 may be moved (kind 10: its variant), 4 .. 7 rolled
inline constexpr const char* Item = "item"; // 1 kind, 2 record slot, 3 may be moved
} // namespace CellKinds

struct CellRecord {
    std::string Kind = CellKinds::Free;
    std::string Sub;     // the first number as it is written
    Array<int, 8> Value; // by place in the text; [0] is not used

    bool IsFree() const { return Kind == CellKinds::Free; }
};

// A missing or unreadable number is 0, an unknown kind a free cell.
CellRecord ParseCell(std::string_view text);
CellRecord ParseCell(GridPoint cell);

// Writes a cell's text. The puzzle and journey board use 4 fields, the other two 8 (RuleSet::CellTextFields).
std::string CellTextOf(std::string_view kind, std::initializer_list<int> values = {}, int fields = 4);

// Some things stay on their cell when the hero steps on it: panels, traps, portals, signs, burning ground.
bool KeepsText(const CellRecord& record);
