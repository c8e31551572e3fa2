// Writes the game in play as a line of JSON, and sets some of its values by name. The names are those of the
// programs that check the rules.
#pragma once

#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "engine/base/text.h"
#include "rules/actions/actions.h"
#include "rules/hero/growth.h"
#include "rules/hero/skill_tree.h"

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
        // Class and values of the hero
        {"HeroClass", &hero.heroClass}, {"HeroLevel", &hero.level}, {"Experience", &hero.experience},
        {"DiceRecordIndex", &hero.dice},
        {"Health", &hero.health}, {"HealthMax", &hero.healthMax}, {"HealthBonusPercent", &hero.healthBonusPercent},
        {"Energy", &hero.energy}, {"EnergyMax", &hero.energyMax}, {"EnergyBonusPercent", &hero.energyBonusPercent},
        {"AttackBase", &hero.attackBase}, {"AttackBonus", &hero.attackBonus}, {"Attack", &hero.attack},
        {"DefenceBase", &hero.defenceBase}, {"DefenceBonus", &hero.defenceBonus}, {"Defence", &hero.defence},
        {"PoisonAttackDamage", &hero.poisonAttackDamage},
        // Illnesses
        {"PoisonStackCount", &hero.poisonDoses}, {"PoisonStrength", &hero.poisonStrength},
        {"PoisonTurns", &hero.poisonTurns}, {"BurnTurns", &hero.burnTurns}, {"WeakenCount", &hero.weakenings},
        {"HeroAilments", &hero.halved}, {"HealthTaken", &hero.healthTaken}, {"EnergyTaken", &hero.energyTaken},
        {"RegenerationTurns", &hero.regenerationTurns},
        // Possessions
        {"Coins", &hero.coins}, {"SkillPoints", &hero.skillPoints}, {"KeyCounts", &hero.keys},
        {"HealPotionCount", &hero.healPotions}, {"EnergyPotionCount", &hero.energyPotions},
        {"HealItemHeld", &hero.hasBigHeal},
        // Learned skills
        {"AbilityTier", &hero.energySkills}, {"SkillTier", &hero.skillTier}, {"SkillTree", &hero.skillTree},
        {"HeroResistsPoison", &hero.resistsPoison}, {"HeroResistsWeakening", &hero.resistsWeakening},
        // Skills and actions
        {"BreakAbilityArmed", &hero.breakArmed}, {"OneShotArmed", &hero.strikeArmed}, {"ActionCode", &hero.action},
        {"ArmedPlace", &hero.armedPlace}, {"SkillCharges", &hero.charges},
        {"WeakenGuardReady", &hero.wardsOffWeakening}, {"PoisonGuardReady", &hero.wardsOffPoison},
        {"ReachActionArmed", &hero.reachesFarther}, {"OpeningStrikeKind5Ready", &hero.ghostStrikeReady},
        {"HeroUnseen", &hero.unseen}, {"WornActionChargeA", &hero.wornCharges[0]},
        {"WornActionChargeB", &hero.wornCharges[1]}, {"WornActionChargeC", &hero.wornCharges[2]},
        // Monsters
        {"MonsterAttackMalus", &hero.monsterAttackMalus},
        {"BossLevel", &game.level.bossLevel}, {"BossKind", &game.level.bossKind}, {"WorldStyle", &game.level.style},
        // Quest or campaign
        {"RunDamageDealt", &run.damageDealt}, {"RunDamageTaken", &run.damageTaken}, {"RunExtraCount", &run.actionsUsed},
        {"EndCause", &run.endCause}, {"AttackItemCount", &run.attackItems}, {"DefenceItemCount", &run.defenceItems},
        {"SkillUseCounts", &run.skillsUsed}, {"MonsterDefeatCounts", &run.defeated}, {"DeckPosition", &run.place},
        {"HardModeOn", &game.hard}, {"World", &game.world}, {"CurrentWorld", &game.worldInPlay},
        {"AltWorld", &game.worldOfGoods}, {"CampaignLevelNumber", &game.campaign.place},
        {"BuiltInCampaignIndex", &game.campaign.number}, {"LastOpenCampaign", &Progress.lastOpenCampaign},
        {"LevelsReached", &Progress.levelsReached}};
}();

