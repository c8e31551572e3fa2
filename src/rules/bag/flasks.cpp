#include "rules/bag/flasks.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/balance.h"
#include "rules/hero/ailments.h"
#include "rules/hero/hero_strength.h"

namespace {

int Heal(Game& game, float amount) {
    const float before = game.hero.health;
    HealHero(game, amount);
    return static_cast<int>(game.hero.health - before);
}

Flasks::Draught WorkOf(Game& game, int flask) {
    using namespace Flasks;
    const int world = game.worldInPlay - 1;
    switch (flask) {
    case Bitter: {
        const int loss = BalanceOf(game).spikeDamage[world];
        TakeHealth(game, loss, EndCauses::Poison);
        return {.health = -loss, .hurts = true};
    }
    case Health: return {.health = Heal(game, game.hero.healthMax)};
    case Energy: {
        const float before = game.hero.energy;
        game.hero.energy = game.hero.energyMax;
        return {.energy = static_cast<int>(game.hero.energy - before)};
    }
    case Quenching: {
        const bool burns = game.hero.burnTurns > 0;
        QuenchBurn(game);
        return {.health = Heal(game, static_cast<float>(BalanceOf(game).healPotionAmount[world])),
                .quenches = burns};
    }
    case Weakness: WeakenHero(game); return {.hurts = true};
    case Venom: {
        // No immediate damage if the hero already has a stronger poison.
        const int strength = BalanceOf(game).poisonStrength[3 * world];
        const bool worse = strength > game.hero.poisonStrength;
        PoisonHero(game, strength);
        const int loss = worse ? BalanceOf(game).poisonTrapDamage[world] : 0;
        TakeHealth(game, loss, EndCauses::Poison);
        return {.health = -loss, .hurts = worse};
    }
    case Strength: ChangeAttack(game, 1); return {};
    case Armour: ChangeDefence(game, 1); return {};
    default: return {};
    }
}

} // namespace

Flasks::Draught Flasks::Drink(Game& game, int flask) {
    const Draught draught = WorkOf(game, flask);
    if (draught.hurts && flask != Bitter) game.hero.unseen = false;
    return draught;
}
