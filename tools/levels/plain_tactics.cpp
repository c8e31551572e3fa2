#include "data/state/game_state.h"
#include "rules/hero/energy_skills.h"
#include "tactics.h"

namespace {

class PlainTactics : public Tactics {
public:
    explicit PlainTactics(Hands& hands) : hands(hands) {}

    Forecast Foresee(const List<GridPoint>& way, float health, bool allMeans) override {
        return ForeseePlainFight(InPlay, way, health, allMeans);
    }

    // A strike in the fight is a turn by itself, the first one needs somebody to hit.
    int Fight(GridPoint monster, bool allMeans) override {
        int turns = 0;
        do {
            const bool strike = allMeans && InPlay.hero.energySkills >= 3 &&
                                InPlay.hero.energy >= static_cast<float>(EnergyFor(InPlay, StrikeSkill));
            if (strike) hands.Press(StrikeSkill);
            if (!strike || turns == 0) hands.Act(monster);
            ++turns;
        } while (InPlay.fight.on && InPlay.hero.health > 0 && !hands.IsWon());
        return turns;
    }

    bool WantsToBuy() const override {
        const bool wants = !InPlay.hero.bought[0] || !InPlay.hero.bought[1] || !InPlay.hero.bought[2];
        return InPlay.hero.coins >= 70 && (wants || InPlay.hero.healPotions < 3);
    }

    // One thing; then the stand closes.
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
};

} // namespace

std::unique_ptr<Tactics> MakeDiceTactics(Hands& hands, bool counts, RandomSource& random);

std::unique_ptr<Tactics> Tactics::For(Hands& hands, bool counts, RandomSource& random) {
    if (InPlay.Rules().diceFights) return MakeDiceTactics(hands, counts, random);
    return std::make_unique<PlainTactics>(hands);
}
