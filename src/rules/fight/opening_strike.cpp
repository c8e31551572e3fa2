#include "rules/fight/opening_strike.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/rule_set.h"
#include "rules/actions/actions.h"
#include "rules/percent.h"

#include <utility>

namespace {

void ChangePlaces(Game& game) {
    Monster& monster = *game.MonsterAt(game.foe.cell);
    std::swap(game.hero.cell, monster.cell);
    game.foe.cell = game.fight.home = monster.cell;
}

} // namespace

OpeningStrike TakeOpeningStrike(Game& game) {
    Foe& foe = game.foe;
    const auto strike = [&](int action, int percent) {
        return OpeningStrike{.action = action,
                             .damage = Percent(foe.health, percent, game.Rules().percentRounding)};
    };
    OpeningStrike done;
    const int armed = Actions::Armed(game);
    if (armed == Actions::Strike30) {
        done = strike(armed, 30);
    } else if (foe.kind == MonsterKinds::Ghost && std::exchange(game.hero.ghostStrikeReady, false)) {
        done = strike(Actions::GhostStrike, 50);
    } else if (armed == Actions::Strike40) {
        done = strike(armed, 40);
        if (foe.kind == MonsterKinds::Beetle)
            done.damage -= Percent(done.damage, 50, game.Rules().halvingRounding);
    } else if (armed == Actions::Swap && game.fight.way.empty() && game.PieceAt(game.hero.cell).IsHero()) {
        done = strike(armed, 40);
        done.changesPlaces = done.damage < foe.health;
    }
    if (done.action != 0 && done.action == armed) Actions::Spend(game, game.hero.armedPlace);
    foe.health -= done.damage;
    if (done.changesPlaces) ChangePlaces(game);
    return done;
}