// Learned skills, each named by its effect
inline const std::map<std::string, int> skills = {
    {"FocusOnKind4", Skills::SnakeLore}, {"FocusOnKind1", Skills::RatLore}, {"FocusOnKind5", Skills::GhostLore},
    {"BreakCostHalved", Skills::WallCraft}, {"VictoryHealFromSkill", Skills::VictoryHeal},
    {"OneShotStrengthened", Skills::StrongerStrike}, {"AttackSkillLearned", Skills::Attack},
    {"HeroStrikesInRevenge", Skills::Revenge}, {"PoisonAttackDoubled", Skills::DoubleVenom},
    {"MonsterMalusSkillOne", Skills::Menace}, {"MonsterMalusSkillTwo", Skills::Dread}};

// Values that follow from worn items, and constants
inline std::map<std::string, int> Following() {
    const Hero& hero = InPlay.hero;
    const HeroBonuses& bonuses = hero.bonuses;
    std::map<std::string, int> following = {
        {"Poisoned", hero.poisonDoses > 0}, {"RegenerationOn", hero.regenerationTurns > 0},
        {"AttackGear", bonuses.attack}, {"DefenceGear", bonuses.defence}, {"KindOneAttackBonus", bonuses.attackOnRats},
        {"KindOneAdvantage", bonuses.knowsRats}, {"PoisonAttackBonus", bonuses.venom}, {"PoisonAttackOn", bonuses.poisons},
        {"VictoryHealFromGear", bonuses.healsByVictory}, {"ExtraCoinsPerVictory", bonuses.moreCoins},
        {"BurnDamageHalved", bonuses.burnsHalf}, {"PoisonDamageHalved", bonuses.poisonedHalf},
        {"KeysNotUsedUp", bonuses.keepsKeys}, {"ClassCellsOpenToAll", bonuses.seesAll}, {"BagFull", hero.bag.IsFull()},
        {"AlertTurns", 3}, {"FollowTurns", 3}, {"HuntTurns", 5}, {"FelledMonsterCannotStrike", 0}, {"MonsterDefenceMalus", 0}, {"ExperienceCarry", 0}, {"ExperienceNeeded", ExperienceNeeded(InPlay)},
        {"ExtraHealthGrowth", hero.growsMost == 1}, {"ExtraEnergyGrowth", hero.growsMost == 2},
        {"ExtraAttackGrowth", hero.growsMost == 3}, {"ExtraDefenceGrowth", hero.growsMost == 4}};
    for (const auto& [name, skill] : skills) following[name] = HasLearned(InPlay, skill);
    const HeldItem* charm = hero.bag.At(Bag::FirstWorn + 2);
    following["MonsterMalusFromGear"] = charm && charm->item == 63 && !charm->cursed;
    following["EnergyRaised"] = charm && charm->item == 65 && !charm->cursed;
    for (int place = 0; place < 3; ++place) {
        const HeldItem* thing = hero.bag.At(Bag::FirstWorn + place);
        const int action = Actions::At(InPlay, Actions::FirstWorn + place);
        following[std::string("WornItem") + "ABC"[place]] = thing ? thing->item : -1;
        following[std::string("WornAction") + "ABC"[place]] = action == Actions::None ? -1 : action;
    }
    return following;
}
// clang-format on

inline List<int> Numbers(const std::string& text, char separator = ',') {
    List<int> numbers;
    for (const std::string& part : Split(text, separator)) numbers.Add(std::atoi(part.c_str()));
    return numbers;
}

