// What stands where in the tables of prefabs. Their paths are in the files beside this one. Those that belong
// together follow one another: HudSlots::SkillPicture1 + skill.
#pragma once

namespace HudSlots { // of AssetCatalog.HudPrefabs: on the panels beside a board
enum {
    HealPotions,
    EnergyPotions,
    SkillPicture1,
    SkillPicture2,
    SkillPicture3,
    AttackUpPopup,
    DefenceUpPopup,
    SwordPopup,
    ShieldPopup,
    CoinPilePopup,
    SkillPointPopup,
    HealPopup,
    EnergyPopup,
    HeroDamagePopup,
    MonsterHealPopup,
    MonsterDamagePopup,
    SkillTreeEmblemA1,
    SkillTreeEmblemA2,
    SkillTreeEmblemB1,
    SkillTreeEmblemB2,
    PotionCount,
    SkillBadge1,
    SkillBadge2,
    SkillBadge3,
    HealPotionsSecond,
    EnergyPotionsSecond,
    ReviveItemSecond,
    ReviveItem,
    SkillUsedEffect,
    CoinPopup,
    WallPreview,
    BarrierPreview, // with the other two by Terrains
    FirePreview,
    WaterPreview,
    Count
};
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

namespace PathSlots { // of AssetCatalog.PathPrefabs: the marked way
enum {
    StraightVertical,
    StraightHorizontal,
    BendRightDown,
    BendRightUp,
    BendLeftUp,
    BendLeftDown,
    EndRight,
    EndDown,
    EndLeft,
    EndUp,
    ReachHorizontal,
    ReachVertical,
    AttackRight,
    AttackDown,
    AttackLeft,
    AttackUp,
    EndBreak,
    EndStrike,
    EndDiceItem,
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

namespace EffectSlots { // of AssetCatalog.EffectPrefabs
enum {
    BreakEffect,
    CureEffect,
    BlastEffect,
    RevealEffect,
    LevelUpEffect,
    FallEffect = 6,
    HealPotionEffect,
    EnergyPotionEffect,
    ReviveEffect,
    TeleportEffect,
    SpikeEffect,
    CurseEffect,
    PoisonEffect,
};
}

namespace AwardSlots { // of AssetCatalog.AwardPrefabs
enum {
    DiceCard = 4,
};
}

namespace CoverSlots { // of LevelData.CoverPrefabs
enum {
    PuzzleBoard,
    OtherBoards = 5,
};
}

namespace HeroSlots { // of LevelData.HeroPrefabs
enum {
    HeroFigure,
    FallenHero,
    HeroHitIcon, // on a monster that he hits
    MonsterHitIcon,
    BumpIcon,
    AlertMark,
    PoisonIcon,
    HeroBase,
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
