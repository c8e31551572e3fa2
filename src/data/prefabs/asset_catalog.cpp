#include "data/prefabs/asset_catalog.h"

#include "data/prefabs/prefab_paths.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/game_state.h"
#include "data/tables/monster_catalogue.h"
#include "data/tables/rule_set.h"
#include "engine/base/text.h"

AssetCatalogRecord AssetCatalog;

namespace {

// Cards of the ground, by tile scheme.
constexpr PrefabSlot numberedGround[] = {
    {GroundSlots::WallCard, "hud/wall-preview-set-{theme}"},
    {GroundSlots::BarrierCard, "hud/barrier-preview"},
};
constexpr PrefabSlot worldGround[] = {
    {GroundSlots::WallCard, "hud/wall-preview-world-{world}"},
    {GroundSlots::BarrierCard, "hud/barrier-preview-world-{world}{variant}"},
};
constexpr PrefabSlot fireAndWater[] = {
    {GroundSlots::FireCard, "hud/fire-preview"},
    {GroundSlots::WaterCard, "hud/water-preview"},
};

constexpr PrefabSlot popupPrefabs[] = {
    {PopupSlots::DefeatTitle3, "popups/defeat-title-3{figure}"},
    {PopupSlots::DefeatTitle1, "popups/defeat-title-1"},
    {PopupSlots::DefeatTitle2, "popups/defeat-title-2"},
    {PopupSlots::LossNumber, "popups/loss-number"},
    {PopupSlots::GainNumber, "popups/gain-number"},
    {PopupSlots::RevealHeal1, "popups/reveal-heal-1{full}"},
    {PopupSlots::LevelUp, "popups/level-up"},
    {PopupSlots::MonsterNumber, "popups/monster-number"},
    {PopupSlots::HealNumber, "popups/heal-number"},
    {PopupSlots::RevealHeal2, "popups/reveal-heal-2{full}"},
    {PopupSlots::RevealHeal3, "popups/reveal-heal-3{full}"},
    {PopupSlots::RevealHeal4, "popups/reveal-heal-4{full}"},
    {PopupSlots::RevealHeal5, "popups/reveal-heal-5{full}"},
    {PopupSlots::EnergyNumber, "popups/energy-number"},
};

constexpr PrefabSlot panelPrefabs[] = {
    {PanelSlots::StageClearBanner, "panels/stage-clear-banner"},
    {PanelSlots::OfferPanel, "panels/offer-panel-{class}"},
    {PanelSlots::SkillShopFront, "panels/skill-shop-front-{class}"},
    {PanelSlots::SkillShopTreeA, "panels/skill-shop-tree-a-{class}"},
    {PanelSlots::SkillShopTreeB, "panels/skill-shop-tree-b-{class}"},
    {PanelSlots::StageResultPanel, "panels/stage-result-panel"},
    {PanelSlots::DefeatBackdrop, "panels/defeat-backdrop"},
    {PanelSlots::TestResultPanel, "panels/test-result-panel"},
    {PanelSlots::GuidePage1, "panels/guide-page-1-mode-{mode}"},
    {PanelSlots::GuidePage2, "panels/guide-page-2{plain}"},
    {PanelSlots::GuidePage3, "panels/guide-page-3{plain}"},
    {PanelSlots::GuidePage4, "panels/guide-page-4{plain}"},
    {PanelSlots::GuidePage5, "panels/guide-page-5"},
    {PanelSlots::UnlockNotice1, "panels/unlock-notice-1"},
    {PanelSlots::UnlockNotice2, "panels/unlock-notice-2"},
    {PanelSlots::FinalBanner, "panels/final-banner"},
    {PanelSlots::UnlockHero2, "panels/unlock-hero-2"},
    {PanelSlots::UnlockHero3, "panels/unlock-hero-3"},
    {PanelSlots::UnlockHero4, "panels/unlock-hero-4"},
    {PanelSlots::UnlockHero5, "panels/unlock-hero-5"},
};

constexpr const char* townsfolk[6] = {"Hooded One", "Old Hermit", "Merchant", "Guard", "Healer", "Child"};

} // namespace

AssetCatalogRecord::AssetCatalogRecord() {
    for (int i = 0; i < 6; ++i) LookNames["npc" + ToText(i + 1)] = townsfolk[i];
    for (int heroClass = 0; heroClass < 5; ++heroClass) {
        for (const char* figure : {"1", "1b", "2", "2b"}) {
            LookNames["hero" + ToText(heroClass + 1) + figure] = HeroClassNames[heroClass];
        }
    }
    LookNames["end191"] = KindOfMonster(MonsterKinds::Shadow).Name(1, 1);
    for (int world = 1; world <= 4; ++world) {
        const std::string look = "mon" + ToText(world);
        for (int kind = 0; kind < MonsterKinds::Hoard; ++kind) {
            for (int grade = 1; grade <= 3; ++grade)
                LookNames[look + ToText(kind) + ToText(grade)] = KindOfMonster(kind).Name(world, grade);
        }
        LookNames[look + "60"] = KindOfMonster(MonsterKinds::Hoard).Name(world, 1);
        LookNames[look + "67"] = KindOfMonster(MonsterKinds::WallFace).Name(world, 1);
        LookNames[look + "81"] = KindOfMonster(MonsterKinds::Giant).Name(world, 1);
    }
}

const std::string& AssetCatalogRecord::LookName(const std::string& look) const {
    const auto found = LookNames.find(look);
    return found != LookNames.end() ? found->second : LookNames.at("npc1");
}

void AssetCatalogRecord::LoadAll(const Game& game) {
    const RuleSet& rules = game.Rules();
    const bool worldsChange = rules.runHasWorlds;
    const int world = game.worldInPlay == 5 || worldsChange ? game.worldInPlay : game.world;
    const PathNames names = {
        {"class", game.hero.ClassName()},
        {"figure", game.hero.figure},
        {"world", ToText(world)},
        {"theme", ToText(game.level.tileTheme)},
        {"variant", game.level.tileVariant},
        {"full", PathEndings::Full(game)},
        {"mode", ToText(rules.mode)},
        {"plain", rules.diceFights ? "" : "-mode-1"},
        {"points", PathEndings::Points(game)},
    };
    LoadSlots(GroundCards, fireAndWater, names);
    LoadSlots(GroundCards, Settings.tileScheme == 0 ? numberedGround : worldGround, names);
    LoadSlots(PopupPrefabs, popupPrefabs, names);
    LoadSlots(PanelPrefabs, panelPrefabs, names);
}
