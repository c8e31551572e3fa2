#include "rules/bag/flasks.h"

#include "data/state/kinds.h"
#include "data/tables/balance.h"
#include "data/tables/flasks_and_scrolls.h"
#include "rules/hero/ailments.h"
#include "rules/hero/hero_strength.h"

Draught DrinkFlask(Game& game, int flask) {
    const FlaskEffect& effect = KindOfFlask(flask).effect;
    const Balance& balance = BalanceOf(game);
    const int world = game.worldInPlay - 1;
    Hero& hero = game.hero;
    const float health = hero.health, energy = hero.energy;
    const int poison = PoisonDose(game);
    Draught draught;

    if (effect.isBitter) TakeHealth(game, WorstLoss(game), EndCauses::Flask);
    if (effect.fillsHealth) HealHero(game, hero.healthMax);
    if (effect.fillsEnergy) hero.energy = hero.energyMax;
    if (effect.quenches) {
        draught.quenched = QuenchBurn(game);
        HealHero(game, static_cast<float>(balance.healPotionAmount[world]));
    }
    if (effect.weakens) {
        WeakenHero(game);
        hero.unseen = false;
    }
    if (effect.poisons) {
        const int strength = balance.poisonStrength[3 * world];
        if (strength > hero.poisonStrength) { // otherwise only another dose
            TakeHealth(game, balance.poisonTrapDamage[world], EndCauses::Flask);
            hero.unseen = false;
        }
        PoisonHero(game, strength);
    }
    if (effect.attackSteps != 0) ChangeAttack(game, effect.attackSteps);
    if (effect.defenceSteps != 0) ChangeDefence(game, effect.defenceSteps);
    draught.health = static_cast<int>(hero.health - health);
    draught.energy = static_cast<int>(hero.energy - energy);
    draught.eachTurn = PoisonDose(game) - poison;
    return draught;
}

int WorstLoss(const Game& game) {
    return BalanceOf(game).spikeDamage[game.worldInPlay - 1];
}
