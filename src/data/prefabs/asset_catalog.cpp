#include "data/prefabs/asset_catalog.h"

#include "data/prefabs/prefab_paths.h"
#include "data/state/game_state.h"
#include "data/tables/rule_set.h"
#include "engine/base/text.h"

AssetCatalogRecord AssetCatalog;

namespace {

constexpr PrefabSlot hudPrefabs[] = {
    {0, "hud/heal-potions"},
    {1, "hud/energy-potions"},
    {2, "hud/worn-picture-a-{class}"},
    {3, "hud/worn-picture-b-{class}"},
    {4, "hud/worn-picture-c-{class}"},
    {5, "hud/skill-picture-1"},
    {6, "hud/skill-picture-2"},
    {7, "hud/skill-picture-3"},
    {8, "hud/attack-up-popup{points}"},
    {9, "hud/defence-up-popup{points}"},
    {10, "hud/coin-pile-popup"},
    {11, "hud/skill-point-popup"},
    {12, "hud/heal-popup"},
    {13, "hud/energy-popup"},
    {14, "hud/hero-damage-popup"},
    {15, "hud/monster-heal-popup"},
    {16, "hud/monster-damage-popup"},
    {23, "hud/skill-preview-1"},
    {24, "hud/heal-potion-preview-{world}{half}"},
    {25, "hud/energy-potion-preview-{world}{half}"},
    {26, "hud/attack-bonus-preview{points}"},
    {27, "hud/defence-bonus-preview{points}"},
    {28, "hud/coin-pile-preview"},
    {29, "hud/skill-shop-preview"},
    {30, "hud/offer-stand-preview"},
    {31, "hud/curse-trap-preview-{world}"},
    {32, "hud/spike-trap-preview-{world}{half}"},
    {33, "hud/poison-trap-preview-{world}{half}"},
    {34, "hud/door-1-preview"},
    {35, "hud/key-1-preview"},
    {36, "hud/door-2-preview"},
    {37, "hud/key-2-preview"},
    {38, "hud/door-3-preview"},
    {39, "hud/key-3-preview"},
    {40, "hud/portal-1-preview"},
    {41, "hud/portal-3-preview"},
    {42, "hud/portal-5-preview"},
    {43, "hud/message-sign-preview"},
    {44, "hud/skill-tree-emblem-a-1-{class}"},
    {45, "hud/skill-tree-emblem-a-2-{class}"},
    {46, "hud/skill-tree-emblem-b-1-{class}"},
    {47, "hud/skill-tree-emblem-b-2-{class}"},
    {49, "hud/potion-count"},
    {50, "hud/skill-badge-1"},
    {51, "hud/skill-badge-2"},
    {52, "hud/skill-badge-3"},
    {53, "hud/heal-potions-second"},
    {54, "hud/energy-potions-second"},
    {55, "hud/revive-item-second"},
    {56, "hud/skill-preview-2"},
    {57, "hud/skill-preview-3"},
    {58, "hud/revive-item"},
    {59, "hud/save-notice"},
    {60, "hud/revive-item-preview"},
    {61, "hud/skill-used-effect"},
    {62, "hud/portal-2-preview"},
    {63, "hud/portal-4-preview"},
    {64, "hud/portal-6-preview"},
    {80, "hud/coin-popup"},
    {81, "hud/talker-a-preview"},
    {82, "hud/talker-b-preview"},
    {83, "hud/seller-c-preview"},
    {84, "hud/seller-d-preview"},
    {85, "hud/talker-e-preview"},
    {86, "hud/fire-source-preview"},
};

// Previews of the ground, by tile scheme and by whether the board's worlds change during a run.
constexpr PrefabSlot numberedGround[] = {
    {22, "hud/wall-preview-set-{theme}-{world}{half}"},
    {76, "hud/barrier-preview"},
    {77, "hud/fire-preview-{world}{half}"},
    {78, "hud/water-preview"},
};
constexpr PrefabSlot numberedGroundOfRuns[] = {
    {22, "hud/wall-preview-set-{theme}-deck"},
    {76, "hud/barrier-preview"},
    {77, "hud/fire-preview-deck{half}"},
    {78, "hud/water-preview"},
};
constexpr PrefabSlot worldGround[] = {
    {22, "hud/wall-preview-world-{world}{half}"},
    {76, "hud/barrier-preview-world-{world}{variant}"},
    {77, "hud/fire-preview-world-{world}{half}"},
    {78, "hud/water-preview-world"},
};
constexpr PrefabSlot worldGroundOfRuns[] = {
    {22, "hud/wall-preview-world-{world}{half}"},
    {76, "hud/barrier-preview-world-{world}{variant}"},
    {77, "hud/fire-preview-world-deck{half}"},
    {78, "hud/water-preview-world"},
};

constexpr PrefabSlot popupPrefabs[] = {
    {0, "popups/defeat-title-3{figure}"},
    {1, "popups/defeat-title-1"},
    {2, "popups/defeat-title-2"},
    {4, "popups/loss-number"},
    {5, "popups/gain-number"},
    {6, "popups/reveal-heal-1{full}"},
    {7, "popups/level-up"},
    {8, "popups/monster-number"},
    {15, "popups/heal-number"},
    {16, "popups/reveal-heal-2{full}"},
    {17, "popups/reveal-heal-3{full}"},
    {18, "popups/reveal-heal-4{full}"},
    {19, "popups/reveal-heal-5{full}"},
    {20, "popups/energy-number"},
};

constexpr PrefabSlot pathPrefabs[] = {
    {0, "paths/straight-vertical"}, {1, "paths/straight-horizontal"},
    {2, "paths/bend-right-down"},   {3, "paths/bend-right-up"},
    {4, "paths/bend-left-up"},      {5, "paths/bend-left-down"},
    {6, "paths/end-right"},         {7, "paths/end-down"},
    {8, "paths/end-left"},          {9, "paths/end-up"},
    {10, "paths/reach-horizontal"}, {11, "paths/reach-vertical"},
    {12, "paths/attack-right"},     {13, "paths/attack-down"},
    {14, "paths/attack-left"},      {15, "paths/attack-up"},
    {16, "paths/end-break"},        {17, "paths/end-strike"},
    {18, "paths/end-dice-item"},
};

constexpr PrefabSlot panelPrefabs[] = {
    {0, "panels/stage-clear-banner"},
    {1, "panels/offer-panel-{class}"},
    {2, "panels/skill-shop-front-{class}"},
    {3, "panels/skill-shop-tree-a-{class}{prices}"},
    {4, "panels/skill-shop-tree-b-{class}{prices}"},
    {5, "panels/stage-result-panel"},
    {6, "panels/defeat-backdrop"},
    {7, "panels/test-result-panel"},
    {8, "panels/guide-page-1-mode-{mode}"},
    {9, "panels/guide-page-2{plain}"},
    {10, "panels/guide-page-3{plain}"},
    {11, "panels/guide-page-4{plain}"},
    {12, "panels/guide-page-5"},
    {13, "panels/unlock-notice-1"},
    {14, "panels/unlock-notice-2"},
    {16, "panels/final-banner"},
    {19, "panels/unlock-hero-2"},
    {20, "panels/unlock-hero-3"},
    {21, "panels/unlock-hero-4"},
    {22, "panels/unlock-hero-5"},
};

constexpr PrefabSlot effectPrefabs[] = {
    {0, "effects/break-effect"},       {1, "effects/cure-effect"},          {2, "effects/blast-effect"},
    {3, "effects/reveal-effect"},      {4, "effects/level-up-effect"},      {6, "effects/fall-effect"},
    {7, "effects/heal-potion-effect"}, {8, "effects/energy-potion-effect"}, {9, "effects/revive-effect"},
    {10, "effects/teleport-effect"},   {11, "effects/spike-effect"},        {12, "effects/curse-effect"},
    {13, "effects/poison-effect"},
};

constexpr PrefabSlot awardPrefabs[] = {{4, "dice/dice-card"}};

// clang-format off
constexpr const char* monsterNames[4][9][3] = {
    { // the meadow
        {"Dewdrop",        "Moss Blob",      "Bog Lord"},
        {"Field Rat",      "Barn Rat",       "Rat King"},
        {"Pond Leech",     "Marsh Leech",    "Fen Leech"},
        {"Leaf Beetle",    "Shield Beetle",  "Stag Beetle"},
        {"Grass Snake",    "Adder",          "Bush Viper"},
        {"Wisp",           "Meadow Ghost",   "Barrow Ghost"},
        {"Greedy Hoard",   "Greedy Hoard",   "Greedy Hoard"},
        {"Wall Face",      "Wall Face",      "Wall Face"},
        {"Harvest Giant",  "Harvest Giant",  "Harvest Giant"},
    },
    { // the desert
        {"Sand Puddle",    "Dune Blob",      "Quicksand Lord"},
        {"Desert Mouse",   "Dust Rat",       "Tomb Rat"},
        {"Dry Leech",      "Oasis Leech",    "Well Leech"},
        {"Scarab",         "Bronze Scarab",  "Golden Scarab"},
        {"Sand Snake",     "Horned Viper",   "Cobra"},
        {"Mirage",         "Dust Ghost",     "Pharaoh's Ghost"},
        {"Greedy Hoard",   "Greedy Hoard",   "Greedy Hoard"},
        {"Wall Face",      "Wall Face",      "Wall Face"},
        {"Sun Giant",      "Sun Giant",      "Sun Giant"},
    },
    { // the frozen land
        {"Slush",          "Frost Blob",     "Glacier Lord"},
        {"Snow Mouse",     "Ice Rat",        "White Rat"},
        {"Melt Leech",     "Ice Leech",      "Deep Leech"},
        {"Snow Beetle",    "Frost Beetle",   "Crystal Beetle"},
        {"Ice Worm",       "Frost Snake",    "Blizzard Viper"},
        {"Chill",          "Snow Ghost",     "Storm Ghost"},
        {"Greedy Hoard",   "Greedy Hoard",   "Greedy Hoard"},
        {"Wall Face",      "Wall Face",      "Wall Face"},
        {"Northlight Giant", "Northlight Giant", "Northlight Giant"},
    },
    { // the dark heights
        {"Ink Drop",       "Shadow Blob",    "Abyss Lord"},
        {"Night Rat",      "Plague Rat",     "Demon Rat"},
        {"Blood Leech",    "Grave Leech",    "Soul Leech"},
        {"Night Beetle",   "Iron Beetle",    "Doom Beetle"},
        {"Dusk Snake",     "Venom Snake",    "Basilisk"},
        {"Shade",          "Wailing Ghost",  "Banshee"},
        {"Greedy Hoard",   "Greedy Hoard",   "Greedy Hoard"},
        {"Wall Face",      "Wall Face",      "Wall Face"},
        {"Ember Giant",    "Ember Giant",    "Ember Giant"},
    },
};
// clang-format on
constexpr const char* lastBoss = "Crowned Shadow"; // kind 9, in every world

constexpr const char* townsfolk[6] = {"Hooded One", "Old Hermit", "Merchant", "Guard", "Healer", "Child"};

} // namespace

