#include "rules/actions/events.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "engine/base/random.h"
#include "rules/hero/hero_strength.h"

#include <algorithm>
#include <deque>

namespace {

using namespace Events;

// The maximum is halved; what he has keeps its share of it.
void Halve(float& value, float& maximum, float& taken) {
    taken = static_cast<float>(static_cast<int>(maximum) / 2);
    const float share = maximum > 0 ? value / maximum : 0;
    maximum -= taken;
    value = std::min(std::max(1.0f, static_cast<float>(static_cast<int>(share * maximum))), maximum);
}

void GiveBack(float& value, float& maximum, float& taken) {
    const float share = maximum > 0 ? value / maximum : 0;
    maximum += taken;
    taken = 0;
    value = static_cast<float>(static_cast<int>(share * maximum));
}

bool IsFree(GridPoint cell) {
    return CellGrid<bool>::Has(cell) && !InPlay.cells.solid[cell] && PieceAt(cell).IsFree();
}

} // namespace

bool Events::Befall(const RuleSet& rules, int event) {
    if (event >= HalfAttack && event <= HalfEnergy) {
        auto&& ailing = InPlay.hero.halved[event - HalfAttack];
        if (ailing) return false;
        ailing = true;
    }
    switch (event) {
    case HalfHealth: Halve(InPlay.hero.health, InPlay.hero.healthMax, InPlay.hero.healthTaken); break;
    case HalfEnergy: Halve(InPlay.hero.energy, InPlay.hero.energyMax, InPlay.hero.energyTaken); break;
    case Rock: {
        const int loss = InPlay.balance.spikeDamage[InPlay.worldInPlay - 1];
        const int most = std::max(static_cast<int>(InPlay.hero.health) - 1, 0); // he does not know what comes
        LoseHealth(rules, std::min(loss, most), 0);
        break;
    }
    case Ignorance: InPlay.hero.skillPoints = 0; break;
    case Poverty: InPlay.hero.coins = 0; break;
    case Oblivion: InPlay.hero.experience = 0; break;
    default: break;
    }
    RecomputeHero(rules);
    return true;
}

void CureLastingAilments(const RuleSet& rules) {
    if (InPlay.hero.halved[2]) GiveBack(InPlay.hero.health, InPlay.hero.healthMax, InPlay.hero.healthTaken);
    if (InPlay.hero.halved[3]) GiveBack(InPlay.hero.energy, InPlay.hero.energyMax, InPlay.hero.energyTaken);
    InPlay.hero.halved = List<bool>(4);
    RecomputeHero(rules);
}

void LiftHalving() {
    InPlay.hero.health += InPlay.hero.healthTaken;
    InPlay.hero.healthMax += InPlay.hero.healthTaken;
    InPlay.hero.energy += InPlay.hero.energyTaken;
    InPlay.hero.energyMax += InPlay.hero.energyTaken;
}

void HalveAgain() {
    const auto halve = [](bool ails, float& value, float& maximum, float& taken, float least) {
        taken = ails ? static_cast<float>(static_cast<int>(maximum) / 2) : 0;
        maximum -= taken;
        value = std::min(std::max(value - taken, least), maximum);
    };
    halve(InPlay.hero.halved[2], InPlay.hero.health, InPlay.hero.healthMax, InPlay.hero.healthTaken, 1);
    halve(InPlay.hero.halved[3], InPlay.hero.energy, InPlay.hero.energyMax, InPlay.hero.energyTaken, 0);
}

std::optional<GridPoint> Events::CellBesideHero() {
    constexpr GridPoint around[] = {{0, -1}, {0, 1}, {1, 0}, {-1, 0}, {-1, 1}, {1, 1}, {1, -1}, {-1, -1}};
    for (const GridPoint offset : around) {
        if (IsFree(InPlay.hero.cell + offset)) return InPlay.hero.cell + offset;
    }
    return std::nullopt;
}

// Only cells from which a way leads back: walls may lie on it, barriers and closed doors not.
std::optional<GridPoint> Events::CellElsewhere(const BoardCells&) {
    CellGrid<bool> reached;
    std::deque<GridPoint> open = {InPlay.hero.cell};
    reached[InPlay.hero.cell] = true;
    List<GridPoint> free;
    while (!open.empty()) {
        const GridPoint cell = open.front();
        open.pop_front();
        for (const GridPoint side : {GridPoint{1, 0}, GridPoint{-1, 0}, GridPoint{0, 1}, GridPoint{0, -1}}) {
            const GridPoint next = cell + side;
            if (next.x < 1 || next.y < 1 || next.x > InPlay.level.width - 2 ||
                next.y > InPlay.level.height - 2 || reached[next])
                continue;
            const Piece there = PieceAt(next);
            const int item = there.IsItem() ? there.kind : -1;
            const bool door = item >= ItemKinds::FirstDoor && item <= ItemKinds::LastKey &&
                              (item - ItemKinds::FirstDoor) % 2 == 0;
            if (InPlay.cells.terrain[next] == Terrains::Barrier || door) continue;
            reached[next] = true;
            open.push_back(next);
            if (IsFree(next)) free.Add(next);
        }
    }
    if (free.empty()) return std::nullopt;
    return free[Random::Range(0, free.Count())];
}
