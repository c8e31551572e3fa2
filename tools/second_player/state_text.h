// The game in play as a line of JSON, and some of it set by name. The names are those that the programs use
// which check the rules.
#pragma once

#include "data/state/game_state.h"
#include "engine/base/text.h"
#include "listening.h"
#include "rules/bag/bag.h"

#include <concepts>
#include <cstdio>
#include <map>
#include <ranges>
#include <string>
#include <variant>

using Value = std::variant<int*, float*, bool*, List<int>*, List<bool>*>;

// clang-format off
inline const std::map<std::string, Value> values = [] {
    Game& game = InPlay;
    Hero& hero = game.hero;
    Run& run = game.run;
    return std::map<std::string, Value>{
        // Who he is and what he is worth
        {"HeroClass", &hero.heroClass}, {"HeroLevel", &hero.level}, {"Experience", &hero.experience},
        {"ExperienceNeeded", &hero.experienceNeeded}, {"ExperienceCarry", &hero.experienceCarry},
        {"Health", &hero.health}, {"HealthMax", &hero.healthMax}, {"HealthBonusPercent", &hero.healthBonusPercent},
        {"Energy", &hero.energy}, {"EnergyMax", &hero.energyMax}, {"EnergyBonusPercent", &hero.energyBonusPercent},
        {"AttackBase", &hero.attackBase}, {"AttackBonus", &hero.attackBonus}, {"AttackGear", &hero.attackGear},
        {"Attack", &hero.attack}, {"DefenceBase", &hero.defenceBase}, {"DefenceBonus", &hero.defenceBonus},
        {"DefenceGear", &hero.defenceGear}, {"Defence", &hero.defence},
        {"ExtraHealthGrowth", &hero.extraHealthGrowth}, {"ExtraEnergyGrowth", &hero.extraEnergyGrowth},
        {"ExtraAttackGrowth", &hero.extraAttackGrowth}, {"ExtraDefenceGrowth", &hero.extraDefenceGrowth},
        {"DiceRecordIndex", &hero.dice},
        // What ails him
        {"Poisoned", &hero.poisoned}, {"PoisonStackCount", &hero.poisonDoses}, {"PoisonStrength", &hero.poisonStrength},
        {"PoisonTurns", &hero.poisonTurns}, {"BurnTurns", &hero.burnTurns}, {"WeakenCount", &hero.weakenings},
        {"HeroAilments", &hero.halved}, {"HealthTaken", &hero.healthTaken}, {"EnergyTaken", &hero.energyTaken},
        {"RegenerationOn", &hero.regenerates}, {"RegenerationTurns", &hero.regenerationTurns},
        // What he has
        {"Coins", &hero.coins}, {"SkillPoints", &hero.skillPoints}, {"KeyCounts", &hero.keys},
        {"HealPotionCount", &hero.healPotions}, {"EnergyPotionCount", &hero.energyPotions},
        {"HealItemHeld", &hero.hasBigHeal}, {"BagFull", &hero.bagFull},
        // What he has learned
        {"AbilityTier", &hero.energySkills}, {"SkillTier", &hero.skillTier}, {"SkillTree", &hero.skillTree},
        {"HeroResistsPoison", &hero.resistsPoison}, {"HeroResistsWeakening", &hero.resistsWeakening},
        {"FelledMonsterCannotStrike", &hero.hasLastWord}, {"FocusOnKind1", &hero.focusOnKind1},
        {"FocusOnKind4", &hero.focusOnKind4}, {"FocusOnKind5", &hero.focusOnKind5},
        {"BreakCostHalved", &hero.breakCostHalved}, {"VictoryHealFromSkill", &hero.victoryHealFromSkill},
        {"EnergyRaised", &hero.energyRaised}, {"OneShotStrengthened", &hero.strikeStrengthened},
        {"AttackSkillLearned", &hero.attackSkillLearned}, {"HeroStrikesInRevenge", &hero.strikesInRevenge},
        {"PoisonAttackDoubled", &hero.poisonAttackDoubled}, {"MonsterMalusSkillOne", &hero.monsterMalusSkillOne},
        {"MonsterMalusSkillTwo", &hero.monsterMalusSkillTwo},
        // What worn things do
        {"WornItemA", &hero.wornItemA}, {"WornItemB", &hero.wornItemB}, {"WornItemC", &hero.wornItemC},
        {"WornActionA", &hero.wornActionA}, {"WornActionB", &hero.wornActionB}, {"WornActionC", &hero.wornActionC},
        {"WornActionChargeA", &hero.wornChargeA}, {"WornActionChargeB", &hero.wornChargeB},
        {"WornActionChargeC", &hero.wornChargeC}, {"KindOneAdvantage", &hero.kindOneAdvantage},
        {"KindOneAttackBonus", &hero.kindOneAttackBonus}, {"MonsterMalusFromGear", &hero.monsterMalusFromGear},
        {"VictoryHealFromGear", &hero.victoryHealFromGear}, {"ExtraCoinsPerVictory", &hero.extraCoins},
        {"BurnDamageHalved", &hero.burnsHalf}, {"PoisonDamageHalved", &hero.poisonedHalf},
        {"KeysNotUsedUp", &hero.keepsKeys}, {"ClassCellsOpenToAll", &hero.seesAll},
        {"PoisonAttackOn", &hero.poisonAttackOn}, {"PoisonAttackDamage", &hero.poisonAttackDamage},
        {"PoisonAttackBonus", &hero.poisonAttackBonus},
        // Skills and actions
        {"BreakAbilityArmed", &hero.breakArmed}, {"OneShotArmed", &hero.strikeArmed}, {"ActionCode", &hero.action},
        {"ArmedPlace", &hero.armedPlace}, {"SkillCharges", &hero.charges},
        {"WeakenGuardReady", &hero.wardsOffWeakening}, {"PoisonGuardReady", &hero.wardsOffPoison},
        {"ReachActionArmed", &hero.reachesFarther}, {"OpeningStrikeKind5Ready", &hero.ghostStrikeReady},
        {"HeroUnseen", &hero.unseen},
        // Monsters
        {"MonsterAttackMalus", &hero.monsterAttackMalus}, {"MonsterDefenceMalus", &hero.monsterDefenceMalus},
        {"AlertTurns", &game.alertTurns}, {"FollowTurns", &game.followTurns}, {"HuntTurns", &game.huntTurns},
        {"BossLevel", &game.level.bossLevel}, {"BossKind", &game.level.bossKind}, {"WorldStyle", &game.level.style},
        // The run
        {"RunDamageDealt", &run.damageDealt}, {"RunDamageTaken", &run.damageTaken}, {"RunExtraCount", &run.actionsUsed},
        {"EndCause", &run.endCause}, {"AttackItemCount", &run.attackItems}, {"DefenceItemCount", &run.defenceItems},
        {"SkillUseCounts", &run.skillsUsed}, {"MonsterDefeatCounts", &run.defeated}, {"DeckPosition", &run.place},
        {"HardModeOn", &game.hard}, {"World", &game.world}, {"CurrentWorld", &game.worldInPlay},
        {"AltWorld", &game.worldOfGoods}, {"CampaignLevelNumber", &game.campaign.place},
        {"BuiltInCampaignIndex", &game.campaign.number}, {"LastOpenCampaign", &Progress.lastOpenCampaign},
        {"LevelsReached", &Progress.levelsReached}};
}();
// clang-format on

