#include "data/state/game.h"
#include "data/tables/balance.h"
#include "data/tables/rule_set.h"
#include "engine/base/maths.h"

namespace {

Balance Tables(int divisor) {
    Balance balance = {};
    const auto part = [=](int amount) { return (amount + divisor - 1) / divisor; };
    for (int i = 0; i < 10; ++i) {
        balance.breakCost[i] = balance.healPotionAmount[i] = balance.energyPotionAmount[i] =
            part(100 * i + 20);
        balance.revealHeal[i] = part(i == 0 ? 3 : 6 * (i + 1));
        balance.burnDamage[i] = {part(i == 0 ? 10 : 50 * i), part(i == 0 ? 5 : 25 * i)};
        balance.skillCost[i] = {part(10 * (i + 1)), part(20 * (i + 1)), part(30 * (i + 1))};
        balance.spikeDamage[i] = part(i == 0 ? 15 : 90 * i);
        balance.poisonTrapDamage[i] = part(i == 0 ? 5 : i == 1 ? 25 : 75 * (i - 1));
        balance.strikeDamage[i] = i == 0 ? part(15) : 2 * balance.strikeDamage[i - 1];
        const double strengths[3] = {10 * i + 0.5, 10 * i + 4.0, 10 * i + 7.0};
        for (int grade = 0; grade < 3; ++grade)
            balance.poisonStrength[3 * i + grade] = CeilToInt(13 * strengths[grade] * 0.1f / divisor);
    }
    return balance;
}

} // namespace

int StrengthDivisor(const Game& game) {
    return game.Rules().hasHardCourse && !game.hard ? 2 : 1;
}

const Balance& BalanceOf(const Game& game) {
    static const Balance full = Tables(1), half = Tables(2);
    return StrengthDivisor(game) == 1 ? full : half;
}

int GradeOfLevel(int level) {
    return level < 7 ? 1 : level < 14 ? 2 : 3;
}
