#include "rules/fight/dice_turn.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "rules/actions/actions.h"
#include "rules/fight/fight.h"
#include "rules/fight/foe_strength.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/purse.h"
#include "rules/percent.h"

#include <algorithm>
#include <utility>

namespace {

using namespace MonsterKinds;
constexpr int healPercent = 25, energyPercent = 25, revengePercent = 20;

bool Falls(BoardCells& cells, std::optional<Victory>& victory) {
    if (InPlay.foe.Health > 0) return false;
    victory = DefeatFoe(cells);
    return true;
}

// What the second die brings him besides.
int TakeFinds(const RuleSet& rules, const FaceEffects& effects) {
    Earn(Currency::Coins, effects.coins);
    Earn(Currency::SkillPoints, effects.skillPoints);
    if (effects.action != 0) Actions::Give(effects.action);
    if (!effects.givesEnergy) return 0;
    const float before = InPlay.hero.energy;
    GainEnergy(Percent(static_cast<int>(before), energyPercent, rules.PercentRounding));
    return static_cast<int>(InPlay.hero.energy - before);
}

void CountSteps(const RuleSet& rules, const FightSteps& steps) {
    InPlay.fight.Steps = steps;
    RecomputeFoe(rules, InPlay.foe);
    RecomputeHero(rules);
}

void WorkOutBlows(DiceTurn& turn) {
    const Foe& foe = InPlay.foe;
    const int defence = CeilToInt(InPlay.hero.defence);
    // He gives back a part of what the blow would take from him without dice, even when it does not land.
    const int expected = turn.monsterStrikes ? foe.Attack - defence + turn.drained : 0;
    const int revenge = InPlay.hero.strikesInRevenge && expected > 0
                            ? PercentUp(static_cast<float>(expected), revengePercent)
                            : 0;
    const int attack =
        CeilToInt(InPlay.hero.attack) + (foe.Kind == EasyPrey ? InPlay.hero.kindOneAttackBonus : 0);
    turn.dealt = FiguresOf(attack, foe.Defence, revenge, turn.effects.dealtPercent);
    if (turn.monsterStrikes)
        turn.taken = FiguresOf(foe.Attack, defence, turn.drained, turn.effects.takenPercent);
}

// Who drains others may have more than his maximum, and keeps it.
int HealFoe(Foe& foe) {
    const int before = foe.Health, healed = PercentUp(static_cast<float>(foe.HealthMax), healPercent);
    foe.Health = std::max(before, std::min(before + healed, foe.HealthMax));
    return foe.Health - before;
}

} // namespace

BeforeThrow PrepareThrow(BoardCells& cells) {
    BeforeThrow turn;
    CountSteps(cells.rules, {});
    if (InPlay.foe.Poisoned) {
        turn.venom = InPlay.hero.poisonAttackDamage;
        InPlay.foe.Health -= turn.venom;
        if (Falls(cells, turn.victory)) return turn;
    }
    turn.ailments = TickAilments(cells.rules, 1);
    turn.regenerated = Regenerate();
    if (InPlay.hero.health <= 0 || !std::exchange(InPlay.fight.Opens, false)) return turn;
    turn.openingStrike = TakeOpeningStrike(cells);
    Falls(cells, turn.victory);
    return turn;
}

DiceTurn ExchangeBlows(BoardCells& cells, const ThrownSides& sides) {
    const RuleSet& rules = cells.rules;
    Foe& foe = InPlay.foe;
    DiceTurn turn;
    turn.monsterStrikes = !ComeNearer(cells);
    turn.faces = FacesOf(sides, BoardTables::HeroDice[InPlay.hero.dice],
                         BoardTables::MonsterDice[InPlay.fight.MonsterDice]);
    if (!turn.monsterStrikes) turn.faces.monsterFirst = turn.faces.monsterSecond = 0;
    turn.effects = EffectsOf(turn.faces, foe.Kind);
    turn.energy = TakeFinds(rules, turn.effects);
    if (turn.monsterStrikes) {
        turn.firstBlow = TakeFirstBlow(rules);
        if (foe.Kind == Draining) turn.drained = HealthDrainedBy(rules, foe);
    }
    CountSteps(rules, turn.effects.steps);
    WorkOutBlows(turn);

    foe.Health += turn.drained - turn.dealt.damage;
    if (turn.effects.monsterHeals) turn.monsterHealed = HealFoe(foe);
    if (rules.CountsRun) InPlay.run.damageDealt += turn.dealt.damage;
    foe.Poisoned = InPlay.hero.poisonAttackOn && foe.Kind != Venomous && foe.Kind != Cursing;

    const bool lastWord = turn.effects.heroHasLastWord || InPlay.hero.hasLastWord;
    turn.heroIsHit = turn.monsterStrikes && !(lastWord && foe.Health <= 0);
    if (turn.heroIsHit) LoseHealth(rules, turn.taken.damage, EndCauses::Monster);
    if (turn.effects.heroHeals) {
        turn.heroHealed = HealHero(static_cast<float>(PercentUp(InPlay.hero.healthMax, healPercent)));
        if (InPlay.hero.health > 0)
            InPlay.run.endCause = 0; // the blow took all he had, and this gave it back
    }
    if (InPlay.hero.health > 0) Falls(cells, turn.victory);
    return turn;
}
