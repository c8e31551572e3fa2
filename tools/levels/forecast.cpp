#include "forecast.h"

#include "data/state/game_state.h"
#include "rules/cells/way.h"
#include "rules/fight/dice_turn.h"
#include "rules/fight/fight.h"
#include "rules/fight/plain_turn.h"
#include "rules/hero/ailments.h"
#include "rules/hero/energy_skills.h"
#include "rules/trial.h"

#include <algorithm>
#include <utility>

namespace {

constexpr int longestFight = 200; // else neither can hurt the other

float LaterLoss(const RuleSet& rules) {
    return static_cast<float>(PoisonDose(rules) * GameState.PoisonTurns +
                              GameState.BurnTurns * BurnLoss(false));
}

// Each side of a die once in six throws, so that few tries tell enough.
class EvenDice {
public:
    explicit EvenDice(RandomSource& random) : random(random) {}
    ThrownSides Throw() {
        if (next == 6) Shuffle();
        ThrownSides thrown;
        for (int die = 0; die < 4; ++die) thrown[die] = sides[die][next];
        ++next;
        return thrown;
    }

private:
    void Shuffle() {
        for (auto& die : sides) {
            for (int i = 0; i < 6; ++i) die[i] = i + 1;
            for (int i = 5; i > 0; --i) std::swap(die[i], die[random.Below(i + 1)]);
        }
        next = 0;
    }
    RandomSource& random;
    int sides[4][6] = {};
    int next = 6;
};

} // namespace

Forecast ForeseePlainFight(BoardCells& cells, GridPoint monster, float health, bool strikes) {
    const Trial trial(cells);
    GameState.Health = health;
    const int weakenings = GameState.WeakenCount, level = GameState.HeroLevel;
    BeginFight(cells, monster);
    for (int turn = 0; turn < longestFight && GameState.Fight.On && GameState.Health > 0; ++turn) {
        if (strikes && GameState.AbilityTier >= 3 && !GameState.OneShotArmed)
            PressSkill(cells.rules, StrikeSkill);
        FightPlainly(cells);
    }
    const float left = GameState.Fight.On ? 0 : GameState.Health;
    return {.healthLeft = left,
            .usualHealth = left,
            .laterLoss = LaterLoss(cells.rules),
            .weakenings = GameState.WeakenCount - weakenings,
            .levelUp = GameState.HeroLevel > level};
}

Forecast ForeseeDiceFight(BoardCells& cells, const DicePlan& plan, float health, RandomSource& random) {
    constexpr int tries = 7;
    float left[tries];
    Forecast forecast = {.soonest = longestFight};
    for (float& healthLeft : left) {
        const Trial trial(cells);
        GameState.Health = health;
        const int weakenings = GameState.WeakenCount;
        if (plan.opening != 0) GameState.ArmedPlace = plan.opening;
        if (!plan.way.empty() && !BeginFight(cells, plan.way.back(), GroundBetween(plan.way)))
            return forecast;
        EvenDice dice(random);
        int turn = 0;
        for (; turn < longestFight && GameState.Fight.On && GameState.Health > 0; ++turn) {
            PrepareThrow(cells);
            if (GameState.Fight.On && GameState.Health > 0) ExchangeBlows(cells, dice.Throw());
        }
        healthLeft = GameState.Fight.On || GameState.Health <= 0 ? 0 : GameState.Health;
        if (healthLeft <= 0) {
            forecast.falls += 1.0f / tries;
            forecast.soonest = std::min(forecast.soonest, turn);
        }
        forecast.laterLoss = std::max(forecast.laterLoss, LaterLoss(cells.rules));
        forecast.weakenings = std::max(forecast.weakenings, GameState.WeakenCount - weakenings);
        forecast.levelUp = GameState.Experience >= GameState.ExperienceNeeded;
    }
    std::sort(std::begin(left), std::end(left));
    forecast.healthLeft = left[0];
    forecast.usualHealth = left[tries / 2];
    return forecast;
}
