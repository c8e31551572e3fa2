// The numbers that decide how hard the game is. World tables grow with the world; in the normal course most
// values are half as high.
#include "data/state/game.h"
#include "data/state/level_data.h"
#include "data/tables/rule_set.h"
#include "engine/base/maths.h"

namespace {

struct MonsterWeights {
    Array<int, 11> health, attack, defence; // by kind
};
constexpr MonsterWeights plainMonsters = {
    {2, 2, 0, 2, 0, 2, 2, 3, 4, 5, 4},
    {1, 2, 0, 2, 1, 1, 1, 1, 3, 4, 3},
    {0, 1, 0, 1, 1, 1, 2, 1, 2, 3, 3},
};
constexpr MonsterWeights diceMonsters = {
    {4, 3, 4, 3, 2, 4, 3, 4, 5, 5, 5},
    {1, 2, 1, 2, 1, 1, 2, 2, 3, 4, 3},
    {0, 1, 0, 1, 1, 1, 2, 1, 2, 3, 2},
};

} // namespace

int Game::StrengthDivisor() const {
    return Rules().hasHardCourse && !hard ? 2 : 1;
}

void Game::BuildBalanceTables() {
    const int divisor = StrengthDivisor();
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
        for (int tier = 0; tier < 3; ++tier) {
            balance.poisonStrengthTable[3 * i + tier] = CeilToInt(13 * strengths[tier] * 0.1f / divisor);
        }
    }

    const bool dice = Rules().diceFights || boardKind == BoardKinds::None;
    const MonsterWeights& weights = dice ? diceMonsters : plainMonsters;
    balance.monsterHealthWeight = weights.health;
    balance.monsterAttackWeight = weights.attack;
    balance.monsterDefenceWeight = weights.defence;
    for (int column = 0; column < 20; ++column) {
        const double factor = 0.5 * (20 * (worldInPlay - 1) + column + 2) / divisor;
        for (int kind = 0; kind < 11; ++kind) {
            balance.monsterHealthTable[kind][column] = RoundToInt((9 + weights.health[kind]) * factor);
            balance.monsterAttackTable[kind][column] = RoundToInt((5 + weights.attack[kind]) * factor);
            balance.monsterDefenceTable[kind][column] =
                RoundToInt(((divisor == 1 ? 3 : 2) + weights.defence[kind]) * factor);
        }
    }
}
