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
    return CellGrid<bool>::Has(cell) && !LevelData.CellSolid[cell] && ParseCell(cell).IsFree();
}

} // namespace

bool Events::Befall(const RuleSet& rules, int event) {
    if (event >= HalfAttack && event <= HalfEnergy) {
        auto&& ailing = GameState.HeroAilments[event - HalfAttack];
        if (ailing) return false;
        ailing = true;
    }
    switch (event) {
    case HalfHealth: Halve(GameState.Health, GameState.HealthMax, GameState.HealthTaken); break;
    case HalfEnergy: Halve(GameState.Energy, GameState.EnergyMax, GameState.EnergyTaken); break;
    case Rock: {
        const int loss = LevelData.SpikeDamage[GameState.CurrentWorld - 1];
        const int most = std::max(static_cast<int>(GameState.Health) - 1, 0); // he does not know what comes
        LoseHealth(rules, std::min(loss, most), 0);
        break;
    }
    case Ignorance: GameState.SkillPoints = 0; break;
    case Poverty: GameState.Coins = 0; break;
    case Oblivion: GameState.Experience = 0; break;
    default: break;
    }
    RecomputeHero(rules);
    return true;
}

void CureLastingAilments(const RuleSet& rules) {
    if (GameState.HeroAilments[2]) GiveBack(GameState.Health, GameState.HealthMax, GameState.HealthTaken);
    if (GameState.HeroAilments[3]) GiveBack(GameState.Energy, GameState.EnergyMax, GameState.EnergyTaken);
    GameState.HeroAilments = List<bool>(4);
    RecomputeHero(rules);
}

void LiftHalving() {
    GameState.Health += GameState.HealthTaken;
    GameState.HealthMax += GameState.HealthTaken;
    GameState.Energy += GameState.EnergyTaken;
    GameState.EnergyMax += GameState.EnergyTaken;
}

void HalveAgain() {
    const auto halve = [](bool ails, float& value, float& maximum, float& taken, float least) {
        taken = ails ? static_cast<float>(static_cast<int>(maximum) / 2) : 0;
        maximum -= taken;
        value = std::min(std::max(value - taken, least), maximum);
    };
    halve(GameState.HeroAilments[2], GameState.Health, GameState.HealthMax, GameState.HealthTaken, 1);
    halve(GameState.HeroAilments[3], GameState.Energy, GameState.EnergyMax, GameState.EnergyTaken, 0);
}

std::optional<GridPoint> Events::CellBesideHero() {
    constexpr GridPoint around[] = {{0, -1}, {0, 1}, {1, 0}, {-1, 0}, {-1, 1}, {1, 1}, {1, -1}, {-1, -1}};
    for (const GridPoint offset : around) {
        if (IsFree(GameState.HeroCell + offset)) return GameState.HeroCell + offset;
    }
    return std::nullopt;
}

// Only cells from which a way leads back: walls may lie on it, barriers and closed doors not.
std::optional<GridPoint> Events::CellElsewhere(const BoardCells&) {
    CellGrid<bool> reached;
    std::deque<GridPoint> open = {GameState.HeroCell};
    reached[GameState.HeroCell] = true;
    List<GridPoint> free;
    while (!open.empty()) {
        const GridPoint cell = open.front();
        open.pop_front();
        for (const GridPoint side : {GridPoint{1, 0}, GridPoint{-1, 0}, GridPoint{0, 1}, GridPoint{0, -1}}) {
            const GridPoint next = cell + side;
            if (next.x < 1 || next.y < 1 || next.x > GameState.BoardWidth - 2 ||
                next.y > GameState.BoardHeight - 2 || reached[next])
                continue;
            const CellRecord there = ParseCell(next);
            const int item = there.Kind == CellKinds::Item ? there.Value[1] : -1;
            const bool door = item >= ItemKinds::FirstDoor && item <= ItemKinds::LastKey &&
                              (item - ItemKinds::FirstDoor) % 2 == 0;
            if (LevelData.CellTerrain[next] == Terrains::Barrier || door) continue;
            reached[next] = true;
            open.push_back(next);
            if (IsFree(next)) free.Add(next);
        }
    }
    if (free.empty()) return std::nullopt;
    return free[Random::Range(0, free.Count())];
}
