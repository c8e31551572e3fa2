#include "rules/fight/opening_strike.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/rule_set.h"
#include "rules/actions/actions.h"
#include "rules/percent.h"

#include <utility>

namespace {

bool IsFree(const Game& game, GridPoint cell) {
    const Piece there = game.PieceAt(cell);
    return there.IsFree() || there.IsHero();
}

// Both stand on plain floor then, also where something lay before.
void ChangePlaces(Game& game) {
    const GridPoint hero = game.hero.cell, monster = game.foe.cell;
    const Piece other = game.cells.pieces[monster];
    MonsterEntry* entry = game.MonsterAt(monster);
    game.Clear(monster);
    game.MoveHero(monster);
    game.Put(hero, other);
    if (entry) entry->cell = hero;
    game.foe.cell = game.fight.home = hero;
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
    } else if (armed == Actions::Swap && game.fight.way.empty() && IsFree(game, game.hero.cell)) {
        done = strike(armed, 40);
        done.changesPlaces = done.damage < foe.health;
    }
    if (done.action != 0 && done.action == armed) Actions::Spend(game, game.hero.armedPlace);
    foe.health -= done.damage;
    if (done.changesPlaces) ChangePlaces(game);
    return done;
}