inline List<int> Numbers(const std::string& text, char separator = ',') {
    List<int> numbers;
    for (const std::string& part : Split(text, separator)) numbers.Add(std::atoi(part.c_str()));
    return numbers;
}

// False: nothing has this name.
inline bool Set(const std::string& name, const std::string& text) {
    const auto found = values.find(name);
    if (found == values.end()) return false;
    std::visit(
        [&](auto* value) {
            if constexpr (std::is_arithmetic_v<std::remove_pointer_t<decltype(value)>>) {
                *value = std::strtof(text.c_str(), nullptr);
            } else {
                value->clear();
                for (const int number : Numbers(text)) value->push_back(number);
            }
        },
        found->second);
    return true;
}

// As JSON.
inline std::string Json(const std::string& value) { // the game's texts have no quotes
    return '"' + value + '"';
}
inline std::string Json(float value) {
    char digits[40];
    std::snprintf(digits, sizeof digits, "%.9g", static_cast<double>(value));
    return digits;
}
template<std::integral T> std::string Json(T value) {
    return ToText(static_cast<int>(value));
}
inline std::string Json(GridPoint cell) {
    return "[" + ToText(cell.x) + "," + ToText(cell.y) + "]";
}
template<std::ranges::range T> std::string Json(const T& list) {
    std::string text;
    for (const auto& value : list) text += (text.empty() ? "" : ",") + Json(value);
    return "[" + text + "]";
}

using Fields = std::vector<std::pair<std::string, std::string>>;
inline std::string Json(const Fields& fields) {
    std::string text;
    for (const auto& [name, value] : fields) text += (text.empty() ? "" : ",") + Json(name) + ":" + value;
    return "{" + text + "}";
}

