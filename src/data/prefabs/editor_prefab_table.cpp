#include "data/prefabs/editor_prefab_table.h"

#include "data/prefabs/prefab_paths.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/game_state.h"
#include "engine/base/text.h"

EditorPrefabTableRecord EditorPrefabTable;

namespace {

constexpr PrefabSlot editorPrefabs[] = {
    {EditorSlots::CarryMarker, "editor/carry-marker"},
    {EditorSlots::NewSizeQuestion, "editor/new-size-dialog"},
    {EditorSlots::NewPiecesQuestion, "editor/new-pieces-dialog"},
    {EditorSlots::HelpPage1, "editor/help-page-1"},
    {EditorSlots::HelpPage2, "editor/help-page-2"},
    {EditorSlots::BadgeOn, "editor/badge-on"},
    {EditorSlots::BadgeOff, "editor/badge-off"},
};

constexpr PrefabSlot itemPreviewPrefabs[] = {
    {0, "editor/skill-preview-{world}{half}"},
    {1, "editor/heal-potion-preview-{world}{half}"},
    {2, "editor/energy-potion-preview-{world}{half}"},
    {3, "editor/attack-bonus-preview"},
    {4, "editor/defence-bonus-preview"},
    {5, "editor/coin-pile-preview"},
    {6, "editor/skill-shop-preview"},
    {7, "editor/offer-stand-preview"},
    {8, "editor/curse-trap-preview-{world}"},
    {9, "editor/spike-trap-preview-{world}{half}"},
    {10, "editor/poison-trap-preview-{world}{half}"},
    {11, "editor/door-1-preview"},
    {12, "editor/key-1-preview"},
    {13, "editor/door-2-preview"},
    {14, "editor/key-2-preview"},
    {15, "editor/door-3-preview"},
    {16, "editor/key-3-preview"},
    {17, "editor/portal-1-preview"},
    {18, "editor/portal-2-preview"},
    {19, "editor/portal-3-preview"},
    {20, "editor/portal-4-preview"},
    {21, "editor/portal-5-preview"},
    {22, "editor/portal-6-preview"},
    {23, "editor/message-sign-preview"},
    {24, "editor/talker-a-preview"},
    {25, "editor/talker-b-preview"},
    {26, "editor/seller-c-preview"},
    {27, "editor/seller-d-preview"},
    {28, "editor/talker-e-preview"},
    {29, "editor/fire-source-preview"},
};

constexpr PrefabSlot numberedTerrain[] = {
    {TerrainSlots::WallButton, "editor/wall-button-set-{theme}"},
    {TerrainSlots::BarrierButton, "editor/barrier-button"},
    {TerrainSlots::FireButton, "editor/fire-button"},
    {TerrainSlots::WaterButton, "editor/water-button"},
    {TerrainSlots::WallPreview, "editor/wall-preview-set-{theme}{half}"},
    {TerrainSlots::BarrierPreview, "editor/barrier-preview"},
    {TerrainSlots::FirePreview, "editor/fire-preview{half}"},
    {TerrainSlots::WaterPreview, "editor/water-preview"},
    {TerrainSlots::WallPreviewWide, "editor/wall-preview-wide-set-{theme}{half}"},
    {TerrainSlots::BarrierPreviewWide, "editor/barrier-preview-wide"},
    {TerrainSlots::FirePreviewWide, "editor/fire-preview-wide{half}"},
    {TerrainSlots::WaterPreviewWide, "editor/water-preview-wide"},
};
constexpr PrefabSlot worldTerrain[] = {
    {TerrainSlots::WallButton, "editor/wall-button-world-{world}"},
    {TerrainSlots::BarrierButton, "editor/barrier-button-world-{world}{variant}"},
    {TerrainSlots::FireButton, "editor/fire-button-world"},
    {TerrainSlots::WaterButton, "editor/water-button-world"},
    {TerrainSlots::WallPreview, "editor/wall-preview-world-{world}{half}"},
    {TerrainSlots::BarrierPreview, "editor/barrier-preview-world-{world}{variant}"},
    {TerrainSlots::FirePreview, "editor/fire-preview-world{half}"},
    {TerrainSlots::WaterPreview, "editor/water-preview-world"},
    {TerrainSlots::WallPreviewWide, "editor/wall-preview-wide-world-{world}{half}"},
    {TerrainSlots::BarrierPreviewWide, "editor/barrier-preview-wide-world-{world}{variant}"},
    {TerrainSlots::FirePreviewWide, "editor/fire-preview-wide-world{half}"},
    {TerrainSlots::WaterPreviewWide, "editor/water-preview-wide-world"},
};

} // namespace

void EditorPrefabTableRecord::Load(const Game& game) {
    const PathNames names = {
        {"world", ToText(Editing.firstHeroLevel > 80 ? 5 : game.world)},
        {"theme", ToText(game.level.tileTheme)},
        {"variant", game.level.tileVariant},
        {"half", PathEndings::Half(game)},
    };
    LoadSlots(EditorPrefabs, editorPrefabs, names);
    LoadSlots(ItemPreviewPrefabs, itemPreviewPrefabs, names);
    if (Settings.tileScheme == 1)
        LoadSlots(TerrainPalettePrefabs, worldTerrain, names);
    else
        LoadSlots(TerrainPalettePrefabs, numberedTerrain, names);
}
