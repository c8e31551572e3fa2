#include "rules/hero/growth.h"

#include "data/tables/balance.h"
#include "data/tables/rule_set.h"
#include "engine/base/maths.h"
#include "rules/bag/worn_effects.h"
#include "rules/hero/hero_strength.h"

namespace {

// One value of a hero class: what is added at the start, the gain by a level, and the extra gain if the
// player chose it.
struct Weights {
    int start;
    float step, extra;
};
struct HeroWeights {
    Weights health, energy, attack, defence;
};
constexpr HeroWeights heroes[5] = {
    {{2, 6, 4}, {0, 4, 4}, {2, 3, 4}, {2, 1.5f, 2}}, {{2, 6, 4}, {2, 5, 4}, {1, 3, 2}, {2, 1.5f, 2}},
    {{8, 8, 8}, {4, 6, 4}, {2, 3, 4}, {1, 1, 2}},    {{1, 5, 6}, {10, 8, 8}, {2, 3, 4}, {1, 1, 2}},
    {{2, 6, 4}, {1, 4, 6}, {3, 4, 2}, {1, 1, 2}},
};

float WithPercent(float value, int percent) {
    return value + CeilToInt(value * percent / 100.0);
}

void Recover(Game& game) {
    game.hero.venomDoublings = 0;
    RecomputeHero(game);
    game.hero.health = game.hero.healthMax;
    game.hero.energy = game.hero.energyMax;
    Replenish(game);
}

} // namespace

LevelGains GainsOfLevel(const Game& game, Growth choice) {
    const HeroWeights& hero = heroes[game.hero.heroClass];
    const auto gain = [&](const Weights& weights, Growth place) {
        return (weights.step + (place == choice ? weights.extra : 0)) /
               static_cast<float>(StrengthDivisor(game));
    };
    return {gain(hero.health, Growth::Health), gain(hero.energy, Growth::Energy),
            gain(hero.attack, Growth::Attack), gain(hero.defence, Growth::Defence)};
}

LevelGains GainsAtOnce(const Game& game, Growth choice) {
    Game before = game, after = game;
    GrowMostIn(after, choice);
    const HeroStrength had = RecomputeHero(before), has = RecomputeHero(after);
    return {after.hero.healthMax - before.hero.healthMax, after.hero.energyMax - before.hero.energyMax,
            has.attack - had.attack, has.defence - had.defence};
}

void StartHero(Game& game) {
    Hero& hero = game.hero;
    const HeroWeights& weights = heroes[hero.heroClass];
    const double factor = 0.5 * (hero.level + 1);
    const auto start = [&](int common, const Weights& own) {
        return static_cast<float>(RoundToInt((common + own.start) * factor / StrengthDivisor(game)));
    };
    hero.ownHealth = WithPercent(start(12, weights.health), hero.healthBonusPercent);
    hero.ownEnergy = WithPercent(start(10, weights.energy), hero.energyBonusPercent);
    hero.attackBase = start(6, weights.attack);
    hero.defenceBase = start(2, weights.defence);
    Recover(game);
}

void GrowByLevel(Game& game) {
    const LevelGains gains = GainsOfLevel(game, static_cast<Growth>(game.hero.growsMost));
    game.hero.ownHealth += gains.health;
    game.hero.ownEnergy += gains.energy;
    game.hero.attackBase += gains.attack;
    game.hero.defenceBase += gains.defence;
    Recover(game);
}

int ExperienceFor(const Game& game, int level) {
    if (game.Rules().quickFirstLevels && level <= 2) return level == 1 ? 15 : 45;
    return 30 * level;
}

int ExperienceNeeded(const Game& game) {
    return ExperienceFor(game, game.hero.level);
}

bool IsLevelDue(const Game& game) {
    return game.hero.experience >= ExperienceNeeded(game) && !game.levelWaits;
}

bool RaiseLevel(Game& game) {
    const int needed = ExperienceNeeded(game);
    if (game.hero.experience < needed) return false;
    ++game.hero.level;
    game.hero.experience -= needed;
    if (game.Rules().levelSetsHero)
        StartHero(game);
    else
        GrowByLevel(game);
    return true;
}

void GrowMostIn(Game& game, Growth choice) {
    game.hero.growsMost = static_cast<int>(choice);
    RaiseLevel(game);
}
