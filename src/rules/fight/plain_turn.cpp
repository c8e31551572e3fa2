#include "rules/fight/plain_turn.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/monster_catalogue.h"
#include "data/tables/rule_set.h"
#include "rules/fight/fight.h"
#include "rules/fight/foe_strength.h"
#include "rules/hero/hero_strength.h"

namespace {

void TakeBlow(Game& game, PlainTurn& turn) {
    turn.monsterStrikes = true;
    if (KindOfMonster(game.foe.kind).drains) turn.drained = HealthDrainedBy(game, game.foe);
    turn.taken = PlainBlowOnHero(game) + turn.drained;
    LoseHealth(game, turn.taken, EndCauses::Monster);
    if (game.hero.health > 0) turn.effects = TakeFirstBlow(game);
}

} // namespace

std::optional<Victory> HitFoe(Game& game, int damage) {
    game.foe.health -= damage;
    if (game.foe.health > 0) return std::nullopt;
    return DefeatFoe(game);
}

SkillBlow StrikeWithSkill(Game& game) {
    game.hero.strikeArmed = false;
    const int damage = StrikeDamage(game, game.foe.kind);
    if (game.Rules().countsRun) game.run.damageDealt += damage;
    return {damage, HitFoe(game, damage)};
}

PlainTurn FightPlainly(Game& game) {
    PlainTurn turn = {.ailments = TickPoison(game, 1)};
    turn.ailments += TickBurn(game, 1);
    if (game.hero.health <= 0) return turn;
    if (game.hero.strikeArmed) {
        turn.strike = StrikeWithSkill(game);
        return turn;
    }
    if (!ComeNearer(game)) TakeBlow(game, turn);
    if (game.hero.health <= 0) return turn;
    // Poison from this blow counts as damage, so the skill Revenge returns a share of it, too.
    turn.dealt = PlainBlowOnMonster(game, turn.taken + (turn.effects.poisons ? PoisonDose(game) : 0));
    turn.victory = HitFoe(game, *turn.dealt - turn.drained);
    return turn;
}
