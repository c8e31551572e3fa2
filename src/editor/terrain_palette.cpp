#include "editor/terrain_palette.h"

#include "audio/audio_kit.h"
#include "data/state/editor_state.h"
#include "data/state/in_play.h"
#include "data/tables/asset_names.h"
#include "data/tables/balance.h"
#include "editor/board_editor_scene.h"
#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "hud/info_card.h"
#include "ui/chosen_mark.h"
#include "ui/placing.h"

MODULE(TerrainPalette)
    .field("buttons", &TerrainPalette::buttons)
    .field("previewAnchor", &TerrainPalette::previewAnchor)
    .message("ChooseBrush", &TerrainPalette::ChooseBrush);

void TerrainPalette::ChooseBrush(int number) {
    AudioKit::Play("click");
    brush = static_cast<Ground>(Clamp(number, 1, 4) - 1);
    Refresh();
}

void TerrainPalette::Refresh() {
    const int chosen = static_cast<int>(brush);
    const auto prefab = [](const char* folder, int ground, const char* ending) {
        const int world = Editing.firstHeroLevel > 80 ? 5 : InPlay.world;
        return Resources::Load<Prefab>(folder + NameOfGround(InPlay, ground, ToText(world)) + ending);
    };
    for (int i = 0; i < 4; ++i) {
        MarkChosen(buttons[i], i == chosen);
        DestroyNow(pictures[i]);
        pictures[i] = PlaceAt(buttons[i], prefab("editor/", i, "-button"), editor.gameObject, {0, 0, -1});
    }
    DestroyNow(preview);
    preview = PlaceAt(previewAnchor, prefab("hud/", chosen, "-preview"), editor.gameObject);
    const int world = InPlay.world - 1;
    if (brush == Ground::Wall) preview->GetComponent<InfoCard>()->Fill({BalanceOf(InPlay).breakCost[world]});
    if (brush == Ground::Fire) {
        preview->GetComponent<InfoCard>()->Fill(
            {BalanceOf(InPlay).burnDamage[world][0], BalanceOf(InPlay).burnDamage[world][1]});
    }
}