// False: there is no value of this name.
inline bool Set(const std::string& name, const std::string& text) {
    if (const auto skill = skills.find(name); skill != skills.end()) {
        // A hero can't learn skills of another class.
        if (InPlay.hero.heroClass == skill->second / 4)
            InPlay.hero.skillsTaken[skill->second % 4] = text == "1";
        return true;
    }
    const auto found = values.find(name);
    if (found == values.end()) return Following().contains(name);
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

// These functions write a value as JSON.
inline std::string
Json(const std::string& value) { // needs no escapes, because the game's texts have no quotes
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
        {"BagOpens", Json(true)}, // between two blows, too
        {"FirstBlow", Json(fight.firstBlow)},
        {"Opens", Json(fight.opens)},
        {"Way", Json(way)},
        {"Home", Json(fight.home)},
        {"Below", Json(TextOf(fight.on ? Piece::Of(InPlay.cells.things[InPlay.foe.cell]) : Piece(),
                              InPlay.Rules().cellTextFields))},
        {"MonsterDice", Json(fight.monsterDice)},
        {"Steps",
         Json(List<int>{steps.heroAttack, steps.heroDefence, steps.monsterAttack, steps.monsterDefence})},
    });
}

inline std::string FoeText() {
    const Foe& foe = InPlay.foe;
    Fields fields = {
        {"Cell", Json(foe.cell)}, {"Poisoned", Json(foe.poisoned)}, {"IsBoss", Json(foe.isBoss)}};
    const std::pair<const char*, int> numbers[] = {{"Entry", std::max(InPlay.FindMonster(foe.cell), 0)},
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
    for (const Monster& m : InPlay.monsters)
        rows.Add({m.cell.x, m.cell.y, m.kind, m.grade, InPlay.Rules().monsterFormula ? m.statGrade : 1,
                  m.level, m.localLevel, m.world, m.state, m.stateTurns, m.readyToStrike, m.tier,
                  m.drawn.boss, m.health});
    return Json(rows);
}

// The reach of each class. The hero's own value is the current one.
inline std::string ReachText() {
    List<int> reach = {0, 2, 0, 1, 0};
    reach[InPlay.hero.heroClass] = InPlay.hero.bonuses.reach;
    return Json(reach);
}

inline std::string BagText() {
    List<List<int>> rows;
    for (const HeldItem& item : InPlay.hero.bag.items)
        rows.Add({item.kind, item.item, item.world, item.cursed, item.identified, item.cell, item.maximum,
                  item.value});
    return Json(rows);
}

// The worlds in which each item was found, one bit for each.
inline std::string FindsText() {
    List<int> finds;
    for (const List<bool>& worlds : InPlay.hard ? Progress.foundHard : Progress.foundNormal) {
        finds.Add(0);
        for (int world = 0; world < worlds.Count(); ++world) finds.back() |= worlds[world] << world;
    }
    finds.resize(52); // the stands always sell all items after these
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

inline void AddState(Fields& fields, GridPoint pointedAt) {
    Fields named;
    for (const auto& [name, value] : values)
        named.emplace_back(name, std::visit([](auto* member) { return Json(*member); }, value));
    for (const auto& [name, value] : Following()) named.emplace_back(name, Json(value));
    const WayLosses& losses = InPlay.hero.wayLosses;
    std::string lit;
    for (const std::string& cell : InPlay.litCells) lit += cell + " ";
    fields.insert(fields.end(),
                  {{"g", Json(named)},
                   {"hero", Json(InPlay.hero.cell)},
                   {"target", Json(pointedAt)},
                   {"move", Json(List<int>{losses.poison, losses.burn, InPlay.hero.caughtFire})},
                   {"fight", FightText()},
                   {"foe", FoeText()},
                   {"reach", ReachText()},
                   {"flasks", Json(InPlay.run.knownFlasks)},
                   {"scrolls", Json(InPlay.run.knownScrolls)},
                   {"visited", Json(lit)},
                   {"found", FindsText()},
                   {"bag", BagText()},
                   {"monsters", MonstersText()}});
    AddCells(fields);
}
