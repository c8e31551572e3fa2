#include "save/saved_tables.h"

#include "data/state/game_state.h"
#include "rules/actions/actions.h"
#include "rules/hero/growth.h"
#include "rules/hero/skill_tree.h"
#include "rules/run/quest_run.h"

namespace {

int WornItem(int place) {
    const HeldItem* thing = InPlay.hero.bag.At(Bag::FirstWorn + place);
    return thing ? thing->item : -1;
}

int WornAction(int place) {
    const int action = Actions::At(InPlay, Actions::FirstWorn + place);
    return action == Actions::None ? -1 : action;
}

List<List<bool>> OuterRing() {
    List<List<bool>> ring(CellGrid<bool>::Columns, List<bool>(CellGrid<bool>::Rows));
    for (int column = 0; column < InPlay.level.width; ++column) {
        for (int row = 0; row < InPlay.level.height; ++row)
            ring[column][row] = InPlay.IsOnEdge({column, row});
    }
    return ring;
}

List<std::string> QuestTiles() {
    List<std::string> tiles;
    for (int place = 0; place < 125; ++place) tiles.Add(QuestRun::TilesAt(place));
    return tiles;
}

SavedField HisBag(const std::string& tag) {
    return {tag, [=] { return BuildEntry<SavedValue<std::string>>(tag, TextOf(InPlay.hero.bag)); },
            [](const SaveKitEntry& entry) {
                return [bag = ReadBag(ReadEntry<SavedValue<std::string>>(entry))] { InPlay.hero.bag = bag; };
            }};
}

} // namespace

