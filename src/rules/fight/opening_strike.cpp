#include "rules/fight/opening_strike.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "rules/actions/actions.h"
#include "rules/percent.h"

#include <utility>

namespace {

bool IsFree(GridPoint cell) {
    const Piece there = PieceAt(cell);
    return there.IsFree() || there.IsHero();
}

// Both stand on plain floor then, also where something lay before.
void ChangePlaces(BoardCells& cells) {
    const GridPoint hero = InPlay.hero.cell, monster = InPlay.foe.Cell;
    const Piece other = InPlay.cells.pieces[monster];
    MonsterEntry* entry = cells.MonsterAt(monster);
    cells.Clear(monster);
    cells.MoveHero(monster);
    cells.Put(hero, other);
    if (entry) entry->Cell = hero;
    InPlay.foe.Cell = InPlay.fight.Home = hero;
}

} // namespace

OpeningStrike TakeOpeningStrike(BoardCells& cells) {
    const RuleSet& rules = cells.rules;
    Foe& foe = InPlay.foe;
    const auto strike = [&](int action, int percent) {
        return OpeningStrike{.action = action, .damage = Percent(foe.Health, percent, rules.PercentRounding)};
    };
    OpeningStrike done;
    const int armed = Actions::Armed();
    if (armed == Actions::Strike30) {
        done = strike(armed, 30);
    } else if (foe.Kind == MonsterKinds::Cursing && std::exchange(InPlay.hero.ghostStrikeReady, false)) {
        done = strike(Actions::GhostStrike, 50);
    } else if (armed == Actions::Strike40) {
        done = strike(armed, 40);
        if (foe.Kind == MonsterKinds::Armoured)
            done.damage -= Percent(done.damage, 50, rules.HalvingRounding);
    } else if (armed == Actions::Swap && InPlay.fight.Way.empty() && IsFree(InPlay.hero.cell)) {
        done = strike(armed, 40);
        done.changesPlaces = done.damage < foe.Health;
    }
    if (done.action != 0 && done.action == armed) Actions::Spend(InPlay.hero.armedPlace);
    foe.Health -= done.damage;
    if (done.changesPlaces) ChangePlaces(cells);
    return done;
}
