// Values of LevelData.CellTerrain; 0 is none of them.
#pragma once

namespace Terrains {
inline constexpr int Barrier = 1, BurningGround = 2, Water = 3;
}