const List<BoardField>& BoardFields() {
    using enum InBoardFile;
    // clang-format off
    static const List<BoardField> fields = {
        //                                                                               puzzle   journey  quest    campaign
        {Value("LevelText", ToOpen.levelText),                                           Yes,     Yes,     Yes,     Yes},
        {Value("LevelStartText", ToOpen.startText),                                      IfSaved, IfSaved, IfSaved, IfSaved},
        {AsArray<std::string>("CatalogLevelTexts", ToOpen.campaignLevels),               No,      No,      No,      Yes},
        {AsArray<std::string>("CatalogStoryTexts", ToOpen.campaignStories),              No,      No,      No,      Yes},
        {Value("CatalogTitle", InPlay.campaign.title),                                   No,      No,      No,      Yes},
        {Value("CatalogLevelNumber", InPlay.campaign.place),                             No,      No,      No,      Yes},
        {Value("CatalogLevelCount", InPlay.campaign.levelCount),                         No,      No,      No,      Yes},
        {AsGrid<bool>("CellCovered", InPlay.cells.covered),                              Yes,     Yes,     Yes,     Yes},
        {Follows<List<List<bool>>, SavedGrid<bool>>("CellBorder", OuterRing),            Yes,     Yes,     Yes,     Yes},
        {AsGrid<int>("CellMonsterHealth", ToOpen.monsters.health),                   IfSaved, IfSaved, IfSaved, IfSaved},
        {Value("Health", InPlay.hero.health),                                            Yes,     Yes,     Yes,     Yes},
        {Value("HealthMax", InPlay.hero.healthMax),                                      Yes,     Yes,     Yes,     Yes},
        {Value("Energy", InPlay.hero.energy),                                            Yes,     Yes,     Yes,     Yes},
        {Value("EnergyMax", InPlay.hero.energyMax),                                      Yes,     Yes,     Yes,     Yes},
        {Value("DefenceBase", InPlay.hero.defenceBase),                                  Yes,     Yes,     Yes,     Yes},
        {Value("DefenceBonus", InPlay.hero.defenceBonus),                                Yes,     Yes,     Yes,     Yes},
        {Value("Defence", InPlay.hero.defence),                                          Yes,     Yes,     Yes,     Yes},
        {Value("AttackBase", InPlay.hero.attackBase),                                    Yes,     Yes,     Yes,     Yes},
        {Value("AttackBonus", InPlay.hero.attackBonus),                                  Yes,     Yes,     Yes,     Yes},
        {Value("Attack", InPlay.hero.attack),                                            Yes,     Yes,     Yes,     Yes},
        {Value("MonsterAttackBonus", InPlay.foe.attackBonus),                            Yes,     Yes,     Yes,     Yes},
        {Value("MonsterAttackMalus", InPlay.hero.monsterAttackMalus),                    Yes,     Yes,     Yes,     Yes},
        {Value("MonsterDefenceBonus", InPlay.foe.defenceBonus),                          Yes,     Yes,     Yes,     Yes},
        {Fixed("MonsterDefenceMalus", 0),                                                Yes,     Yes,     Yes,     Yes},
        {Value("HeroLevel", InPlay.hero.level),                                          Yes,     Yes,     Yes,     Yes},
        {Value("Experience", InPlay.hero.experience),                                    Yes,     Yes,     Yes,     Yes},
        {Follows<int>("ExperienceNeeded", [] { return ExperienceNeeded(InPlay); }),      Yes,     Yes,     Yes,     Yes},
        {Fixed("ExperienceCarry", 0),                                                    Yes,     Yes,     Yes,     Yes},
        {Value("AbilityTier", InPlay.hero.energySkills),                                 Yes,     Yes,     Yes,     Yes},
        {Value("HealPotionCount", InPlay.hero.healPotions),                              Yes,     Yes,     Yes,     Yes},
        {Value("EnergyPotionCount", InPlay.hero.energyPotions),                          Yes,     Yes,     Yes,     Yes},
        {Value("Coins", InPlay.hero.coins),                                              Yes,     Yes,     Yes,     Yes},
        {Value("SkillPoints", InPlay.hero.skillPoints),                                  Yes,     Yes,     Yes,     Yes},
        {Value("PoisonStackCount", InPlay.hero.poisonDoses),                             Yes,     Yes,     Yes,     Yes},
        {Value("PoisonStrength", InPlay.hero.poisonStrength),                            Yes,     Yes,     Yes,     Yes},
        {Value("WeakenCount", InPlay.hero.weakenings),                                   Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("Poisoned", [] { return InPlay.hero.poisonDoses > 0; }),          Yes,     Yes,     Yes,     Yes},
        {Value("BreakAbilityArmed", InPlay.hero.breakArmed),                             Yes,     Yes,     Yes,     Yes},
        {Value("OneShotArmed", InPlay.hero.strikeArmed),                                 Yes,     Yes,     Yes,     Yes},
        {Fixed("UnusedBoardValue", 15),                                                  Yes,     Yes,     Yes,     Yes},
        {Value("HealthBonusPercent", InPlay.hero.healthBonusPercent),                    Yes,     Yes,     Yes,     Yes},
        {Value("EnergyBonusPercent", InPlay.hero.energyBonusPercent),                    Yes,     Yes,     Yes,     Yes},
        {Value("HeroResistsPoison", InPlay.hero.resistsPoison),                          Yes,     Yes,     Yes,     Yes},
        {Fixed("FelledMonsterCannotStrike", false),                                      Yes,     Yes,     Yes,     Yes},
        {Value("HeroResistsWeakening", InPlay.hero.resistsWeakening),                    Yes,     Yes,     Yes,     Yes},
        {Fixed("MonsterMalusFromGear", false),                                           Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("VictoryHealFromGear", [] { return InPlay.hero.gifts.healsByVictory; }), Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("FocusOnKind4", [] { return HasLearned(InPlay, Skills::SnakeLore); }), Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("FocusOnKind1", [] { return HasLearned(InPlay, Skills::RatLore); }), Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("BreakCostHalved", [] { return HasLearned(InPlay, Skills::WallCraft); }), Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("FocusOnKind5", [] { return HasLearned(InPlay, Skills::GhostLore); }), Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("VictoryHealFromSkill", [] { return HasLearned(InPlay, Skills::VictoryHeal); }), Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("OneShotStrengthened", [] { return HasLearned(InPlay, Skills::StrongerStrike); }), Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("AttackSkillLearned", [] { return HasLearned(InPlay, Skills::Attack); }), Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("HeroStrikesInRevenge", [] { return HasLearned(InPlay, Skills::Revenge); }), Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("PoisonAttackDoubled", [] { return HasLearned(InPlay, Skills::DoubleVenom); }), Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("MonsterMalusSkillOne", [] { return HasLearned(InPlay, Skills::Menace); }), Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("MonsterMalusSkillTwo", [] { return HasLearned(InPlay, Skills::Dread); }), Yes,     Yes,     Yes,     Yes},
        {Value("SkillTier", InPlay.hero.skillTier),                                      Yes,     Yes,     Yes,     Yes},
        {Value("SkillTree", InPlay.hero.skillTree),                                      Yes,     Yes,     Yes,     Yes},
        {Fixed("UnusedRunFlag", false),                                                  Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("SkillTreeChosen", [] { return InPlay.hero.skillTree != 0; }),    Yes,     Yes,     Yes,     Yes},
        {Fixed("BoardReady", true),                                                      Yes,     Yes,     Yes,     Yes},
        {Value("MonsterAttackBase", InPlay.foe.attackBase),                              Yes,     Yes,     Yes,     Yes},
        {Value("MonsterAttack", InPlay.foe.attack),                                      Yes,     Yes,     Yes,     Yes},
        {Value("MonsterDefenceBase", InPlay.foe.defenceBase),                            Yes,     Yes,     Yes,     Yes},
        {Value("MonsterDefence", InPlay.foe.defence),                                    Yes,     Yes,     Yes,     Yes},
        {Value("GearABought", InPlay.hero.bought[0]),                                    Yes,     Yes,     Yes,     Yes},
        {Value("GearBBought", InPlay.hero.bought[1]),                                    Yes,     Yes,     Yes,     Yes},
        {Value("GearCBought", InPlay.hero.bought[2]),                                    Yes,     Yes,     Yes,     Yes},
        {Value("HealItemHeld", InPlay.hero.hasBigHeal),                                  Yes,     Yes,     Yes,     Yes},
        {Value("Tree1FirstSkillTaken", InPlay.hero.skillsTaken[0]),                      Yes,     Yes,     Yes,     Yes},
        {Value("Tree1SecondSkillTaken", InPlay.hero.skillsTaken[1]),                     Yes,     Yes,     Yes,     Yes},
        {Value("Tree2FirstSkillTaken", InPlay.hero.skillsTaken[2]),                      Yes,     Yes,     Yes,     Yes},
        {Value("Tree2SecondSkillTaken", InPlay.hero.skillsTaken[3]),                     Yes,     Yes,     Yes,     Yes},
        {Value("BurnTurns", InPlay.hero.burnTurns),                                      Yes,     Yes,     Yes,     Yes},
        {Value("PoisonTurns", InPlay.hero.poisonTurns),                                  IfSaved, IfSaved, IfSaved, IfSaved},
        {AsArray<int>("KeyCounts", InPlay.hero.keys),                                    Yes,     Yes,     Yes,     Yes},
        {Value("ActionCode", InPlay.hero.action),                                        Yes,     Yes,     Yes,     Yes},
        {Value("RemainingSaveCount", InPlay.savesLeft),                                  Yes,     Yes,     Yes,     Yes},
        {Value("DiceSetRow", InPlay.hero.diceSetRow),                                    Yes,     Yes,     Yes,     Yes},
        {Value("HeroColumn", InPlay.hero.cell.x),                                        Yes,     Yes,     Yes,     Yes},
        {Value("HeroRow", InPlay.hero.cell.y),                                           Yes,     Yes,     Yes,     Yes},
        {Value("HeroClass", InPlay.hero.heroClass),                                      IfSaved, IfSaved, Yes,     Yes},
        {Follows<std::string>("HeroClassName", [] { return InPlay.hero.ClassName(); }),  IfSaved, IfSaved, Yes,     Yes},
        {Value("HeroVoiceSuffix", InPlay.hero.figure),                                   IfSaved, IfSaved, Yes,     Yes},
        {Value("RunHeroName", InPlay.hero.name),                                         No,      No,      Yes,     No},
        {Value("AttackItemCount", InPlay.run.attackItems),                               No,      No,      Yes,     Yes},
        {Value("DefenceItemCount", InPlay.run.defenceItems),                             No,      No,      Yes,     Yes},
        {Value("PoisonGuardReady", InPlay.hero.wardsOffPoison),                          Yes,     Yes,     Yes,     Yes},
        {Value("WeakenGuardReady", InPlay.hero.wardsOffWeakening),                       Yes,     Yes,     Yes,     Yes},
        {Value("OpeningStrikeKind5Ready", InPlay.hero.ghostStrikeReady),                 Yes,     Yes,     Yes,     Yes},
        {Value("HardModeOn", InPlay.hard),                                               No,      IfSaved, Yes,     Yes},
        {AsList("NumberDeck", InPlay.run.levels),                                        No,      No,      IfSaved, No},
        {Follows<List<int>, SavedList<int>>("NumberDeckB", [] { return List<int>(); }),  No,      No,      IfSaved, No},
        {Follows<List<std::string>, SavedList<std::string>>("PairLabels", QuestTiles),   No,      No,      IfSaved, No},
        {Value("DeckPosition", InPlay.run.place),                                        No,      No,      IfSaved, No},
        {Value("World", InPlay.world),                                                   No,      No,      IfSaved, No},
        {Value("TileVariant", InPlay.level.tileVariant),                                 No,      No,      IfSaved, No},
        {Value("CurrentWorld", InPlay.worldInPlay),                                      No,      No,      IfSaved, IfSaved},
        {Value("AltWorld", InPlay.worldOfGoods),                                         No,      No,      IfSaved, IfSaved},
        {AsArray<int>("SkillCharges", InPlay.hero.charges),                              Yes,     Yes,     Yes,     Yes},
        {Value("HealthTaken", InPlay.hero.healthTaken),                                  IfSaved, IfSaved, IfSaved, IfSaved},
        {Value("EnergyTaken", InPlay.hero.energyTaken),                                  IfSaved, IfSaved, IfSaved, IfSaved},
        {AsList("MonsterStates", ToOpen.monsters.states),                            IfSaved, IfSaved, IfSaved, IfSaved},
        {AsList("MonsterTiers", ToOpen.monsters.tiers),                              No,      IfSaved, IfSaved, IfSaved},
        {AsList("VisitedCells", InPlay.litCells),                                        No,      Yes,     No,      No},
        {AsArray<bool>("KnownKind3Items", InPlay.run.knownFlasks),                       No,      Yes,     No,      No},
        {AsArray<bool>("KnownKind4Items", InPlay.run.knownScrolls),                      No,      Yes,     No,      No},
        {Follows<int>("WornItemA", [] { return WornItem(0); }),                          Yes,     Yes,     IfSaved, IfSaved},
        {Follows<int>("WornItemB", [] { return WornItem(1); }),                          Yes,     Yes,     IfSaved, IfSaved},
        {Follows<int>("WornItemC", [] { return WornItem(2); }),                          Yes,     Yes,     IfSaved, IfSaved},
        {Value("WornActionChargeA", InPlay.hero.wornCharges[0]),                         Yes,     Yes,     IfSaved, IfSaved},
        {Value("WornActionChargeB", InPlay.hero.wornCharges[1]),                         Yes,     Yes,     IfSaved, IfSaved},
        {Value("WornActionChargeC", InPlay.hero.wornCharges[2]),                         Yes,     Yes,     IfSaved, IfSaved},
        {Follows<int>("WornActionA", [] { return WornAction(0); }),                      Yes,     Yes,     IfSaved, IfSaved},
        {Follows<int>("WornActionB", [] { return WornAction(1); }),                      Yes,     Yes,     IfSaved, IfSaved},
        {Follows<int>("WornActionC", [] { return WornAction(2); }),                      Yes,     Yes,     IfSaved, IfSaved},
        {Value("HeroUnseen", InPlay.hero.unseen),                                        IfSaved, IfSaved, IfSaved, IfSaved},
        {Follows<bool>("RegenerationOn", [] { return InPlay.hero.regenerationTurns > 0; }), IfSaved, IfSaved, IfSaved, IfSaved},
        {Value("RegenerationTurns", InPlay.hero.regenerationTurns),                      IfSaved, IfSaved, IfSaved, IfSaved},
        {Value("ReachActionArmed", InPlay.hero.reachesFarther),                          IfSaved, IfSaved, IfSaved, IfSaved},
        {AsList("CatalogVisitedCells", InPlay.litCells),                                 No,      No,      No,      IfSaved},
        {AsArray<bool>("CatalogKnownKind3Items", InPlay.run.knownFlasks),                No,      No,      No,      IfSaved},
        {AsArray<bool>("CatalogKnownKind4Items", InPlay.run.knownScrolls),               No,      No,      No,      IfSaved},
        {AsList("VariantVisitedCells", InPlay.litCells),                                 No,      No,      IfSaved, No},
        {AsArray<bool>("VariantKnownKind3Items", InPlay.run.knownFlasks),                No,      No,      IfSaved, No},
        {AsArray<bool>("VariantKnownKind4Items", InPlay.run.knownScrolls),               No,      No,      IfSaved, No},
        {HisBag("CompanionText"),                                                        Yes,     Yes,     IfSaved, IfSaved},
        {Follows<bool>("CompanionBagFull", [] { return InPlay.hero.bag.IsFull(); }),     Yes,     Yes,     IfSaved, IfSaved},
        {Follows<int>("AttackGear", [] { return InPlay.hero.gifts.attack; }),            Yes,     Yes,     IfSaved, IfSaved},
        {Follows<int>("DefenceGear", [] { return InPlay.hero.gifts.defence; }),          Yes,     Yes,     IfSaved, IfSaved},
        {Follows<int>("KindOneAdvantage", [] { return InPlay.hero.gifts.knowsRats; }),   Yes,     Yes,     IfSaved, IfSaved},
        {Follows<List<int>, SavedArray<int>>("HeroReach", [] { return List<int>(5, InPlay.hero.gifts.reach); }), Yes,     Yes,     IfSaved, IfSaved},
        {Follows<int>("PoisonAttackBonus", [] { return InPlay.hero.gifts.venom; }),      Yes,     Yes,     IfSaved, IfSaved},
        {Follows<bool>("ExtraCoinsPerVictory", [] { return InPlay.hero.gifts.moreCoins; }), Yes,     Yes,     IfSaved, IfSaved},
        {Follows<bool>("BurnDamageHalved", [] { return InPlay.hero.gifts.burnsHalf; }),  Yes,     Yes,     IfSaved, IfSaved},
        {Follows<int>("KindOneAttackBonus", [] { return InPlay.hero.gifts.attackOnRats; }), Yes,     Yes,     IfSaved, IfSaved},
        {Follows<bool>("KeysNotUsedUp", [] { return InPlay.hero.gifts.keepsKeys; }),     Yes,     Yes,     IfSaved, IfSaved},
        {Follows<bool>("ClassCellsOpenToAll", [] { return InPlay.hero.gifts.seesAll; }), Yes,     Yes,     IfSaved, IfSaved},
        {Follows<bool>("PoisonAttackOn", [] { return InPlay.hero.gifts.poisons; }),      Yes,     Yes,     IfSaved, IfSaved},
        {Follows<bool>("PoisonDamageHalved", [] { return InPlay.hero.gifts.poisonedHalf; }), Yes,     Yes,     IfSaved, IfSaved},
        {AsArray<bool>("HeroAilments", InPlay.hero.halved),                              Yes,     Yes,     IfSaved, IfSaved},
        {AsList("PromotedMonsterColumns", ToOpen.monsters.promotedColumns),                 Yes,     Yes,     IfSaved, IfSaved},
        {AsList("PromotedMonsterRows", ToOpen.monsters.promotedRows),                       Yes,     Yes,     IfSaved, IfSaved},
        {AsArray<bool>("SpecialStagesTaken", InPlay.run.specialLevelsTaken),             No,      No,      IfSaved, IfSaved},
        {Value("WorldRaisedSinceSpecialStage", InPlay.run.worldRaised),                  No,      No,      IfSaved, IfSaved},
        {Value("WorldIntroShown", InPlay.run.worldIntroShown),                           No,      No,      IfSaved, IfSaved},
        {Value("BossKind", InPlay.level.bossKind),                                       No,      No,      IfSaved, IfSaved},
        {Value("HeroClass0FirstLook", Progress.firstLooks[0]),                           IfSaved, IfSaved, IfSaved, IfSaved},
        {Value("HeroClass1FirstLook", Progress.firstLooks[1]),                           IfSaved, IfSaved, IfSaved, IfSaved},
        {Value("HeroClass2FirstLook", Progress.firstLooks[2]),                           IfSaved, IfSaved, IfSaved, IfSaved},
        {Value("HeroClass3FirstLook", Progress.firstLooks[3]),                           IfSaved, IfSaved, IfSaved, IfSaved},
        {Value("HeroClass4FirstLook", Progress.firstLooks[4]),                           IfSaved, IfSaved, IfSaved, IfSaved},
        {Value("BuiltInCampaignIndex", InPlay.campaign.number),                          No,      No,      No,      Yes},
        {Value("BoardWon", InPlay.boardWon),                                             No,      No,      IfSaved, IfSaved},
        {Value("CourseLevel", InPlay.courseLevel),                                       IfSaved, IfSaved, No,      No},
        {AsArray<int>("MonsterDefeatCounts", InPlay.run.defeated),                       No,      No,      IfSaved, IfSaved},
        {AsArray<int>("SkillUseCounts", InPlay.run.skillsUsed),                          No,      No,      IfSaved, IfSaved},
        {Value("RunExtraCount", InPlay.run.actionsUsed),                                 No,      No,      IfSaved, IfSaved},
        {Value("RunDamageDealt", InPlay.run.damageDealt),                                No,      No,      IfSaved, IfSaved},
        {Value("RunDamageTaken", InPlay.run.damageTaken),                                No,      No,      IfSaved, IfSaved},
        {Value("GrowsMost", InPlay.hero.growsMost),                                      IfSaved, IfSaved, IfSaved, IfSaved},
        {Value("CaughtFire", InPlay.hero.caughtFire),                                    IfSaved, IfSaved, IfSaved, IfSaved},
        {Value("EndCause", InPlay.run.endCause),                                         No,      No,      IfSaved, IfSaved},
    };
    // clang-format on
    return fields;
}
