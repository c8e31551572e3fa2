#include "rules/fight/opening_strike.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "rules/percent.h"

#include <utility>

namespace {

bool IsFree(GridPoint cell) {
    const CellRecord there = ParseCell(cell);
    return there.IsFree() || there.Kind == CellKinds::Hero;
}

// Both stand on plain floor then, also where something lay before.
void ChangePlaces(BoardCells& cells) {
    const GridPoint hero = GameState.HeroCell, monster = GameState.Foe.Cell;
    const std::string text = LevelData.CellText[monster];
    MonsterEntry* entry = cells.MonsterAt(monster);
    cells.Clear(monster);
    cells.MoveHero(monster);
    cells.PutText(hero, text);
    if (entry) entry->Cell = hero;
    GameState.Foe.Cell = GameState.Fight.Home = hero;
}

} // namespace

OpeningStrike TakeOpeningStrike(BoardCells& cells) {
    const RuleSet& rules = cells.rules;
    Foe& foe = GameState.Foe;
    const auto strike = [&](int action, int percent) {
        const int damage = Percent(foe.Health, percent, rules.PercentRounding);
        GameState.StrikeActionArmed = false;
        return OpeningStrike{.action = action, .damage = damage};
    };
    OpeningStrike done;
    if (std::exchange(GameState.OpeningStrike30Armed, false)) {
        done = strike(9, 30);
    } else if (foe.Kind == MonsterKinds::Cursing && std::exchange(GameState.OpeningStrikeKind5Ready, false)) {
        done = strike(13, 50);
    } else if (std::exchange(GameState.OpeningStrike40Armed, false)) {
        done = strike(16, 40);
        if (foe.Kind == MonsterKinds::Armoured)
            done.damage -= Percent(done.damage, 50, rules.HalvingRounding);
    } else if (GameState.SwapStrikeArmed && GameState.Fight.Way.empty() && IsFree(GameState.HeroCell)) {
        GameState.SwapStrikeArmed = false;
        done = strike(20, 40);
        done.changesPlaces = done.damage < foe.Health;
    }
    foe.Health -= done.damage;
    if (done.changesPlaces) ChangePlaces(cells);
    return done;
}
