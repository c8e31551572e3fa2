#include "puzzle_moves.h"

#include "data/state/kinds.h"
#include "data/tables/monster_catalogue.h"
#include "data/tables/thing_catalogue.h"
#include "engine/base/text.h"
#include "forecast.h"
#include "rules/cells/way.h"
#include "rules/fight/fight.h"
#include "rules/hero/deeds.h"
#include "rules/hero/energy_skills.h"
#include "rules/hero/prices.h"
#include "rules/hero/skill_tree.h"

#include <algorithm>

namespace {

using Move = PuzzleMove;
constexpr GridPoint sides[4] = {{1, 0}, {0, 1}, {-1, 0}, {0, -1}};

bool CanPay(const Game& game, int skill) {
    return game.hero.energySkills > skill && game.hero.energy >= static_cast<float>(EnergyFor(game, skill));
}

bool CoversAround(const Game& game, GridPoint cell) {
    for (int x = -1; x <= 1; ++x) {
        for (int y = -1; y <= 1; ++y) {
            if (game.cells.covered[cell + GridPoint{x, y}]) return true;
        }
    }
    return false;
}

bool IsSeen(const Game& game, GridPoint cell) {
    return CellGrid<bool>::Has(cell) && !game.cells.covered[cell] && !game.IsOnEdge(cell) &&
           game.cells.terrain[cell] != Terrains::Barrier;
}

bool IsFloor(const Game& game, GridPoint cell) {
    const int kind = game.cells.things[cell].kind;
    return (kind == Thing::Nothing || kind == ItemKinds::Message) && CanWalkOn(game, cell);
}

class MoveFinder {
public:
    explicit MoveFinder(const Game& game) : game(game) {}

    List<Move> Find() {
        AddMovesWithoutWay();
        const List<GridPoint> floor = FloorInReach(game);
        steps[game.hero.cell] = 1;
        for (const GridPoint from : floor) {
            for (const GridPoint side : sides) {
                const GridPoint cell = from + side;
                if (!IsSeen(game, cell) || steps[cell] != 0) continue;
                steps[cell] = steps[from] + 1;
                if (!IsFloor(game, cell)) AddMovesAt(cell);
            }
            if (from != game.hero.cell) LookAtFloor(from);
        }
        // The covers around the hero open when he takes a step and comes back.
        if (floor.Count() > 1 && edges.empty() && CoversAround(game, game.hero.cell)) edges = {floor[1]};
        if (!edges.empty()) Add(Move::Explore, edges[0]);
        if (edges.Count() > 1) Add(Move::Explore, *std::ranges::min_element(edges, {}, PlaceOf));
        return moves;
    }

private:
    void Add(Move::What what, GridPoint cell, int option = 0) {
        moves.Add({what, cell, option, steps[cell]});
    }

    void AddMovesWithoutWay() {
        const Hero& hero = game.hero;
        const bool ails = hero.weakenings > 0 || hero.poisonDoses > 0;
        if (hero.healPotions > 0 && hero.health < hero.healthMax) Add(Move::Drink, hero.cell);
        if (hero.energyPotions > 0 && hero.energy < hero.energyMax && hero.energySkills > 0)
            Add(Move::DrinkEnergy, hero.cell);
        if (ails && CanPay(game, CureSkill)) Add(Move::Cure, hero.cell);
    }

    void LookAtFloor(GridPoint cell) {
        if (CoversAround(game, cell)) edges.Add(cell);
        if (game.hero.burnTurns > 0 && !quenches && game.cells.terrain[cell] == Terrains::Water) {
            quenches = true;
            Add(Move::Quench, cell);
        }
    }

    void AddMovesAt(GridPoint cell) {
        const int kind = game.cells.things[cell].kind;
        if (const Monster* monster = game.MonsterAt(cell)) {
            Add(Move::Fight, cell);
            if (monster->isBoss && CanPay(game, StrikeSkill)) Add(Move::Strike, cell);
            return;
        }
        if (kind == Thing::Nothing) return AddForce(cell);
        switch (KindOfThing(kind).role) {
        case ThingRole::Trap:
        case ThingRole::Fire: return AddForce(cell);
        case ThingRole::Talker:
            for (const int offer : {1, 2}) Add(Move::Choose, cell, offer);
            return;
        case ThingRole::Portal: return Add(Move::Portal, cell);
        case ThingRole::Stand: return kind == ItemKinds::SkillShop ? AddLessons(cell) : AddUpgrades(cell);
        case ThingRole::Door:
            if (game.hero.keys[(kind - ItemKinds::FirstDoor) / 2] > 0) Add(Move::Take, cell);
            return;
        default: Add(Move::Take, cell);
        }
    }

    void AddForce(GridPoint cell) {
        Add(Move::Force, cell);
        if (CanBreak(game, cell) && CanPay(game, BreakSkill)) Add(Move::Break, cell);
    }

    void AddUpgrades(GridPoint stand) {
        for (int ware = 0; ware < 3 && game.hero.coins >= PriceOf(Ware::Upgrade); ++ware) {
            if (!game.hero.bought[ware]) Add(Move::Upgrade, stand, ware);
        }
    }

