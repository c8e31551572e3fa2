#include "data/prefabs/editor_prefab_table.h"

#include "data/prefabs/prefab_paths.h"
#include "data/state/game_state.h"
#include "engine/base/text.h"

EditorPrefabTableRecord EditorPrefabTable;

namespace {

constexpr PrefabSlot editorPrefabs[] = {
    {6, "editor/save-slot-dialog"},  {7, "editor/open-slot-dialog"},   {9, "editor/carry-marker"},
    {10, "editor/new-size-dialog"},  {12, "editor/new-pieces-dialog"}, {21, "editor/save-file-dialog"},
    {22, "editor/open-file-dialog"}, {23, "editor/help-page-1"},       {24, "editor/help-page-2"},
    {25, "editor/publish-dialog"},   {26, "editor/code-dialog"},       {40, "editor/badge-on"},
    {41, "editor/badge-off"},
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
    {0, "editor/wall-button-set-{theme}"},
    {1, "editor/barrier-button"},
    {2, "editor/fire-button"},
    {3, "editor/water-button"},
    {4, "editor/wall-preview-set-{theme}{half}"},
    {5, "editor/barrier-preview"},
    {6, "editor/fire-preview{half}"},
    {7, "editor/water-preview"},
    {8, "editor/wall-preview-wide-set-{theme}{half}"},
    {9, "editor/barrier-preview-wide"},
    {10, "editor/fire-preview-wide{half}"},
    {11, "editor/water-preview-wide"},
};
constexpr PrefabSlot worldTerrain[] = {
    {0, "editor/wall-button-world-{world}"},
    {1, "editor/barrier-button-world-{world}{variant}"},
    {2, "editor/fire-button-world"},
    {3, "editor/water-button-world"},
    {4, "editor/wall-preview-world-{world}{half}"},
    {5, "editor/barrier-preview-world-{world}{variant}"},
    {6, "editor/fire-preview-world{half}"},
    {7, "editor/water-preview-world"},
    {8, "editor/wall-preview-wide-world-{world}{half}"},
    {9, "editor/barrier-preview-wide-world-{world}{variant}"},
    {10, "editor/fire-preview-wide-world{half}"},
    {11, "editor/water-preview-wide-world"},
};

} // namespace

void EditorPrefabTableRecord::Load() {
    const PathNames names = {
        {"world", ToText(GameState.EditorLevel > 80 ? 5 : GameState.World)},
        {"theme", ToText(GameState.TileTheme)},
        {"variant", GameState.TileVariant},
        {"half", PathEndings::Half()},
    };
    LoadSlots(EditorPrefabs, editorPrefabs, names);
    LoadSlots(ItemPreviewPrefabs, itemPreviewPrefabs, names);
    if (GameState.TileScheme == 1)
        LoadSlots(TerrainPalettePrefabs, worldTerrain, names);
    else
        LoadSlots(TerrainPalettePrefabs, numberedTerrain, names);
    const std::string monster = "editor/monster-preview-" + ToText(GameState.World) + "-monster-";
    for (int i = 0; i < 22; ++i) MonsterPreviewPrefabs[i] = LoadPrefab(monster + monsterNumbers[i]);
}
