#include "rules/actions/events.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/rule_set.h"
#include "data/tables/thing_catalogue.h"
#include "engine/base/maths.h"
#include "rules/bag/flasks.h"
#include "rules/hero/hero_strength.h"
#include "rules/monsters/monster_list.h"

#include <algorithm>
#include <deque>

namespace {

using namespace Events;

// Sets which of attack, defence, health and energy are halved. Health and energy keep their share of the
// maximum when it changes.
void SetHalved(Game& game, const List<bool>& halved) {
    Hero& hero = game.hero;
    const Hero before = hero;
    hero.halved = halved;
    RecomputeHero(game);
    const auto keepShare = [](float& value, float had, float of, float maximum, bool halves) {
        const float share = of > 0 ? had / of : 0;
        const auto whole = static_cast<float>(static_cast<int>(share * maximum));
        if (maximum != of) value = std::min(std::max(whole, halves ? 1.0f : 0.0f), maximum);
    };
    keepShare(hero.health, before.health, before.healthMax, hero.healthMax, halved[2]);
    keepShare(hero.energy, before.energy, before.energyMax, hero.energyMax, halved[3]);
}

bool IsFree(const Game& game, GridPoint cell) {
    return CellGrid<bool>::Has(cell) && !game.cells.solid[cell] && game.IsPlainFloor(cell);
}

int LevelOfHunter(const Game& game) {
    if (!game.Rules().summonWithinWorld) return std::min(game.hero.level + 1, 100);
    return Clamp(game.hero.level + 1 - LevelsBefore(game.world), 1, LevelsOfWorld);
}

} // namespace

bool Events::ApplyEvent(Game& game, int event) {
    if (event >= HalfAttack && event <= HalfEnergy) {
        List<bool> halved = game.hero.halved;
        if (halved[event - HalfAttack]) return false;
        halved[event - HalfAttack] = true;
        SetHalved(game, halved);
    }
    switch (event) {
    case Rock: TakeHealth(game, WorstLoss(game), EndCauses::Rock); break;
    case Ignorance: game.hero.skillPoints = 0; break;
    case Poverty: game.hero.coins = 0; break;
    case Oblivion: game.hero.experience = 0; break;
    default: break;
    }
    return true;
}

void CureLastingAilments(Game& game) {
    SetHalved(game, List<bool>(4));
}

std::optional<GridPoint> Events::CallHunter(Game& game) {
    constexpr GridPoint around[] = {{0, -1}, {0, 1}, {1, 0}, {-1, 0}, {-1, 1}, {1, 1}, {1, -1}, {-1, -1}};
    constexpr int grade = 3; // of the hunter's look and strength
    for (const GridPoint offset : around) {
        const GridPoint cell = game.hero.cell + offset;
        // The monster of a fight still needs the cells of its way.
        if (!IsFree(game, cell) || game.fight.way.Contains(cell)) continue;
        const int kind = game.luck.Range(0, MonsterKinds::Hoard), world = game.luck.Range(1, 5);
        MonsterList::Call(game, cell, Piece::OfMonster(kind, LevelOfHunter(game), 0, world, grade, grade));
        return cell;
    }
    return std::nullopt;
}

// Only cells from which the hero can get back: he can break walls on the way, but not barriers or closed
// doors.
std::optional<GridPoint> Events::CellElsewhere(Game& game) {
    CellGrid<bool> reached;
    std::deque<GridPoint> open = {game.hero.cell};
    reached[game.hero.cell] = true;
    List<GridPoint> free;
    while (!open.empty()) {
        const GridPoint cell = open.front();
        open.pop_front();
        for (const GridPoint side : {GridPoint{1, 0}, GridPoint{-1, 0}, GridPoint{0, 1}, GridPoint{0, -1}}) {
            const GridPoint next = cell + side;
            if (next.x < 1 || next.y < 1 || next.x > game.level.width - 2 || next.y > game.level.height - 2 ||
                reached[next])
                continue;
            const int item = game.cells.things[next].kind;
            if (game.cells.terrain[next] == Terrains::Barrier || IsDoor(item)) continue;
            reached[next] = true;
            open.push_back(next);
            // A monster that the hero leaves goes back to its home.
            const bool isHome = game.fight.on && next == game.fight.home;
            if (IsFree(game, next) && !isHome) free.Add(next);
        }
    }
    if (free.empty()) return std::nullopt;
    return free[game.luck.Range(0, free.Count())];
}