    void AddLessons(GridPoint tent) {
        const Hero& hero = game.hero;
        if (hero.skillPoints >= PriceOf(Ware::Cure) && hero.weakenings + hero.poisonDoses > 0)
            Add(Move::Heal, tent);
        for (int place = 0; place < 4; ++place) {
            const int price = PriceOf(place % 2 == 1 ? Ware::SecondSkill : Ware::FirstSkill);
            if (CanLearn(game, place) && hero.skillPoints >= price) Add(Move::Learn, tent, place);
        }
    }

    const Game& game;
    CellGrid<int> steps; // to each cell, counted from 1
    List<Move> moves;
    List<GridPoint> edges; // floor with covers around it, the nearest first
    bool quenches = false;
};

// A burning hero goes cell by cell, because a long way in one move would still cost him health for all its
// steps after the fire has gone out.
void GoTo(const Game& game, Hands& hands, GridPoint cell) {
    if (game.hero.burnTurns > 0) {
        const List<GridPoint> way = FindWay(game, cell);
        for (int i = 1; i < way.Count() - 1 && game.hero.health > 0; ++i) hands.Act(way[i]);
    }
    if (game.hero.health > 0) hands.Act(cell);
}

// A hero who reaches farther strikes first if he comes from afar, so he steps back from a monster beside him.
void StepBack(const Game& game, Hands& hands, GridPoint monster) {
    const GridPoint hero = game.hero.cell, away = hero - monster;
    const bool ails = game.hero.poisonDoses + game.hero.burnTurns > 0;
    if (ReachOfHero(game) == 0 || SquaredDistance(hero, monster) != 1 || ails) return;
    if (IsSeen(game, hero + away) && IsFloor(game, hero + away)) hands.Act(hero + away);
}

void FightToTheEnd(const Game& game, Hands& hands, GridPoint monster, bool strikes) {
    constexpr int longestFight = 100;
    const Means means = {.strikes = strikes};
    StepBack(game, hands, monster);
    GetReady(game, hands, means);
    GoTo(game, hands, monster);
    for (int blow = 0; blow < longestFight && game.fight.on && game.hero.health > 0; ++blow)
        StrikeAgain(game, hands, means);
}

Upgrade UpgradeOf(int heroClass, int ware) {
    constexpr Upgrade third[] = {::Upgrade::SecondDefence, Upgrade::MonsterMalus, Upgrade::VictoryHeal,
                                 Upgrade::Energy, Upgrade::SecondDefence};
    return ware == 0 ? Upgrade::Attack : ware == 1 ? Upgrade::Defence : third[heroClass];
}

} // namespace

List<GridPoint> FloorInReach(const Game& game) {
    List<GridPoint> reached = {game.hero.cell};
    CellGrid<bool> known;
    known[game.hero.cell] = true;
    for (int next = 0; next < reached.Count(); ++next) {
        for (const GridPoint side : sides) {
            const GridPoint cell = reached[next] + side;
            if (!IsSeen(game, cell) || known[cell] || !IsFloor(game, cell)) continue;
            known[cell] = true;
            reached.Add(cell);
        }
    }
    return reached;
}

List<PuzzleMove> MovesIn(const Game& game) {
    return MoveFinder(game).Find();
}

void MakeMove(const Game& game, Hands& hands, const PuzzleMove& move) {
    switch (move.what) {
    case Move::Drink: return hands.Drink(Potion::Health);
    case Move::DrinkEnergy: return hands.Drink(Potion::Energy);
    case Move::Cure: return hands.Press(CureSkill);
    case Move::Fight:
    case Move::Strike: return FightToTheEnd(game, hands, move.cell, move.what == Move::Strike);
    case Move::Break: hands.Press(BreakSkill); break;
    default: break;
    }
    GoTo(game, hands, move.cell);
    if (game.hero.health <= 0) return;
    switch (move.what) {
    case Move::Choose: return hands.Choose(move.option);
    case Move::Upgrade: hands.BuyUpgrade(UpgradeOf(game.hero.heroClass, move.option)); break;
    case Move::Learn: hands.Learn(4 * game.hero.heroClass + move.option); break;
    case Move::Heal: hands.BuyCure(); break;
    default: return;
    }
    hands.LeavePanel();
}

std::string TextOf(const Game& game, const PuzzleMove& move) {
    constexpr const char* names[] = {"fight", "strike",       "take",    "offer",        "buy",
                                     "learn", "buy the cure", "explore", "portal",       "water",
                                     "force", "break",        "drink",   "drink energy", "cure"};
    std::string text = names[move.what];
    if (const Monster* monster = game.MonsterAt(move.cell))
        text += " " + NameOf(*monster) + " " + ToText(monster->localLevel);
    if (move.option > 0) text += " " + ToText(move.option);
    return text + " " + ToText(move.cell.x) + "," + ToText(game.level.height - 1 - move.cell.y);
}
