#include "rules/fight/opening_strike.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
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
    const GridPoint hero = game.hero.cell, monster = game.foe.Cell;
    const Piece other = game.cells.pieces[monster];
    MonsterEntry* entry = game.MonsterAt(monster);
    game.Clear(monster);
    game.MoveHero(monster);
    game.Put(hero, other);
    if (entry) entry->Cell = hero;
    game.foe.Cell = game.fight.Home = hero;
}

} // namespace

OpeningStrike TakeOpeningStrike(Game& game) {
    Foe& foe = game.foe;
    const auto strike = [&](int action, int percent) {
        return OpeningStrike{.action = action,
                             .damage = Percent(foe.Health, percent, game.Rules().PercentRounding)};
    };
    OpeningStrike done;
    const int armed = Actions::Armed(game);
    if (armed == Actions::Strike30) {
        done = strike(armed, 30);
    } else if (foe.Kind == MonsterKinds::Cursing && std::exchange(game.hero.ghostStrikeReady, false)) {
        done = strike(Actions::GhostStrike, 50);
    } else if (armed == Actions::Strike40) {
        done = strike(armed, 40);
        if (foe.Kind == MonsterKinds::Armoured)
            done.damage -= Percent(done.damage, 50, game.Rules().HalvingRounding);
    } else if (armed == Actions::Swap && game.fight.Way.empty() && IsFree(game, game.hero.cell)) {
        done = strike(armed, 40);
        done.changesPlaces = done.damage < foe.Health;
    }
    if (done.action != 0 && done.action == armed) Actions::Spend(game, game.hero.armedPlace);
    foe.Health -= done.damage;
    if (done.changesPlaces) ChangePlaces(game);
    return done;
}
