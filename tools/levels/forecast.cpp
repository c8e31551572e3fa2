#include "forecast.h"

#include "data/state/game_state.h"
#include "rules/cells/way.h"
#include "rules/fight/dice_turn.h"
#include "rules/fight/fight.h"
#include "rules/fight/plain_turn.h"
#include "rules/hero/ailments.h"
#include "rules/hero/energy_skills.h"
#include "rules/hero/potions.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace {

constexpr int longestFight = 200; // else neither can hurt the other

// What poison and fire take from him in so many turns.
float LaterLoss(const RuleSet& rules, int turns = longestFight) {
    return static_cast<float>(PoisonDose(InPlay) * std::min(turns, InPlay.hero.poisonTurns) +
                              std::min(turns, InPlay.hero.burnTurns) * BurnLoss(InPlay, false));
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

Forecast ForeseePlainFight(Game& cells, const List<GridPoint>& way, float health, bool strikes) {
    const Trial trial(cells);
    InPlay.hero.health = health;
    const int weakenings = InPlay.hero.weakenings, level = InPlay.hero.level;
    BeginFight(InPlay, way.back(), GroundBetween(InPlay, way));
    for (int turn = 0; turn < longestFight && InPlay.fight.On && InPlay.hero.health > 0; ++turn) {
        if (strikes && InPlay.hero.energySkills >= 3 && !InPlay.hero.strikeArmed)
            PressSkill(InPlay, StrikeSkill);
        FightPlainly(InPlay);
    }
    const float left = InPlay.fight.On ? 0 : InPlay.hero.health;
    return {.usualHealth = left,
            .falls = left <= 0 ? 1.0f : 0.0f,
            .laterLoss = LaterLoss(cells.rules),
            .weakenings = InPlay.hero.weakenings - weakenings,
            .levelUp = InPlay.hero.level > level};
}

bool NeedsPotion() {
    if (InPlay.hero.healPotions == 0 || InPlay.hero.health >= InPlay.hero.healthMax) return false;
    constexpr float heaviest = 2.2f; // that dice make of a blow
    const float blow = std::max(static_cast<float>(InPlay.foe.Attack) - InPlay.hero.defence, 1.0f);
    return InPlay.hero.health <= heaviest * blow + static_cast<float>(PoisonDose(InPlay, InPlay.Rules()));
}

Forecast ForeseeDiceFight(Game& cells, const DicePlan& plan, float health, RandomSource& random) {
    constexpr std::size_t fewTries = 10, manyTries = 60; // more when it is close
    std::vector<float> left;
    Forecast forecast = {.soonest = longestFight};
    const auto isClose = [&] {
        return forecast.falls == 0 && *std::ranges::min_element(left) < 0.5f * InPlay.hero.healthMax;
    };
    while (left.size() < fewTries || (left.size() < manyTries && isClose())) {
        const Trial trial(cells);
        InPlay.hero.health = health;
        const int weakenings = InPlay.hero.weakenings;
        if (plan.opening != 0) InPlay.hero.armedPlace = plan.opening;
        if (!plan.way.empty() && !BeginFight(InPlay, plan.way.back(), GroundBetween(InPlay, plan.way)))
            return forecast;
        EvenDice dice(random);
        int turn = 0;
        for (; turn < longestFight && InPlay.fight.On && InPlay.hero.health > 0; ++turn) {
            PrepareThrow(InPlay);
            if (!InPlay.fight.On || InPlay.hero.health <= 0) break;
            if (plan.strikes && InPlay.hero.energySkills >= 3 &&
                PressSkill(InPlay, StrikeSkill) == SkillPress::Armed)
                StrikeWithSkill(InPlay);
            if (!InPlay.fight.On) break;
            const bool opens = turn == 0 && !plan.way.empty(); // with a blow
            while (plan.potions && !opens && NeedsPotion()) Drink(InPlay, Potion::Health);
            ExchangeBlows(InPlay, dice.Throw());
        }
        const float later = std::max(LaterLoss(cells.rules) - plan.remedies.health,
                                     LaterLoss(cells.rules, plan.remedies.turns));
        const float healthLeft = InPlay.fight.On ? 0 : std::max(InPlay.hero.health - later, 0.0f);
        left.push_back(healthLeft);
        if (healthLeft <= 0) {
            ++forecast.falls;
            forecast.soonest = std::min(forecast.soonest, turn);
        }
        forecast.laterLoss = std::max(forecast.laterLoss, LaterLoss(cells.rules));
        forecast.weakenings = std::max(forecast.weakenings, InPlay.hero.weakenings - weakenings);
        forecast.levelUp = InPlay.hero.experience >= InPlay.hero.experienceNeeded;
    }
    std::ranges::sort(left);
    forecast.falls /= static_cast<float>(left.size());
    forecast.usualHealth = left[left.size() / 2];
    return forecast;
}
