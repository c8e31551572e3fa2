#include "forecast.h"

#include "data/state/game_state.h"
#include "rules/cells/way.h"
#include "rules/fight/dice_turn.h"
#include "rules/fight/fight.h"
#include "rules/fight/plain_turn.h"
#include "rules/hero/ailments.h"
#include "rules/hero/energy_skills.h"
#include "rules/hero/growth.h"
#include "rules/hero/potions.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace {

constexpr int longestFight = 200; // else neither can hurt the other

// What poison and fire take from him in so many turns.
float LaterLoss(const Game& game, int turns = longestFight) {
    return static_cast<float>(PoisonDose(game) * std::min(turns, game.hero.poisonTurns) +
                              std::min(turns, game.hero.burnTurns) * BurnLoss(game, false));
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

Forecast ForeseePlainFight(const Game& before, const List<GridPoint>& way, float health, bool strikes) {
    Game game = before;
    game.hero.health = health;
    const int weakenings = game.hero.weakenings, level = game.hero.level;
    BeginFight(game, way.back(), GroundBetween(game, way));
    for (int turn = 0; turn < longestFight && game.fight.on && game.hero.health > 0; ++turn) {
        if (strikes && game.hero.energySkills >= 3 && !game.hero.strikeArmed) PressSkill(game, StrikeSkill);
        FightPlainly(game);
    }
    const float left = game.fight.on ? 0 : game.hero.health;
    return {.usualHealth = left,
            .falls = left <= 0 ? 1.0f : 0.0f,
            .laterLoss = LaterLoss(game),
            .weakenings = game.hero.weakenings - weakenings,
            .levelUp = game.hero.level > level};
}

bool NeedsPotion(const Game& game) {
    if (game.hero.healPotions == 0 || game.hero.health >= game.hero.healthMax) return false;
    constexpr float heaviest = 2.2f; // that dice make of a blow
    const float blow = std::max(static_cast<float>(game.foe.attack) - game.hero.defence, 1.0f);
    return game.hero.health <= heaviest * blow + static_cast<float>(PoisonDose(game));
}

Forecast ForeseeDiceFight(const Game& before, const DicePlan& plan, float health, RandomSource& random) {
    constexpr std::size_t fewTries = 10, manyTries = 60; // more when it is close
    std::vector<float> left;
    Forecast forecast = {.soonest = longestFight};
    const auto isClose = [&] {
        return forecast.falls == 0 && *std::ranges::min_element(left) < 0.5f * before.hero.healthMax;
    };
    while (left.size() < fewTries || (left.size() < manyTries && isClose())) {
        Game game = before;
        game.hero.health = health;
        const int weakenings = game.hero.weakenings;
        if (plan.opening != 0) game.hero.armedPlace = plan.opening;
        if (!plan.way.empty() && !BeginFight(game, plan.way.back(), GroundBetween(game, plan.way)))
            return forecast;
        EvenDice dice(random);
        int turn = 0;
        for (; turn < longestFight && game.fight.on && game.hero.health > 0; ++turn) {
            PrepareThrow(game);
            if (!game.fight.on || game.hero.health <= 0) break;
            if (plan.strikes && game.hero.energySkills >= 3 &&
                PressSkill(game, StrikeSkill) == SkillPress::Armed)
                StrikeWithSkill(game);
            if (!game.fight.on) break;
            const bool opens = turn == 0 && !plan.way.empty(); // with a blow
            while (plan.potions && !opens && NeedsPotion(game)) Drink(game, Potion::Health);
            ExchangeBlows(game, dice.Throw());
        }
        const float later =
            std::max(LaterLoss(game) - plan.remedies.health, LaterLoss(game, plan.remedies.turns));
        const float healthLeft = game.fight.on ? 0 : std::max(game.hero.health - later, 0.0f);
        left.push_back(healthLeft);
        if (healthLeft <= 0) {
            ++forecast.falls;
            forecast.soonest = std::min(forecast.soonest, turn);
        }
        forecast.laterLoss = std::max(forecast.laterLoss, LaterLoss(game));
        forecast.weakenings = std::max(forecast.weakenings, game.hero.weakenings - weakenings);
        forecast.levelUp = game.hero.experience >= ExperienceNeeded(game);
    }
    std::ranges::sort(left);
    forecast.falls /= static_cast<float>(left.size());
    forecast.usualHealth = left[left.size() / 2];
    return forecast;
}
