#include "save/saved_tables.h"

#include "data/state/board_to_open.h"
#include "rules/actions/actions.h"
#include "rules/hero/growth.h"
#include "rules/hero/skill_tree.h"
#include "rules/run/quest_run.h"
#include "save/kept_games.h"

namespace {

int WornItem(Game& game, int place) {
    const HeldItem* thing = game.hero.bag.At(Bag::FirstWorn + place);
    return thing ? thing->item : -1;
}

int WornAction(const Game& game, int place) {
    const int action = Actions::At(game, Actions::FirstWorn + place);
    return action == Actions::None ? -1 : action;
}

List<List<bool>> OuterRing(const Game& game) {
    List<List<bool>> ring(CellGrid<bool>::Columns, List<bool>(CellGrid<bool>::Rows));
    for (int column = 0; column < game.level.width; ++column) {
        for (int row = 0; row < game.level.height; ++row) ring[column][row] = game.IsOnEdge({column, row});
    }
    return ring;
}

bool HasFirstLook(const Game& game, int heroClass) {
    return heroClass != game.hero.heroClass || game.hero.figure == FigureSuffixA;
}

List<std::string> QuestTiles() {
    List<std::string> tiles;
    for (int place = 0; place < 125; ++place) tiles.Add(QuestRun::TilesAt(place));
    return tiles;
}

// Saves the state of the random numbers, so that closing the program doesn't change the next throw or find.
SavedField ItsLuck(const std::string& tag, Game& game) {
    return {tag, [=, &game] { return BuildEntry<SavedValue<std::uint64_t>>(tag, game.luck.State()); },
            [&game](const SaveKitEntry& entry) {
                return [&game, state = ReadEntry<SavedValue<std::uint64_t>>(entry)] {
                    game.luck = RandomSource(state);
                };
            }};
}

SavedField HisBag(const std::string& tag, Hero& hero) {
    return {tag, [=, &hero] { return BuildEntry<SavedValue<std::string>>(tag, TextOf(hero.bag)); },
            [&hero](const SaveKitEntry& entry) {
                return [&hero, bag = ReadBag(ReadEntry<SavedValue<std::string>>(entry))] { hero.bag = bag; };
            }};
}

SavedField BagAtStart(const std::string& tag, BoardToOpen& toOpen) {
    return {tag,
            [=, &toOpen] { return BuildEntry<SavedValue<std::string>>(tag, toOpen.startBag.value_or("")); },
            [&toOpen](const SaveKitEntry& entry) {
                return [&toOpen, bag = ReadEntry<SavedValue<std::string>>(entry)] { toOpen.startBag = bag; };
            }};
}

} // namespace

