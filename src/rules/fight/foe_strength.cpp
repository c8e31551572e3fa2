#include "rules/fight/foe_strength.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/balance.h"
#include "data/tables/monster_catalogue.h"
#include "data/tables/rule_set.h"
#include "engine/base/maths.h"

#include <algorithm>

namespace {

using namespace MonsterKinds;

int WithSteps(int base, int steps, bool awayFromZero) {
    const float value = static_cast<float>(base) + static_cast<float>(base * steps) / 10;
    return std::max(steps > 0 || !awayFromZero ? CeilToInt(value) : FloorToInt(value), 0);
}

// Sets the monster's bonus steps, of 10 percent each.
void CountSteps(const Game& game, Foe& foe) {
    const bool easyStart = foe.level <= game.Rules().easyMonsterLevel &&
                           (!game.Rules().isFirstBoard || game.Rules().isFirstBoard(game));
    const int common = (foe.isBoss ? 2 : IsOfBossKind(game, foe) ? 1 : 0) - (easyStart ? 1 : 0);
    foe.attackBonus = common - game.hero.monsterAttackMalus;
    foe.defenceBonus = common;
    const int favour = game.hero.bonuses.knowsRats ? 2 : -2;
    if (foe.kind == Rat) foe.defenceBonus -= favour;
    if (foe.kind == Beetle) foe.defenceBonus += favour;
}

} // namespace

MonsterStrength StrengthOfMonster(const Game& game, int kind, int level, int grade) {
    const MonsterKind& its = KindOfMonster(kind);
    const MonsterKind::Weights& weights = game.Rules().diceFights ? its.strengthWithDice : its.strength;
    const int divisor = StrengthDivisor(game);
    const float percent = game.hard ? game.Rules().monsterGradePercentHard : game.Rules().monsterGradePercent;
    const auto graded = [&](int value) {
        return CeilToInt(static_cast<float>(value) + static_cast<float>((grade - 1) * value) * percent / 100);
    };
    if (!game.Rules().monsterFormula) {
        const int wholeLevel = LevelsBefore(game.worldInPlay) +
                               Clamp(level, 1, LevelsOfWorld); // levels made by players may have more
        const double factor = 0.5 * (wholeLevel + 1) / divisor;
        const auto start = [&](int common, int weight) {
            return graded(RoundToInt((common + weight) * factor));
        };
        return {start(9, weights.health), start(5, weights.attack),
                start(divisor == 1 ? 3 : 2, weights.defence)};
    }
    const auto grown = [&](int common, int weight) {
        const float value = static_cast<float>(common + weight) * static_cast<float>(level + 1) / 2;
        return graded(CeilToInt(value / static_cast<float>(divisor)));
    };
    return {grown(9, weights.health), grown(5, weights.attack), grown(2, weights.defence)};
}

MonsterStrength StrengthOf(const Game& game, const MonsterNature& monster) {
    return game.Rules().monsterFormula
               ? StrengthOfMonster(game, monster.kind, monster.level, monster.statGrade)
               : StrengthOfMonster(game, monster.kind, monster.localLevel, monster.grade);
}

std::optional<Foe> MeasureFoe(const Game& game, GridPoint cell) {
    const Monster* monster = game.MonsterAt(cell);
    if (!monster) return std::nullopt;
    Foe foe = {*monster};
    foe.cell = cell;
    const MonsterStrength strength = StrengthOf(game, *monster);
    foe.healthMax = strength.health;
    foe.health = monster->health != -1 ? monster->health : strength.health;
    foe.attackBase = strength.attack;
    foe.defenceBase = strength.defence;
    CountSteps(game, foe);
    RecomputeFoe(game, foe);
    return foe;
}

void RecomputeFoe(const Game& game, Foe& foe) {
    const FightSteps& dice = game.fight.steps;
    foe.attack = WithSteps(foe.attackBase, foe.attackBonus + dice.monsterAttack, game.Rules().roundBonusUp);
    foe.defence =
        WithSteps(foe.defenceBase, foe.defenceBonus + dice.monsterDefence, game.Rules().roundBonusUp);
}

bool IsOfBossKind(const Game& game, const Foe& foe) {
    return game.Rules().monstersMove && game.hard && !foe.isBoss && foe.kind == game.level.bossKind;
}

int HealthDrainedBy(const Game& game, const Foe& foe) {
    const int divisor = game.hard ? 1 : game.Rules().drainDivisor;
    return (foe.level + divisor - 1) / divisor;
}

int PoisonOf(const Game& game, const Foe& foe) {
    const int grade = GradeOfLevel(foe.localLevel);
    return BalanceOf(game).poisonStrength[3 * (game.worldInPlay - 1) + grade - 1];
}