inline std::string FightText() {
    const Fight& fight = InPlay.fight;
    List<int> way;
    for (const GridPoint cell : fight.way) way.insert(way.end(), {cell.x, cell.y});
    const FightSteps& steps = fight.steps;
    return Json(Fields{
        {"On", Json(fight.on)},
        {"FirstBlow", Json(fight.firstBlow)},
        {"Opens", Json(fight.opens)},
        {"Way", Json(way)},
        {"Home", Json(fight.home)},
        {"Below", Json(TextOf(fight.below, InPlay.Rules().cellTextFields))},
        {"MonsterDice", Json(fight.monsterDice)},
        {"Steps",
         Json(List<int>{steps.heroAttack, steps.heroDefence, steps.monsterAttack, steps.monsterDefence})},
    });
}

inline std::string FoeText() {
    const Foe& foe = InPlay.foe;
    Fields fields = {
        {"Cell", Json(foe.cell)}, {"Poisoned", Json(foe.poisoned)}, {"IsBoss", Json(foe.isBoss)}};
    const std::pair<const char*, int> numbers[] = {{"Entry", foe.entry},
                                                   {"Kind", foe.kind},
                                                   {"LocalLevel", foe.localLevel},
                                                   {"Level", foe.level},
                                                   {"Grade", foe.grade},
                                                   {"StatGrade", foe.statGrade},
                                                   {"Health", foe.health},
                                                   {"HealthMax", foe.healthMax},
                                                   {"AttackBase", foe.attackBase},
                                                   {"Attack", foe.attack},
                                                   {"AttackBonus", foe.attackBonus},
                                                   {"DefenceBase", foe.defenceBase},
                                                   {"DefenceBonus", foe.defenceBonus},
                                                   {"Defence", foe.defence}};
    for (const auto& [name, value] : numbers) fields.emplace_back(name, Json(value));
    return Json(fields);
}

inline std::string MonstersText() {
    List<List<int>> rows;
    for (const MonsterEntry& m : InPlay.monsters)
        rows.Add({m.cell.x, m.cell.y, m.kind, m.grade, m.statGrade, m.level, m.localLevel, m.world, m.state,
                  m.stateTurns, m.readyToStrike, m.tier, m.boss, m.health});
    return Json(rows);
}

inline std::string BagText(const Bag& bag) {
    List<List<int>> rows;
    for (const HeldItem& item : bag.items)
        rows.Add({item.kind, item.item, item.world, item.cursed, item.identified, item.cell, item.maximum,
                  item.value});
    return Json(rows);
}

// A number for the worlds in which he has found each thing, one bit for each.
inline std::string FindsText() {
    List<int> finds;
    for (const List<bool>& worlds : InPlay.hard ? Progress.foundHard : Progress.foundNormal) {
        finds.Add(0);
        for (int world = 0; world < worlds.Count(); ++world) finds.back() |= worlds[world] << world;
    }
    return Json(finds);
}

inline void AddCells(Fields& fields) {
    std::string pieces, solid, terrain, covered;
    for (int column = 0; column < InPlay.level.width; ++column) {
        for (int row = 0; row < InPlay.level.height; ++row) {
            const GridPoint cell = {column, row};
            pieces += (pieces.empty() ? "" : ",") + TextOf(PieceAt(cell), InPlay.Rules().cellTextFields);
            solid += InPlay.cells.solid[cell] ? '1' : '0';
            terrain += ToText(InPlay.cells.terrain[cell]);
            covered += InPlay.cells.covered[cell] ? '1' : '0';
        }
    }
    fields.insert(fields.end(), {{"size", Json(List<int>{InPlay.level.width, InPlay.level.height})},
                                 {"texts", Json(pieces)},
                                 {"solid", Json(solid)},
                                 {"terrain", Json(terrain)},
                                 {"covered", Json(covered)}});
}

inline void AddState(Fields& fields, const Bag& bag) {
    Fields named;
    for (const auto& [name, value] : values)
        named.emplace_back(name, std::visit([](auto* member) { return Json(*member); }, value));
    const HeroMove& move = InPlay.hero.move;
    const BoardRecord& board = Progress.boards[InPlay.mode];
    std::string lit;
    for (const std::string& cell : board.visitedCells) lit += cell + " ";
    fields.insert(fields.end(), {{"g", Json(named)},
                                 {"hero", Json(InPlay.hero.cell)},
                                 {"target", Json(BoardLook.pointedAt)},
                                 {"move", Json(List<int>{move.poisonLoss, move.BurnLoss, move.caughtFire})},
                                 {"fight", FightText()},
                                 {"foe", FoeText()},
                                 {"reach", Json(InPlay.hero.reach)},
                                 {"flasks", Json(board.knownFlasks)},
                                 {"scrolls", Json(board.knownScrolls)},
                                 {"visited", Json(lit)},
                                 {"found", FindsText()},
                                 {"bag", BagText(bag)},
                                 {"monsters", MonstersText()}});
    AddCells(fields);
    fields.emplace_back("drawn", Json(heard.drawn));
}
