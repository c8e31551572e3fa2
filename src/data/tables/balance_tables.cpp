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

// One value of a hero class: how it starts, what a level adds, and what it adds more after the level-up
// choice.
struct Growth {
    int weight;
    float step, extra;
};
struct HeroWeights {
    Growth health, energy, attack, defence;
    int reach;
};
constexpr Array<HeroWeights, 5> heroes = {{
    {{2, 6, 4}, {0, 4, 4}, {2, 3, 4}, {2, 1.5f, 2}, 0},
    {{2, 6, 4}, {2, 5, 4}, {1, 3, 2}, {2, 1.5f, 2}, 2},
    {{8, 8, 8}, {4, 6, 4}, {2, 3, 4}, {1, 1, 2}, 0},
    {{1, 5, 6}, {10, 8, 8}, {2, 3, 4}, {1, 1, 2}, 1},
    {{2, 6, 4}, {1, 4, 6}, {3, 4, 2}, {1, 1, 2}, 0},
}};

int PlaceInWorld(const Game& game) {
    return game.hero.level - 20 * (game.worldInPlay - 1);
}

float WithPercent(float value, int percent) {
    return value + CeilToInt(value * percent / 100.0);
}

void StartStats(Game& game, const HeroWeights& hero, int divisor) {
    const double factor = 0.5 * (game.hero.level + 1);
    const auto start = [&](int common, const Growth& growth) {
        return static_cast<float>(RoundToInt((common + growth.weight) * factor / divisor));
    };
    const auto withBonus = [&](float base, int steps) {
        return base + RoundToInt(static_cast<double>(base) * (steps * 10) / 100 / divisor);
    };
    game.hero.health = game.hero.healthMax =
        WithPercent(start(12, hero.health), game.hero.healthBonusPercent);
    game.hero.energy = game.hero.energyMax =
        WithPercent(start(10, hero.energy), game.hero.energyBonusPercent);
    game.hero.attackBase = start(6, hero.attack);
    game.hero.attack = withBonus(game.hero.attackBase, game.hero.attackBonus);
    game.hero.defenceBase = start(2, hero.defence);
    game.hero.defence = withBonus(game.hero.defenceBase, game.hero.defenceBonus);
}

void RaiseStats(Game& game, const HeroWeights& hero, int divisor) {
    const auto raised = [&](float value, const Growth& growth, bool extra) {
        return value + (growth.step + (extra ? growth.extra : 0)) / divisor;
    };
    const auto withBonus = [&](float base, int steps) {
        return static_cast<float>(base + static_cast<double>(base) * (steps * 10) / 100 / divisor);
    };
    game.hero.health = game.hero.healthMax =
        raised(game.hero.healthMax, hero.health, game.hero.extraHealthGrowth);
    game.hero.energy = game.hero.energyMax =
        raised(game.hero.energyMax, hero.energy, game.hero.extraEnergyGrowth);
    game.hero.attackBase = raised(game.hero.attackBase, hero.attack, game.hero.extraAttackGrowth);
    game.hero.attack = withBonus(game.hero.attackBase, game.hero.attackBonus);
    game.hero.defenceBase = raised(game.hero.defenceBase, hero.defence, game.hero.extraDefenceGrowth);
    game.hero.defence = withBonus(game.hero.defenceBase, game.hero.defenceBonus);
}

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

void Game::ResetHeroReach() {
    for (int i = 0; i < 5; ++i) hero.reach[i] = heroes[i].reach;
}

void Game::StartLevelStats() {
    StartStats(*this, heroes[hero.heroClass], StrengthDivisor());
    ApplyPoisonAttack();
}

LevelGains Game::GainsOfLevel(int choice) const {
    const HeroWeights& weights = heroes[hero.heroClass];
    const auto gain = [&](const Growth& growth, int place) {
        return (growth.step + (place == choice ? growth.extra : 0)) / static_cast<float>(StrengthDivisor());
    };
    return {gain(weights.health, 1), gain(weights.energy, 2), gain(weights.attack, 3),
            gain(weights.defence, 4)};
}

void Game::ApplyLevelStats() {
    const HeroGrowth growth = Rules().growth;
    if (growth == HeroGrowth::FreshAtEachLevel ||
        (growth == HeroGrowth::FreshInEachWorld && PlaceInWorld(*this) == 1))
        return StartLevelStats();
    RaiseStats(*this, heroes[hero.heroClass], StrengthDivisor());
    ApplyPoisonAttack();
}

void Game::ApplyPoisonAttack() {
    const int tier = balance.levelTier[PlaceInWorld(*this)];
    const int damage = balance.poisonStrengthTable[3 * (worldInPlay - 1) + tier - 1] + hero.poisonAttackBonus;
    hero.poisonAttackDamage = hero.poisonAttackDoubled ? 2 * damage : damage;
}
