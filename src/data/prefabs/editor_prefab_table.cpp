#include "data/prefabs/editor_prefab_table.h"

#include "data/prefabs/prefab_paths.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/game_state.h"
#include "engine/base/text.h"

EditorPrefabTableRecord EditorPrefabTable;

namespace {

constexpr PrefabSlot numberedTerrain[] = {
    {TerrainSlots::WallButton, "editor/wall-button-set-{theme}"},
    {TerrainSlots::BarrierButton, "editor/barrier-button"},
    {TerrainSlots::WallPreview, "hud/wall-preview-set-{theme}"},
    {TerrainSlots::BarrierPreview, "hud/barrier-preview"},
};
constexpr PrefabSlot worldTerrain[] = {
    {TerrainSlots::WallButton, "editor/wall-button-world-{world}"},
    {TerrainSlots::BarrierButton, "editor/barrier-button-world-{world}{variant}"},
    {TerrainSlots::WallPreview, "hud/wall-preview-world-{world}"},
    {TerrainSlots::BarrierPreview, "hud/barrier-preview-world-{world}{variant}"},
};
constexpr PrefabSlot fireAndWater[] = {
    {TerrainSlots::FireButton, "editor/fire-button"},
    {TerrainSlots::WaterButton, "editor/water-button"},
    {TerrainSlots::FirePreview, "hud/fire-preview"},
    {TerrainSlots::WaterPreview, "hud/water-preview"},
};

} // namespace

void EditorPrefabTableRecord::Load(const Game& game) {
    const PathNames names = {
        {"world", ToText(Editing.firstHeroLevel > 80 ? 5 : game.world)},
        {"theme", ToText(game.level.tileTheme)},
        {"variant", game.level.tileVariant},
    };
    LoadSlots(TerrainPalettePrefabs, Settings.tileScheme == 0 ? numberedTerrain : worldTerrain, names);
    LoadSlots(TerrainPalettePrefabs, fireAndWater, names);
}