AssetCatalogRecord::AssetCatalogRecord() {
    for (int i = 0; i < 6; ++i) LookNames["npc" + ToText(i + 1)] = townsfolk[i];
    for (int heroClass = 0; heroClass < 5; ++heroClass) {
        for (const char* figure : {"1", "1b", "2", "2b"}) {
            LookNames["hero" + ToText(heroClass + 1) + figure] = HeroClassNames[heroClass];
        }
    }
    LookNames["end191"] = lastBoss;
    for (int world = 0; world < 4; ++world) {
        const std::string look = "mon" + ToText(world + 1);
        for (int kind = 0; kind < 10; ++kind) {
            for (int tier = 0; tier < 3; ++tier) {
                MonsterNames[world][kind][tier] = kind == 9 ? lastBoss : monsterNames[world][kind][tier];
                if (kind < 6)
                    LookNames[look + ToText(kind) + ToText(tier + 1)] = MonsterNames[world][kind][tier];
            }
        }
        LookNames[look + "60"] = MonsterNames[world][6][0];
        LookNames[look + "67"] = MonsterNames[world][7][0];
        LookNames[look + "81"] = MonsterNames[world][8][0];
    }
}

const std::string& AssetCatalogRecord::LookName(const std::string& look) const {
    const auto found = LookNames.find(look);
    return found != LookNames.end() ? found->second : LookNames.at("npc1");
}

