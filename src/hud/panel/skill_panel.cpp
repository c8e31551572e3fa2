#include "hud/panel/skill_panel.h"

#include "data/prefabs/asset_catalog.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/game_state.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "hud/bag/bag_panel.h"
#include "hud/panel/status_panel.h"
#include "hud/shop_offer.h"

MODULE(SkillPanel).field("emblemAnchor", &SkillPanel::emblemAnchor);

static void AddBagButton(const Ref<GameObject>& page) {
    if (BagPanel::Instance) BagPanel::Instance->AddButton(page, "OpenOverSkills");
}

void SkillPanel::Open() {
    if (!GameState.SkillTreeChosen) {
        AddBagButton(panel.OpenPanel(AssetCatalog.PanelPrefabs[PanelSlots::SkillShopFront]));
        return;
    }
    // Each tree has two skills; the second follows the first.
    const int first = 2 * GameState.SkillTree - 1;
    const bool knowsFirst = GameState.SkillTier == first, knowsBoth = GameState.SkillTier == first + 1;
    using enum ShopOffer::State;
    const Ref<GameObject> page =
        panel.OpenPanel(AssetCatalog.PanelPrefabs[PanelSlots::SkillShopTreeA + GameState.SkillTree - 1]);
    AddBagButton(page);
    ShopOffer::ShowAll(page, {knowsFirst || knowsBoth ? Taken : Open, knowsBoth    ? Taken
                                                                      : knowsFirst ? Open
                                                                                   : Locked});
}

void SkillPanel::ShowEmblem() {
    DestroyNow(emblem);
    if (GameState.SkillTier > 0) {
        emblem = panel.Place(AssetCatalog.HudPrefabs[HudSlots::SkillTreeEmblemA1 + GameState.SkillTier - 1],
                             emblemAnchor);
    }
}
