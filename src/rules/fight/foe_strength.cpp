#include "rules/fight/foe_strength.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "data/tables/rule_set.h"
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
void CountSteps(Game& game, Foe& foe) {
    const bool easyStart = foe.Level <= game.Rules().EasyMonsterLevel &&
                           (!game.Rules().IsFirstBoard || game.Rules().IsFirstBoard());
    const int common = (foe.IsBoss ? 2 : IsOfBossKind(game, foe) ? 1 : 0) - (easyStart ? 1 : 0);
    foe.AttackBonus = common - game.hero.monsterAttackMalus;
    foe.DefenceBonus = common - game.hero.monsterDefenceMalus;
    const int favour = game.hero.kindOneAdvantage == 1 ? 2 : -2;
    if (foe.Kind == EasyPrey) foe.DefenceBonus -= favour;
    if (foe.Kind == Armoured) foe.DefenceBonus += favour;
}

} // namespace

MonsterStrength StrengthOfMonster(const Game& game, int kind, int level, int grade) {
    const float percent = game.hard ? game.Rules().MonsterGradePercentHard : game.Rules().MonsterGradePercent;
    const auto graded = [&](int value) {
        return CeilToInt(static_cast<float>(value) + static_cast<float>((grade - 1) * value) * percent / 100);
    };
    if (!game.Rules().MonsterFormula) {
        const int entry = Clamp(level, 1, tableLevels) - 1;
        return {graded(game.balance.monsterHealthTable[kind][entry]),
                graded(game.balance.monsterAttackTable[kind][entry]),
                graded(game.balance.monsterDefenceTable[kind][entry])};
    }
    const auto grown = [&](int common, int weight) {
        const float value = static_cast<float>(common + weight) * static_cast<float>(level + 1) / 2;
        return graded(CeilToInt(value / static_cast<float>(game.StrengthDivisor())));
    };
    return {grown(9, game.balance.monsterHealthWeight[kind]),
            grown(5, game.balance.monsterAttackWeight[kind]),
            grown(2, game.balance.monsterDefenceWeight[kind])};
}

std::optional<Foe> MeasureFoe(Game& game, GridPoint cell) {
    const Piece there = game.PieceAt(cell);
    const int place = game.FindMonster(cell);
    const MonsterEntry* entry = place == -1 ? nullptr : &game.monsters[place];
    if (!there.IsMonster() || (!entry && game.Rules().MonstersMove)) return std::nullopt;

    Foe foe;
    foe.Cell = cell;
    foe.Entry = place;
    foe.Kind = there.kind;
    foe.Variant = there.loose;
    foe.World = entry ? entry->World : game.world;
    if (game.Rules().MonsterFormula) {
        foe.LocalLevel = entry->LocalLevel;
        foe.Level = entry->Level;
        foe.Grade = entry->Grade;
        foe.StatGrade = entry->StatGrade;
        foe.IsBoss = entry->Boss;
    } else {
        foe.LocalLevel = there.level;
        foe.Level = foe.LocalLevel + 20 * (game.world - 1);
        foe.Grade = game.balance.levelTier[foe.LocalLevel];
        foe.StatGrade = foe.Grade + 3 * (game.world - 1);
        foe.IsBoss = foe.LocalLevel >= game.level.bossLevel;
    }
    const MonsterStrength strength = game.Rules().MonsterFormula
                                         ? StrengthOfMonster(game, foe.Kind, foe.Level, foe.StatGrade)
                                         : StrengthOfMonster(game, foe.Kind, foe.LocalLevel, foe.Grade);
    foe.HealthMax = strength.health;
    foe.Health = entry && entry->Health != -1 ? entry->Health : strength.health;
    foe.AttackBase = strength.attack;
    foe.DefenceBase = strength.defence;
    CountSteps(game, foe);
    RecomputeFoe(game, foe);
    return foe;
}

void RecomputeFoe(const Game& game, Foe& foe) {
    const FightSteps& dice = game.fight.Steps;
    foe.Attack = WithSteps(foe.AttackBase, foe.AttackBonus + dice.monsterAttack, game.Rules().RoundBonusUp);
    foe.Defence =
        WithSteps(foe.DefenceBase, foe.DefenceBonus + dice.monsterDefence, game.Rules().RoundBonusUp);
}

bool IsOfBossKind(const Game& game, const Foe& foe) {
    return game.Rules().MonstersMove && game.hard && !foe.IsBoss && foe.Kind == game.level.bossKind;
}

int HealthDrainedBy(const Game& game, const Foe& foe) {
    const int divisor = game.hard ? 1 : game.Rules().DrainDivisor;
    return (foe.Level + divisor - 1) / divisor;
}

int PoisonOf(const Game& game, const Foe& foe) {
    const int tier = game.balance.levelTier[foe.LocalLevel];
    return game.balance.poisonStrengthTable[3 * (game.worldInPlay - 1) + tier - 1];
}