List<BoardField> BoardFields(KeptBoard& board) {
    using enum InBoardFile;
    Game& game = board.game;
    BoardToOpen& toOpen = board.toOpen;
    // clang-format off
    return {
        //                                                                                                      puzzle   journey  quest    campaign
        {Value("LevelText", toOpen.levelText),                                                                  Yes,     Yes,     Yes,     Yes},
        {Value("LevelStartText", toOpen.startText),                                                             IfSaved, IfSaved, IfSaved, IfSaved},
        {AsArray<std::string>("CatalogLevelTexts", toOpen.campaignLevels),                                      No,      No,      No,      Yes},
        {AsArray<std::string>("CatalogStoryTexts", toOpen.campaignStories),                                     No,      No,      No,      Yes},
        {Value("CatalogTitle", game.campaign.title),                                                            No,      No,      No,      Yes},
        {Value("CatalogLevelNumber", game.campaign.place),                                                      No,      No,      No,      Yes},
        {Value("CatalogLevelCount", game.campaign.levelCount),                                                  No,      No,      No,      Yes},
        {AsGrid<bool>("CellCovered", game.cells.covered),                                                       Yes,     Yes,     Yes,     Yes},
        {Follows<List<List<bool>>, SavedGrid<bool>>("CellBorder", [&] { return OuterRing(game); }),             Yes,     Yes,     Yes,     Yes},
        {AsGrid<int>("CellMonsterHealth", toOpen.monsters.health),                                              IfSaved, IfSaved, IfSaved, IfSaved},
        {Value("Health", game.hero.health),                                                                     Yes,     Yes,     Yes,     Yes},
        {Value("HealthMax", game.hero.healthMax),                                                               Yes,     Yes,     Yes,     Yes},
        {Value("Energy", game.hero.energy),                                                                     Yes,     Yes,     Yes,     Yes},
        {Value("EnergyMax", game.hero.energyMax),                                                               Yes,     Yes,     Yes,     Yes},
        {Value("DefenceBase", game.hero.defenceBase),                                                           Yes,     Yes,     Yes,     Yes},
        {Value("DefenceBonus", game.hero.defenceBonus),                                                         Yes,     Yes,     Yes,     Yes},
        {Value("Defence", game.hero.defence),                                                                   Yes,     Yes,     Yes,     Yes},
        {Value("AttackBase", game.hero.attackBase),                                                             Yes,     Yes,     Yes,     Yes},
        {Value("AttackBonus", game.hero.attackBonus),                                                           Yes,     Yes,     Yes,     Yes},
        {Value("Attack", game.hero.attack),                                                                     Yes,     Yes,     Yes,     Yes},
        {Value("MonsterAttackBonus", game.foe.attackBonus),                                                     Yes,     Yes,     Yes,     Yes},
        {Value("MonsterAttackMalus", game.hero.monsterAttackMalus),                                             Yes,     Yes,     Yes,     Yes},
        {Value("MonsterDefenceBonus", game.foe.defenceBonus),                                                   Yes,     Yes,     Yes,     Yes},
        {Fixed("MonsterDefenceMalus", 0),                                                                       Yes,     Yes,     Yes,     Yes},
        {Value("HeroLevel", game.hero.level),                                                                   Yes,     Yes,     Yes,     Yes},
        {Value("Experience", game.hero.experience),                                                             Yes,     Yes,     Yes,     Yes},
        {Follows<int>("ExperienceNeeded", [&] { return ExperienceNeeded(game); }),                              Yes,     Yes,     Yes,     Yes},
        {Fixed("ExperienceCarry", 0),                                                                           Yes,     Yes,     Yes,     Yes},
        {Value("AbilityTier", game.hero.energySkills),                                                          Yes,     Yes,     Yes,     Yes},
        {Value("HealPotionCount", game.hero.healPotions),                                                       Yes,     Yes,     Yes,     Yes},
        {Value("EnergyPotionCount", game.hero.energyPotions),                                                   Yes,     Yes,     Yes,     Yes},
        {Value("Coins", game.hero.coins),                                                                       Yes,     Yes,     Yes,     Yes},
        {Value("SkillPoints", game.hero.skillPoints),                                                           Yes,     Yes,     Yes,     Yes},
        {Value("PoisonStackCount", game.hero.poisonDoses),                                                      Yes,     Yes,     Yes,     Yes},
        {Value("PoisonStrength", game.hero.poisonStrength),                                                     Yes,     Yes,     Yes,     Yes},
        {Value("WeakenCount", game.hero.weakenings),                                                            Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("Poisoned", [&] { return game.hero.poisonDoses > 0; }),                                  Yes,     Yes,     Yes,     Yes},
        {Value("BreakAbilityArmed", game.hero.breakArmed),                                                      Yes,     Yes,     Yes,     Yes},
        {Value("OneShotArmed", game.hero.strikeArmed),                                                          Yes,     Yes,     Yes,     Yes},
        {Fixed("UnusedBoardValue", 15),                                                                         Yes,     Yes,     Yes,     Yes},
        {Value("HealthBonusPercent", game.hero.healthBonusPercent),                                             Yes,     Yes,     Yes,     Yes},
        {Value("EnergyBonusPercent", game.hero.energyBonusPercent),                                             Yes,     Yes,     Yes,     Yes},
        {Value("HeroResistsPoison", game.hero.resistsPoison),                                                   Yes,     Yes,     Yes,     Yes},
        {Fixed("FelledMonsterCannotStrike", false),                                                             Yes,     Yes,     Yes,     Yes},
        {Value("HeroResistsWeakening", game.hero.resistsWeakening),                                             Yes,     Yes,     Yes,     Yes},
        {Fixed("MonsterMalusFromGear", false),                                                                  Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("VictoryHealFromGear", [&] { return game.hero.bonuses.healsByVictory; }),                  Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("FocusOnKind4", [&] { return HasLearned(game, Skills::SnakeLore); }),                    Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("FocusOnKind1", [&] { return HasLearned(game, Skills::RatLore); }),                      Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("BreakCostHalved", [&] { return HasLearned(game, Skills::WallCraft); }),                 Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("FocusOnKind5", [&] { return HasLearned(game, Skills::GhostLore); }),                    Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("VictoryHealFromSkill", [&] { return HasLearned(game, Skills::VictoryHeal); }),          Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("OneShotStrengthened", [&] { return HasLearned(game, Skills::StrongerStrike); }),        Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("AttackSkillLearned", [&] { return HasLearned(game, Skills::Attack); }),                 Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("HeroStrikesInRevenge", [&] { return HasLearned(game, Skills::Revenge); }),              Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("PoisonAttackDoubled", [&] { return HasLearned(game, Skills::DoubleVenom); }),           Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("MonsterMalusSkillOne", [&] { return HasLearned(game, Skills::Menace); }),               Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("MonsterMalusSkillTwo", [&] { return HasLearned(game, Skills::Dread); }),                Yes,     Yes,     Yes,     Yes},
        {Value("SkillTier", game.hero.skillTier),                                                               Yes,     Yes,     Yes,     Yes},
        {Value("SkillTree", game.hero.skillTree),                                                               Yes,     Yes,     Yes,     Yes},
        {Fixed("UnusedRunFlag", false),                                                                         Yes,     Yes,     Yes,     Yes},
        {Follows<bool>("SkillTreeChosen", [&] { return game.hero.skillTree != 0; }),                            Yes,     Yes,     Yes,     Yes},
        {Fixed("BoardReady", true),                                                                             Yes,     Yes,     Yes,     Yes},
        {Value("MonsterAttackBase", game.foe.attackBase),                                                       Yes,     Yes,     Yes,     Yes},
        {Value("MonsterAttack", game.foe.attack),                                                               Yes,     Yes,     Yes,     Yes},
        {Value("MonsterDefenceBase", game.foe.defenceBase),                                                     Yes,     Yes,     Yes,     Yes},
        {Value("MonsterDefence", game.foe.defence),                                                             Yes,     Yes,     Yes,     Yes},
        {Value("GearABought", game.hero.bought[0]),                                                             Yes,     Yes,     Yes,     Yes},
        {Value("GearBBought", game.hero.bought[1]),                                                             Yes,     Yes,     Yes,     Yes},
        {Value("GearCBought", game.hero.bought[2]),                                                             Yes,     Yes,     Yes,     Yes},
        {Value("HealItemHeld", game.hero.hasBigHeal),                                                           Yes,     Yes,     Yes,     Yes},
        {Value("Tree1FirstSkillTaken", game.hero.skillsTaken[0]),                                               Yes,     Yes,     Yes,     Yes},
        {Value("Tree1SecondSkillTaken", game.hero.skillsTaken[1]),                                              Yes,     Yes,     Yes,     Yes},
        {Value("Tree2FirstSkillTaken", game.hero.skillsTaken[2]),                                               Yes,     Yes,     Yes,     Yes},
        {Value("Tree2SecondSkillTaken", game.hero.skillsTaken[3]),                                              Yes,     Yes,     Yes,     Yes},
        {Value("BurnTurns", game.hero.burnTurns),                                                               Yes,     Yes,     Yes,     Yes},
        {Value("PoisonTurns", game.hero.poisonTurns),                                                           IfSaved, IfSaved, IfSaved, IfSaved},
        {AsArray<int>("KeyCounts", game.hero.keys),                                                             Yes,     Yes,     Yes,     Yes},
        {Value("ActionCode", game.hero.action),                                                                 Yes,     Yes,     Yes,     Yes},
        {Value("RemainingSaveCount", game.savesLeft),                                                           Yes,     Yes,     Yes,     Yes},
        {Value("DiceSetRow", game.hero.diceSetRow),                                                             Yes,     Yes,     Yes,     Yes},
        {Value("HeroColumn", game.hero.cell.x),                                                                 Yes,     Yes,     Yes,     Yes},
        {Value("HeroRow", game.hero.cell.y),                                                                    Yes,     Yes,     Yes,     Yes},
        {Value("HeroClass", game.hero.heroClass),                                                               IfSaved, IfSaved, Yes,     Yes},
        {Follows<std::string>("HeroClassName", [&] { return game.hero.ClassName(); }),                          IfSaved, IfSaved, Yes,     Yes},
        {Value("HeroVoiceSuffix", game.hero.figure),                                                            IfSaved, IfSaved, Yes,     Yes},
        {Value("RunHeroName", game.hero.name),                                                                  No,      No,      Yes,     No},
        {Value("AttackItemCount", game.run.attackItems),                                                        No,      No,      Yes,     Yes},
        {Value("DefenceItemCount", game.run.defenceItems),                                                      No,      No,      Yes,     Yes},
        {Value("PoisonGuardReady", game.hero.wardsOffPoison),                                                   Yes,     Yes,     Yes,     Yes},
        {Value("WeakenGuardReady", game.hero.wardsOffWeakening),                                                Yes,     Yes,     Yes,     Yes},
        {Value("OpeningStrikeKind5Ready", game.hero.ghostStrikeReady),                                          Yes,     Yes,     Yes,     Yes},
        {Value("HardModeOn", game.hard),                                                                        No,      IfSaved, Yes,     Yes},
        {AsList("NumberDeck", game.run.levels),                                                                 No,      No,      IfSaved, No},
        {Follows<List<int>, SavedList<int>>("NumberDeckB", [] { return List<int>(); }),                         No,      No,      IfSaved, No},
        {Follows<List<std::string>, SavedList<std::string>>("PairLabels", QuestTiles),                          No,      No,      IfSaved, No},
        {Value("DeckPosition", game.run.place),                                                                 No,      No,      IfSaved, No},
        {Value("World", game.world),                                                                            No,      No,      IfSaved, No},
        {Value("TileVariant", game.level.tileVariant),                                                          No,      No,      IfSaved, No},
        {Value("CurrentWorld", game.worldInPlay),                                                               No,      No,      IfSaved, IfSaved},
        {Value("AltWorld", game.worldOfGoods),                                                                  No,      No,      IfSaved, IfSaved},
        {AsArray<int>("SkillCharges", game.hero.charges),                                                       Yes,     Yes,     Yes,     Yes},
        {Value("HealthTaken", game.hero.healthTaken),                                                           IfSaved, IfSaved, IfSaved, IfSaved},
        {Value("EnergyTaken", game.hero.energyTaken),                                                           IfSaved, IfSaved, IfSaved, IfSaved},
        {AsList("MonsterStates", toOpen.monsters.states),                                                       IfSaved, IfSaved, IfSaved, IfSaved},
        {AsList("MonsterTiers", toOpen.monsters.tiers),                                                         No,      IfSaved, IfSaved, IfSaved},
        {AsList("VisitedCells", game.litCells),                                                                 No,      Yes,     No,      No},
        {AsArray<bool>("KnownKind3Items", game.run.knownFlasks),                                                No,      Yes,     No,      No},
        {AsArray<bool>("KnownKind4Items", game.run.knownScrolls),                                               No,      Yes,     No,      No},
        {Follows<int>("WornItemA", [&] { return WornItem(game, 0); }),                                          Yes,     Yes,     IfSaved, IfSaved},
        {Follows<int>("WornItemB", [&] { return WornItem(game, 1); }),                                          Yes,     Yes,     IfSaved, IfSaved},
        {Follows<int>("WornItemC", [&] { return WornItem(game, 2); }),                                          Yes,     Yes,     IfSaved, IfSaved},
        {Value("WornActionChargeA", game.hero.wornCharges[0]),                                                  Yes,     Yes,     IfSaved, IfSaved},
        {Value("WornActionChargeB", game.hero.wornCharges[1]),                                                  Yes,     Yes,     IfSaved, IfSaved},
        {Value("WornActionChargeC", game.hero.wornCharges[2]),                                                  Yes,     Yes,     IfSaved, IfSaved},
        {Follows<int>("WornActionA", [&] { return WornAction(game, 0); }),                                      Yes,     Yes,     IfSaved, IfSaved},
        {Follows<int>("WornActionB", [&] { return WornAction(game, 1); }),                                      Yes,     Yes,     IfSaved, IfSaved},
        {Follows<int>("WornActionC", [&] { return WornAction(game, 2); }),                                      Yes,     Yes,     IfSaved, IfSaved},
        {Value("HeroUnseen", game.hero.unseen),                                                                 IfSaved, IfSaved, IfSaved, IfSaved},
        {Follows<bool>("RegenerationOn", [&] { return game.hero.regenerationTurns > 0; }),                      IfSaved, IfSaved, IfSaved, IfSaved},
        {Value("RegenerationTurns", game.hero.regenerationTurns),                                               IfSaved, IfSaved, IfSaved, IfSaved},
        {Value("ReachActionArmed", game.hero.reachesFarther),                                                   IfSaved, IfSaved, IfSaved, IfSaved},
        {AsList("CatalogVisitedCells", game.litCells),                                                          No,      No,      No,      IfSaved},
        {AsArray<bool>("CatalogKnownKind3Items", game.run.knownFlasks),                                         No,      No,      No,      IfSaved},
        {AsArray<bool>("CatalogKnownKind4Items", game.run.knownScrolls),                                        No,      No,      No,      IfSaved},
        {AsList("VariantVisitedCells", game.litCells),                                                          No,      No,      IfSaved, No},
        {AsArray<bool>("VariantKnownKind3Items", game.run.knownFlasks),                                         No,      No,      IfSaved, No},
        {AsArray<bool>("VariantKnownKind4Items", game.run.knownScrolls),                                        No,      No,      IfSaved, No},
        {HisBag("CompanionText", game.hero),                                                                    Yes,     Yes,     IfSaved, IfSaved},
        {Follows<bool>("CompanionBagFull", [&] { return game.hero.bag.IsFull(); }),                             Yes,     Yes,     IfSaved, IfSaved},
        {Follows<int>("AttackGear", [&] { return game.hero.bonuses.attack; }),                                    Yes,     Yes,     IfSaved, IfSaved},
        {Follows<int>("DefenceGear", [&] { return game.hero.bonuses.defence; }),                                  Yes,     Yes,     IfSaved, IfSaved},
        {Follows<int>("KindOneAdvantage", [&] { return game.hero.bonuses.knowsRats; }),                           Yes,     Yes,     IfSaved, IfSaved},
        {Follows<List<int>, SavedArray<int>>("HeroReach", [&] { return List<int>(5, game.hero.bonuses.reach); }), Yes,     Yes,     IfSaved, IfSaved},
        {Follows<int>("PoisonAttackBonus", [&] { return game.hero.bonuses.venom; }),                              Yes,     Yes,     IfSaved, IfSaved},
        {Follows<bool>("ExtraCoinsPerVictory", [&] { return game.hero.bonuses.moreCoins; }),                      Yes,     Yes,     IfSaved, IfSaved},
        {Follows<bool>("BurnDamageHalved", [&] { return game.hero.bonuses.burnsHalf; }),                          Yes,     Yes,     IfSaved, IfSaved},
        {Follows<int>("KindOneAttackBonus", [&] { return game.hero.bonuses.attackOnRats; }),                      Yes,     Yes,     IfSaved, IfSaved},
        {Follows<bool>("KeysNotUsedUp", [&] { return game.hero.bonuses.keepsKeys; }),                             Yes,     Yes,     IfSaved, IfSaved},
        {Follows<bool>("ClassCellsOpenToAll", [&] { return game.hero.bonuses.seesAll; }),                         Yes,     Yes,     IfSaved, IfSaved},
        {Follows<bool>("PoisonAttackOn", [&] { return game.hero.bonuses.poisons; }),                              Yes,     Yes,     IfSaved, IfSaved},
        {Follows<bool>("PoisonDamageHalved", [&] { return game.hero.bonuses.poisonedHalf; }),                     Yes,     Yes,     IfSaved, IfSaved},
        {AsArray<bool>("HeroAilments", game.hero.halved),                                                       Yes,     Yes,     IfSaved, IfSaved},
        {AsList("PromotedMonsterColumns", toOpen.monsters.promotedColumns),                                     Yes,     Yes,     IfSaved, IfSaved},
        {AsList("PromotedMonsterRows", toOpen.monsters.promotedRows),                                           Yes,     Yes,     IfSaved, IfSaved},
        {AsArray<bool>("SpecialStagesTaken", game.run.specialLevelsTaken),                                      No,      No,      IfSaved, IfSaved},
        {Value("WorldRaisedSinceSpecialStage", game.run.raisedForThisBoard),                                    No,      No,      IfSaved, IfSaved},
        {Value("WorldIntroShown", game.run.worldIntroShown),                                                    No,      No,      IfSaved, IfSaved},
        {Value("BossKind", game.level.bossKind),                                                                No,      No,      IfSaved, IfSaved},
        {Follows<bool>("HeroClass0FirstLook", [&] { return HasFirstLook(game, 0); }),                           IfSaved, IfSaved, IfSaved, IfSaved},
        {Follows<bool>("HeroClass1FirstLook", [&] { return HasFirstLook(game, 1); }),                           IfSaved, IfSaved, IfSaved, IfSaved},
        {Follows<bool>("HeroClass2FirstLook", [&] { return HasFirstLook(game, 2); }),                           IfSaved, IfSaved, IfSaved, IfSaved},
        {Follows<bool>("HeroClass3FirstLook", [&] { return HasFirstLook(game, 3); }),                           IfSaved, IfSaved, IfSaved, IfSaved},
        {Follows<bool>("HeroClass4FirstLook", [&] { return HasFirstLook(game, 4); }),                           IfSaved, IfSaved, IfSaved, IfSaved},
        {Value("BuiltInCampaignIndex", game.campaign.number),                                                   No,      No,      No,      Yes},
        {Value("BoardWon", game.boardWon),                                                                      No,      No,      IfSaved, IfSaved},
        {Value("CourseLevel", game.courseLevel),                                                                IfSaved, IfSaved, No,      No},
        {AsArray<int>("MonsterDefeatCounts", game.run.defeated),                                                No,      No,      IfSaved, IfSaved},
        {AsArray<int>("SkillUseCounts", game.run.skillsUsed),                                                   No,      No,      IfSaved, IfSaved},
        {Value("RunExtraCount", game.run.actionsUsed),                                                          No,      No,      IfSaved, IfSaved},
        {Value("RunDamageDealt", game.run.damageDealt),                                                         No,      No,      IfSaved, IfSaved},
        {Value("RunDamageTaken", game.run.damageTaken),                                                         No,      No,      IfSaved, IfSaved},
        {Value("GrowsMost", game.hero.growsMost),                                                               IfSaved, IfSaved, IfSaved, IfSaved},
        {Value("VenomDoublings", game.hero.venomDoublings),                                                     IfSaved, IfSaved, IfSaved, IfSaved},
        {Value("CaughtFire", game.hero.caughtFire),                                                             IfSaved, IfSaved, IfSaved, IfSaved},
        {Value("EndCause", game.run.endCause),                                                                  No,      No,      IfSaved, IfSaved},
        {AsList("Fight", toOpen.monsters.fight),                                                                IfSaved, IfSaved, IfSaved, IfSaved},
        {AsList("FightDice", toOpen.monsters.fightDice),                                                        IfSaved, IfSaved, IfSaved, IfSaved},
        {AsList("FightBonuses", toOpen.monsters.fightBonuses),                                                  IfSaved, IfSaved, IfSaved, IfSaved},
        {ItsLuck("Luck", game),                                                                                 IfSaved, IfSaved, IfSaved, IfSaved},
        {AsList("SignsRead", game.level.signsRead),                                                             IfSaved, IfSaved, IfSaved, IfSaved},
        {Value("SafeState", toOpen.safeState),                                                                  IfSaved, IfSaved, IfSaved, IfSaved},
        {BagAtStart("BagAtStart", toOpen),                                                                      No,      IfSaved, No,      No},
    };
    // clang-format on
}
