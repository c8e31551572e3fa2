#include "puzzle_moves.h"

#include "data/levels/choice_records.h"
#include "data/state/kinds.h"
#include "data/tables/monster_catalogue.h"
#include "engine/base/text.h"
#include "forecast.h"
#include "rules/cells/choices.h"
#include "rules/cells/hidden_things.h"
#include "rules/cells/things.h"
#include "rules/cells/way.h"
#include "rules/hero/deeds.h"
#include "rules/hero/energy_skills.h"
#include "rules/hero/prices.h"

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

int PlaceOf(GridPoint cell) {
    return 32 * cell.x + cell.y;
}

class MoveFinder {
public:
    explicit MoveFinder(const Game& game) : game(game) {}

    List<Move> Find() {
        AddMovesWithoutWay();
        List<GridPoint> reached = {game.hero.cell};
        steps[game.hero.cell] = 1;
        for (int next = 0; next < reached.Count(); ++next) {
            const GridPoint floor = reached[next];
            if (next > 0) LookAtFloor(floor);
            for (const GridPoint side : sides) {
                const GridPoint cell = floor + side;
                if (!CellGrid<bool>::Has(cell) || game.cells.covered[cell] || steps[cell] != 0) continue;
                if (game.IsOnEdge(cell) || game.cells.terrain[cell] == Terrains::Barrier) continue;
                steps[cell] = steps[floor] + 1;
                const int kind = game.cells.things[cell].kind;
                const bool isFloor = kind == Thing::Nothing || kind == ItemKinds::Message;
                if (isFloor && CanWalkOn(game, cell))
                    reached.Add(cell);
                else
                    AddMovesAt(cell);
            }
        }
        // The covers around the hero open when he comes back.
        if (reached.Count() > 1 && edges.empty() && CoversAround(game, game.hero.cell)) edges = {reached[1]};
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
        } else if (kind == Thing::Nothing || IsTrap(kind) || kind == ItemKinds::FireSource) {
            Add(Move::Force, cell);
            if (CanBreak(game, cell) && CanPay(game, BreakSkill)) Add(Move::Break, cell);
        } else if (IsTalker(kind)) {
            Add(Move::Choose, cell, 1);
            Add(Move::Choose, cell, 2);
        } else if (kind == ItemKinds::OfferStand) {
            for (int ware = 0; ware < 3 && game.hero.coins >= PriceOf(Ware::Upgrade); ++ware) {
                if (!game.hero.bought[ware]) Add(Move::Upgrade, cell, ware);
            }
        } else if (kind == ItemKinds::SkillShop) {
            AddLessons(cell);
        } else if (kind >= ItemKinds::FirstPortal && kind <= ItemKinds::LastPortal) {
            Add(Move::Portal, cell);
        } else if (!IsDoorWithoutKey(kind)) {
            Add(Move::Take, cell);
        }
    }

    bool IsDoorWithoutKey(int kind) const {
        const int lock = kind - ItemKinds::FirstDoor;
        return lock >= 0 && kind <= ItemKinds::LastKey && lock % 2 == 0 && game.hero.keys[lock / 2] == 0;
    }

    // The first skill of either branch, then the second one.
    void AddLessons(GridPoint tent) {
        const Hero& hero = game.hero;
        if (hero.skillPoints >= PriceOf(Ware::Cure) && hero.weakenings + hero.poisonDoses > 0)
            Add(Move::Heal, tent);
        for (int place = 0; place < 4; ++place) {
            const bool second = place % 2 == 1;
            const int price = PriceOf(second ? Ware::SecondSkill : Ware::FirstSkill);
            const bool open = !hero.skillsTaken[place] && (!second || hero.skillsTaken[place - 1]);
            if (open && hero.skillPoints >= price) Add(Move::Learn, tent, place);
        }
    }

    const Game& game;
    CellGrid<int> steps; // to each cell, from 1
    List<Move> moves;
    List<GridPoint> edges; // floor with covers around it, the nearest first
    bool quenches = false;
};

// Fire hurts with every step of a long way, even when it has gone out. Step by step it does not.
void GoTo(const Game& game, Hands& hands, GridPoint cell) {
    if (game.hero.burnTurns > 0) {
        const List<GridPoint> way = FindWay(game, cell);
        for (int i = 1; i < way.Count() - 1 && game.hero.health > 0; ++i) hands.Act(way[i]);
    }
    if (game.hero.health > 0) hands.Act(cell);
}

void FightToTheEnd(const Game& game, Hands& hands, GridPoint monster, bool strikes) {
    constexpr int longestFight = 100;
    const Means means = {.strikes = strikes};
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
    constexpr const char* names[] = {"fight", "strike",  "take", "offer",  "buy",   "learn",
                                     "buy the cure", "explore", "portal", "water", "force",
                                     "break", "drink",  "drink energy", "cure"};
    std::string text = names[move.what];
    if (const Monster* monster = game.MonsterAt(move.cell))
        text += " " + NameOf(*monster) + " " + ToText(monster->localLevel);
    if (move.option > 0) text += " " + ToText(move.option);
    return text + " " + ToText(move.cell.x) + "," + ToText(game.level.height - 1 - move.cell.y);
}
