// What stands where in the tables of prefabs. Their paths are in the files beside this one. Those that belong
// together follow one another: PanelSlots::GuidePage1 + page.
#pragma once

namespace GroundSlots { // of AssetCatalog.GroundCards: after the wall by Terrains
enum { WallCard, BarrierCard, FireCard, WaterCard };
}

namespace PopupSlots { // of AssetCatalog.PopupPrefabs: over the figures
enum {
    DefeatTitle3,
    DefeatTitle1,
    DefeatTitle2,
    LossNumber = 4,
    GainNumber,
    RevealHeal1,
    LevelUp,
    MonsterNumber,
    HealNumber = 15,
    RevealHeal2,
    RevealHeal3,
    RevealHeal4,
    RevealHeal5,
    EnergyNumber,
};
}

namespace PanelSlots { // of AssetCatalog.PanelPrefabs
enum {
    StageClearBanner,
    OfferPanel,
    SkillShopFront,
    SkillShopTreeA,
    SkillShopTreeB,
    StageResultPanel,
    DefeatBackdrop,
    TestResultPanel,
    GuidePage1,
    GuidePage2,
    GuidePage3,
    GuidePage4,
    GuidePage5,
    UnlockNotice1,
    UnlockNotice2,
    FinalBanner = 16,
    UnlockHero2 = 19,
    UnlockHero3,
    UnlockHero4,
    UnlockHero5,
};
}

namespace CoverSlots { // of LevelData.CoverPrefabs
enum {
    PuzzleBoard,
    OtherBoards = 5,
};
}

namespace TerrainSlots { // of EditorPrefabTable.TerrainPalettePrefabs
enum {
    WallButton,
    BarrierButton,
    FireButton,
    WaterButton,
    WallPreview,
    BarrierPreview,
    FirePreview,
    WaterPreview,
};
}