void AssetCatalogRecord::LoadAll() {
    const RuleSet& rules = RulesInForce();
    const bool worldsChange = rules.RunHasWorlds;
    const int world = GameState.CurrentWorld == 5 || worldsChange ? GameState.CurrentWorld : GameState.World;
    const PathNames names = {
        {"class", GameState.HeroClassName}, {"figure", GameState.HeroVoiceSuffix},
        {"world", ToText(world)},           {"theme", ToText(GameState.TileTheme)},
        {"variant", GameState.TileVariant}, {"half", PathEndings::Half()},
        {"full", PathEndings::Full()},      {"prices", rules.HasHardCourse ? "-half" : ""},
        {"mode", ToText(rules.Mode)},       {"plain", rules.DiceFights ? "" : "-mode-1"},
        {"points", PathEndings::Points()},
    };
    LoadSlots(HudPrefabs, hudPrefabs, names);
    if (GameState.TileScheme == 0) {
        LoadSlots(HudPrefabs, worldsChange ? numberedGroundOfRuns : numberedGround, names);
    } else {
        LoadSlots(HudPrefabs, worldsChange ? worldGroundOfRuns : worldGround, names);
    }
    LoadSlots(PopupPrefabs, popupPrefabs, names);
    LoadSlots(PathPrefabs, pathPrefabs, names);
    LoadSlots(PanelPrefabs, panelPrefabs, names);
    LoadSlots(EffectPrefabs, effectPrefabs, names);
    LoadSlots(AwardPrefabs, awardPrefabs, names);

    const std::string monster = "monster-pictures/world-" + ToText(GameState.World) + "-monster-";
    for (int kind = 0; kind < 10; ++kind) {
        for (int tier = 1; tier <= 3; ++tier) {
            const std::string number = ToText(kind + 1) + "-" + ToText(kind < 8 ? tier : 1);
            MonsterPicturePrefabs[3 * kind + tier] = LoadPrefab(monster + number + PathEndings::Hard());
        }
    }
    MonsterPicturePrefabs[0] = LoadPrefab("monster-pictures/boss-badge");
    MonsterPicturePrefabs[31] = LoadPrefab("monster-pictures/boosted-badge");
    for (int variant = 1; variant <= 16; ++variant) {
        MonsterPicturePrefabs[variant + 31] = LoadPrefab("monster-pictures/special-" + ToText(variant));
    }
}
