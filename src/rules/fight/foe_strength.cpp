#include "rules/fight/foe_strength.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "engine/base/maths.h"

#include <algorithm>

namespace {

using namespace MonsterKinds;
constexpr int tableLevels = 20; // levels of other players may ask for more

int WithSteps(int base, int steps, bool awayFromZero) {
    const float value = static_cast<float>(base) + static_cast<float>(base * steps) / 10;
    return std::max(steps > 0 || !awayFromZero ? CeilToInt(value) : FloorToInt(value), 0);
}

// Bonus steps of 10 percent.
void CountSteps(const RuleSet& rules, Foe& foe) {
    const bool easyStart =
        foe.Level <= rules.EasyMonsterLevel && (!rules.IsFirstBoard || rules.IsFirstBoard());
    const int common = (foe.IsBoss ? 2 : IsOfBossKind(rules, foe) ? 1 : 0) - (easyStart ? 1 : 0);
    foe.AttackBonus = common - InPlay.hero.monsterAttackMalus;
    foe.DefenceBonus = common - InPlay.hero.monsterDefenceMalus;
    const int favour = InPlay.hero.kindOneAdvantage == 1 ? 2 : -2;
    if (foe.Kind == EasyPrey) foe.DefenceBonus -= favour;
    if (foe.Kind == Armoured) foe.DefenceBonus += favour;
}

} // namespace

MonsterStrength StrengthOfMonster(const RuleSet& rules, int kind, int level, int grade) {
    const float percent = InPlay.hard ? rules.MonsterGradePercentHard : rules.MonsterGradePercent;
    const auto graded = [&](int value) {
        return CeilToInt(static_cast<float>(value) + static_cast<float>((grade - 1) * value) * percent / 100);
    };
    if (!rules.MonsterFormula) {
        const int entry = Clamp(level, 1, tableLevels) - 1;
        return {graded(InPlay.balance.monsterHealthTable[kind][entry]),
                graded(InPlay.balance.monsterAttackTable[kind][entry]),
                graded(InPlay.balance.monsterDefenceTable[kind][entry])};
    }
    const auto grown = [&](int common, int weight) {
        const float value = static_cast<float>(common + weight) * static_cast<float>(level + 1) / 2;
        return graded(CeilToInt(value / static_cast<float>(Game::StrengthDivisor())));
    };
    return {grown(9, InPlay.balance.monsterHealthWeight[kind]), grown(5, InPlay.balance.monsterAttackWeight[kind]),
            grown(2, InPlay.balance.monsterDefenceWeight[kind])};
}

std::optional<Foe> MeasureFoe(const BoardCells& cells, GridPoint cell) {
    const RuleSet& rules = cells.rules;
    const Piece there = PieceAt(cell);
    const int place = cells.FindMonster(cell);
    const MonsterEntry* entry = place == -1 ? nullptr : &cells.monsters[place];
    if (!there.IsMonster() || (!entry && rules.MonstersMove)) return std::nullopt;

    Foe foe;
    foe.Cell = cell;
    foe.Entry = place;
    foe.Kind = there.kind;
    foe.Variant = there.loose;
    foe.World = entry ? entry->World : InPlay.world;
    if (rules.MonsterFormula) {
        foe.LocalLevel = entry->LocalLevel;
        foe.Level = entry->Level;
        foe.Grade = entry->Grade;
        foe.StatGrade = entry->StatGrade;
        foe.IsBoss = entry->Boss;
    } else {
        foe.LocalLevel = there.level;
        foe.Level = foe.LocalLevel + 20 * (InPlay.world - 1);
        foe.Grade = InPlay.balance.levelTier[foe.LocalLevel];
        foe.StatGrade = foe.Grade + 3 * (InPlay.world - 1);
        foe.IsBoss = foe.LocalLevel >= InPlay.level.bossLevel;
    }
    const MonsterStrength strength = rules.MonsterFormula
                                         ? StrengthOfMonster(rules, foe.Kind, foe.Level, foe.StatGrade)
                                         : StrengthOfMonster(rules, foe.Kind, foe.LocalLevel, foe.Grade);
    foe.HealthMax = strength.health;
    foe.Health = entry && entry->Health != -1 ? entry->Health : strength.health;
    foe.AttackBase = strength.attack;
    foe.DefenceBase = strength.defence;
    CountSteps(rules, foe);
    RecomputeFoe(rules, foe);
    return foe;
}

void RecomputeFoe(const RuleSet& rules, Foe& foe) {
    const FightSteps& dice = InPlay.fight.Steps;
    foe.Attack = WithSteps(foe.AttackBase, foe.AttackBonus + dice.monsterAttack, rules.RoundBonusUp);
    foe.Defence = WithSteps(foe.DefenceBase, foe.DefenceBonus + dice.monsterDefence, rules.RoundBonusUp);
}

bool IsOfBossKind(const RuleSet& rules, const Foe& foe) {
    return rules.MonstersMove && InPlay.hard && !foe.IsBoss && foe.Kind == InPlay.level.bossKind;
}

int HealthDrainedBy(const RuleSet& rules, const Foe& foe) {
    const int divisor = InPlay.hard ? 1 : rules.DrainDivisor;
    return (foe.Level + divisor - 1) / divisor;
}

int PoisonOf(const Foe& foe) {
    const int tier = InPlay.balance.levelTier[foe.LocalLevel];
    return InPlay.balance.poisonStrengthTable[3 * (InPlay.worldInPlay - 1) + tier - 1];
}
