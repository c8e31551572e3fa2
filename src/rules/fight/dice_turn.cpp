#include "rules/fight/dice_turn.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/monster_catalogue.h"
#include "data/tables/rule_set.h"
#include "rules/actions/actions.h"
#include "rules/fight/fight.h"
#include "rules/fight/foe_strength.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/purse.h"
#include "rules/percent.h"

#include <algorithm>
#include <utility>

namespace {

constexpr int healPercent = 25, energyPercent = 25;

bool Falls(Game& game, std::optional<Victory>& victory) {
    if (game.foe.health > 0) return false;
    victory = DefeatFoe(game);
    return true;
}

// Gives the hero the coins, skill points, action and energy of the dice. Returns the energy gained. What a
// full purse can't hold is no effect.
int TakeFinds(Game& game, FaceEffects& effects) {
    effects.coins = Earn(game, Currency::Coins, effects.coins);
    effects.skillPoints = Earn(game, Currency::SkillPoints, effects.skillPoints);
    if (effects.action != 0) Actions::Give(game, effects.action);
    if (!effects.givesEnergy) return 0;
    const float before = game.hero.energy;
    GainEnergy(game, Percent(before, energyPercent, game.Rules().percentRounding));
    return static_cast<int>(game.hero.energy - before);
}

void CountSteps(Game& game, const FightSteps& steps) {
    game.fight.steps = steps;
    RecomputeFoe(game, game.foe);
    RecomputeHero(game);
}

void WorkOutBlows(const Game& game, DiceTurn& turn) {
    if (turn.monsterStrikes) turn.taken = DiceBlowOnHero(game, turn.drained, turn.effects.takenPercent);
    // The skill Revenge returns a share of the monster's blow as it would be without dice, even if the blow
    // misses.
    turn.dealt = DiceBlowOnMonster(game, turn.taken.BeforeDice(), turn.effects.dealtPercent);
}

// A monster that drains health may be above its maximum, and then stays there.
int HealFoe(Foe& foe) {
    const int before = foe.health, healed = PercentUp(static_cast<float>(foe.healthMax), healPercent);
    foe.health = std::max(before, std::min(before + healed, foe.healthMax));
    return foe.health - before;
}

} // namespace

BeforeThrow PrepareThrow(Game& game) {
    BeforeThrow turn;
    CountSteps(game, {});
    if (game.foe.poisoned) {
        turn.venom = game.hero.poisonAttackDamage;
        game.foe.health -= turn.venom;
        if (Falls(game, turn.victory)) return turn;
    }
    turn.ailments = TickPoison(game, 1);
    turn.regenerated = Regenerate(game);
    turn.ailments += TickBurn(game, 1);
    if (game.hero.health <= 0 || !std::exchange(game.fight.opens, false)) return turn;
    turn.openingStrike = TakeOpeningStrike(game);
    Falls(game, turn.victory);
    return turn;
}

bool BlowCouldKill(Game trial) {
    DiceTurn turn;
    turn.monsterStrikes = true;
    if (KindOfMonster(trial.foe.kind).drains) turn.drained = HealthDrainedBy(trial, trial.foe);
    for (const ThrownSides& sides : AllThrows()) {
        turn.effects = EffectsOf(FacesOf(sides, BoardTables::HeroDice[trial.hero.dice],
                                         BoardTables::MonsterDice[trial.fight.monsterDice]),
                                 trial.foe.kind);
        CountSteps(trial, turn.effects.steps);
        WorkOutBlows(trial, turn);
        if (static_cast<float>(turn.taken.damage) >= trial.hero.health) return true;
    }
    return false;
}

DiceTurn ExchangeBlows(Game& game, const ThrownSides& sides) {
    Foe& foe = game.foe;
    DiceTurn turn;
    game.fight.landed = {};
    turn.monsterStrikes = !ComeNearer(game);
    turn.faces = FacesOf(sides, BoardTables::HeroDice[game.hero.dice],
                         BoardTables::MonsterDice[game.fight.monsterDice]);
    if (!turn.monsterStrikes) turn.faces.monsterFirst = turn.faces.monsterSecond = {};
    turn.effects = EffectsOf(turn.faces, foe.kind);
    turn.energy = TakeFinds(game, turn.effects);
    if (turn.monsterStrikes) {
        if (game.fight.firstBlow) foe.poisoned = false; // the venom of blows from afar wears off
        turn.firstBlow = TakeFirstBlow(game);
        if (KindOfMonster(foe.kind).drains) turn.drained = HealthDrainedBy(game, foe);
    }
    CountSteps(game, turn.effects.steps);
    WorkOutBlows(game, turn);

    foe.health += turn.drained - turn.dealt.damage;
    if (turn.effects.monsterHeals) turn.monsterHealed = HealFoe(foe);
    if (game.Rules().countsRun) game.run.damageDealt += turn.dealt.damage;
    foe.poisoned = foe.poisoned || (game.hero.bonuses.poisons && !KindOfMonster(foe.kind).isVenomProof);

    turn.heroIsHit = turn.monsterStrikes && !(turn.effects.heroHasLastWord && foe.health <= 0);
    if (turn.heroIsHit) LoseHealth(game, turn.taken.damage, EndCauses::Monster);
    if (turn.effects.heroHeals && turn.monsterStrikes) // can save him from a deadly blow
        turn.heroHealed = HealHero(game, static_cast<float>(PercentUp(game.hero.healthMax, healPercent)));
    if (game.hero.health > 0) Falls(game, turn.victory); // if both die, the hero has lost
    return turn;
}
