// What stands where in the tables of prefabs. Their paths are in the files beside this one. Those that belong
// together follow one another: HudSlots::SkillPicture1 + skill.
#pragma once

namespace HudSlots { // of AssetCatalog.HudPrefabs: on the panels beside a board
enum {
    HealPotions,
    EnergyPotions,
    SkillPicture1 = 5,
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
    WallPreview = 22,
    SkillPreview1,
    HealPotionPreview,
    EnergyPotionPreview,
    AttackBonusPreview,
    DefenceBonusPreview,
    CoinPilePreview,
    SkillShopPreview,
    OfferStandPreview,
    CurseTrapPreview,
    SpikeTrapPreview,
    PoisonTrapPreview,
    Door1Preview,
    Key1Preview,
    Door2Preview,
    Key2Preview,
    Door3Preview,
    Key3Preview,
    Portal1Preview,
    Portal3Preview,
    Portal5Preview,
    MessageSignPreview,
    SkillTreeEmblemA1,
    SkillTreeEmblemA2,
    SkillTreeEmblemB1,
    SkillTreeEmblemB2,
    PotionCount = 49,
    SkillBadge1,
    SkillBadge2,
    SkillBadge3,
    HealPotionsSecond,
    EnergyPotionsSecond,
    ReviveItemSecond,
    SkillPreview2,
    SkillPreview3,
    ReviveItem,
    ReviveItemPreview,
    SkillUsedEffect,
    Portal2Preview,
    Portal4Preview,
    Portal6Preview,
    BarrierPreview = 76,
    FirePreview,
    WaterPreview,
    CoinPopup = 80,
    TalkerAPreview,
    TalkerBPreview,
    SellerCPreview,
    SellerDPreview,
    TalkerEPreview,
    FireSourcePreview,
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

namespace EditorSlots { // of EditorPrefabTable.EditorPrefabs
enum {
    CarryMarker = 9,
    NewSizeQuestion,
    NewPiecesQuestion = 12,
    HelpPage1 = 23,
    HelpPage2,
    BadgeOn = 40,
    BadgeOff,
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
    WallPreviewWide,
    BarrierPreviewWide,
    FirePreviewWide,
    WaterPreviewWide,
};
}
