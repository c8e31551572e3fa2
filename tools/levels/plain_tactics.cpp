#include "data/state/in_play.h"
#include "tactics.h"

namespace {

class PlainTactics : public Tactics {
public:
    PlainTactics(Hands& hands, RandomSource& random) : hands(hands), random(random) {}

    Forecast Foresee(const Game& before, const List<GridPoint>& way, bool allMeans) override {
        return ::Foresee(before, way, {.strikes = allMeans}, random);
    }

    int Fight(GridPoint monster, bool allMeans) override {
        const Means means = {.strikes = allMeans};
        GetReady(InPlay, hands, means);
        hands.Act(monster);
        int turns = 1;
        for (; InPlay.fight.on && InPlay.hero.health > 0 && !hands.IsWon(); ++turns)
            StrikeAgain(InPlay, hands, means);
        return turns;
    }

    bool WantsToBuy() const override {
        const bool wants = !InPlay.hero.bought[0] || !InPlay.hero.bought[1] || !InPlay.hero.bought[2];
        return InPlay.hero.coins >= 70 && (wants || InPlay.hero.healPotions < 3);
    }

    // A stand sells one thing at a visit.
    void Buy() override {
        if (!InPlay.hero.bought[0]) return hands.BuyUpgrade(Upgrade::Attack);
        if (!InPlay.hero.bought[1]) return hands.BuyUpgrade(Upgrade::Defence);
        if (!InPlay.hero.bought[2]) return hands.BuyUpgrade(ofClass[InPlay.hero.heroClass]);
        hands.BuyPotion();
    }

private:
    static constexpr Upgrade ofClass[] = {Upgrade::SecondDefence, Upgrade::MonsterMalus, Upgrade::VictoryHeal,
                                          Upgrade::Energy, Upgrade::SecondDefence};
    Hands& hands;
    RandomSource& random;
};

} // namespace

std::unique_ptr<Tactics> MakeDiceTactics(Hands& hands, bool counts, RandomSource& random);

std::unique_ptr<Tactics> Tactics::For(Hands& hands, bool counts, RandomSource& random) {
    if (InPlay.Rules().diceFights) return MakeDiceTactics(hands, counts, random);
    return std::make_unique<PlainTactics>(hands, random);
}
