#include "forecast.h"

#include "data/tables/balance.h"
#include "data/tables/monster_catalogue.h"
#include "rules/cells/way.h"
#include "rules/fight/foe_strength.h"
#include "rules/hero/ailments.h"
#include "rules/hero/energy_skills.h"
#include "rules/hero/growth.h"
#include "simulated_board.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace {

constexpr int longestFight = 200; // then neither of them can hurt the other

// Throws each side of a die once in six throws. So a few tries give a good average.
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

// The health that poison and fire will take from the hero in this number of turns.
float LaterLoss(const Game& game, int turns = longestFight) {
    return static_cast<float>(PoisonDose(game) * std::min(turns, game.hero.poisonTurns) +
                              std::min(turns, game.hero.burnTurns) * BurnLoss(game, false));
}

// The part of that loss that potions and covers can't heal in time. Not all covers count, because some are
// too far away.
float LossBeyondHelp(const Game& game) {
    constexpr int far = 8;
    if (LaterLoss(game) == 0) return 0;
    CellGrid<int> steps; // from the hero to the cells around him
    CellGrid<bool> counted;
    List<GridPoint> reached = {game.hero.cell};
    steps[game.hero.cell] = 1;
    int covers = 0, first = far;
    for (int next = 0; next < reached.Count(); ++next) {
        const GridPoint floor = reached[next];
        for (int x = -1; x <= 1; ++x) {
            for (int y = -1; y <= 1; ++y) {
                const GridPoint beside = floor + GridPoint{x, y};
                if (!CellGrid<bool>::Has(beside)) continue;
                if (game.cells.covered[beside]) {
                    covers += !std::exchange(counted[beside], true);
                    first = std::min(first, steps[floor] - 1);
                } else if ((x == 0 || y == 0) && steps[beside] == 0 && steps[floor] < far &&
                           CanWalkOn(game, beside)) {
                    steps[beside] = steps[floor] + 1;
                    reached.Add(beside);
                }
            }
        }
    }
    const int world = game.worldInPlay - 1;
    const int potions = game.hero.healPotions * BalanceOf(game).healPotionAmount[world];
    const int regained = potions + covers * BalanceOf(game).revealHeal[world] / 4;
    return std::max(LaterLoss(game) - static_cast<float>(regained), LaterLoss(game, potions > 0 ? 0 : first));
}

bool NeedsPotion(const Game& game) {
    if (game.hero.healPotions == 0 || game.hero.health >= game.hero.healthMax) return false;
    constexpr float heaviest = 2.2f; // largest factor by which dice can multiply a blow
    const int drained = KindOfMonster(game.foe.kind).drains ? HealthDrainedBy(game, game.foe) : 0;
    const float blow = std::max(static_cast<float>(game.foe.attack + drained) - game.hero.defence, 1.0f);
    return game.hero.health <= heaviest * blow + LaterLoss(game, 1);
}

bool LacksEnergy(const Game& game) {
    return game.hero.energyPotions > 0 && game.hero.energySkills >= 3 && !game.hero.strikeArmed &&
           game.hero.energy < std::min(static_cast<float>(EnergyFor(game, StrikeSkill)), game.hero.energyMax);
}

} // namespace

bool CanStrike(const Game& game) {
    return game.hero.energySkills >= 3 && !game.hero.strikeArmed &&
           game.hero.energy >= static_cast<float>(EnergyFor(game, StrikeSkill));
}

void GetReady(const Game& game, Hands& hands, const Means& means) {
    if (means.opening != 0) hands.UseAction(means.opening);
    if (means.strikes && CanStrike(game)) hands.Press(StrikeSkill);
}

void StrikeAgain(const Game& game, Hands& hands, const Means& means) {
    while (means.potions && NeedsPotion(game)) hands.Drink(Potion::Health);
    while (means.strikes && LacksEnergy(game)) hands.Drink(Potion::Energy);
    if (means.strikes && CanStrike(game)) return hands.Press(StrikeSkill);
    hands.Act(game.foe.cell);
}

Forecast Foresee(const Game& before, const List<GridPoint>& way, const Means& means, RandomSource& random) {
    const bool dice = before.Rules().diceFights;
    const std::size_t fewTries = dice ? 10 : 1, manyTries = dice ? 60 : 1; // many if the result is close
    std::vector<float> left;
    Forecast forecast = {.soonest = longestFight};
    const auto isClose = [&] {
        return forecast.falls == 0 && *std::ranges::min_element(left) < 0.5f * before.hero.healthMax;
    };
    while (left.size() < fewTries || (left.size() < manyTries && isClose())) {
        Game game = before;
        game.luck = RandomSource(random.Next()); // the forecast must not know the real next numbers
        EvenDice thrown(random);
        SimulatedBoard paper(game, [&] { return thrown.Throw(); });
        int turn = 0;
        if (!way.empty()) {
            game.hero.cell = way[0];
            GetReady(game, paper, means);
            paper.Follow(GoAlong(game, way));
            ++turn;
        }
        for (; turn < longestFight && game.fight.on && game.hero.health > 0; ++turn)
            StrikeAgain(game, paper, means);
        const float healthLeft = game.fight.on ? 0 : std::max(game.hero.health - LossBeyondHelp(game), 0.0f);
        left.push_back(healthLeft);
        if (healthLeft <= 0) {
            ++forecast.falls;
            forecast.soonest = std::min(forecast.soonest, turn);
        }
        forecast.laterLoss = std::max(forecast.laterLoss, LaterLoss(game));
        forecast.weakenings = std::max(forecast.weakenings, game.hero.weakenings - before.hero.weakenings);
        forecast.levelUp = game.hero.level > before.hero.level || IsLevelDue(game);
    }
    std::ranges::sort(left);
    forecast.falls /= static_cast<float>(left.size());
    forecast.usualHealth = left[left.size() / 2];
    return forecast;
}
