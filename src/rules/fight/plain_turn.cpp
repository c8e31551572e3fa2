#include "rules/fight/plain_turn.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "rules/fight/fight.h"
#include "rules/fight/foe_strength.h"
#include "rules/hero/hero_strength.h"

namespace {

void TakeBlow(const RuleSet& rules, PlainTurn& turn) {
    turn.monsterStrikes = true;
    if (InPlay.foe.Kind == MonsterKinds::Draining) turn.drained = HealthDrainedBy(rules, InPlay.foe);
    turn.taken = BlowOnHero() + turn.drained;
    LoseHealth(rules, turn.taken, EndCauses::Monster);
    if (InPlay.hero.health > 0) turn.effects = TakeFirstBlow(rules);
}

} // namespace

std::optional<Victory> HitFoe(BoardCells& cells, int damage) {
    InPlay.foe.Health -= damage;
    if (cells.rules.CountsRun) InPlay.run.damageDealt += damage;
    if (InPlay.foe.Health > 0) return std::nullopt;
    return DefeatFoe(cells);
}

SkillBlow StrikeWithSkill(BoardCells& cells) {
    InPlay.hero.strikeArmed = false;
    const int damage = StrikeOnMonster(cells.rules);
    return {damage, HitFoe(cells, damage)};
}

PlainTurn FightPlainly(BoardCells& cells) {
    PlainTurn turn = {.ailments = TickAilments(cells.rules, 1)};
    if (InPlay.hero.health <= 0) return turn;
    if (InPlay.hero.strikeArmed) {
        turn.strike = StrikeWithSkill(cells);
        return turn;
    }
    if (!ComeNearer(cells)) TakeBlow(cells.rules, turn);
    if (InPlay.hero.health <= 0) return turn;
    // The poison of a bite hurts at once, and he may give that back, too.
    turn.dealt = BlowOnMonster(turn.taken + (turn.effects.poisons ? PoisonDose(cells.rules) : 0));
    turn.victory = HitFoe(cells, *turn.dealt - turn.drained);
    return turn;
}
