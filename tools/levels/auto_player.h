// Plays a board by itself, knowing no more than what is uncovered. He fights what he can win, takes
// what lies about, uncovers cells when he is hurt, and goes for the strongest monster as soon as he can beat
// it.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/random.h"
#include "tactics.h"

#include <optional>

struct PlayStyle {
    float boldness = 0.5f; // the share of his health that a fight may cost
    float patience = 0.7f; // below this share he would rather uncover cells than fight
    bool counts = true;    // else he looks only at levels, as players do who are new to the game

    static PlayStyle Careless(RandomSource& random) { return {0.9f, random.Range(0.5f, 0.9f), false}; }
    static PlayStyle Hasty(RandomSource& random) { return {1, random.Range(0.1f, 0.4f), true}; }
    static PlayStyle Sensible(RandomSource& random) {
        return {random.Range(0.2f, 0.6f), random.Range(0.5f, 0.95f), true};
    }
};

class AutoPlayer {
public:
    AutoPlayer(Hands& hands, PlayStyle style, std::uint64_t seed);

    bool Play(); // true: the level is won
    int turns = 0, fights = 0;

private:
    enum class What : std::uint8_t {
        Unknown,
        Floor,
        Blocked,
        Wall,
        Monster,
        Thing,
        Door,
        Trap,
        Portal,
        Figure,
        Shop
    };
    struct Seen {
        What what = What::Unknown;
        int distance = -1; // steps from the hero, -1 out of reach
        GridPoint from;    // the cell before on the way
        int danger = 0;    // near somebody who would beat him
    };

    // From where he would attack it, to the monster: as far away as he reaches.
    List<GridPoint> WayOfAttack(GridPoint monster) const;

    void Look(); // around the hero, and at all that moves
    void LookAt(GridPoint cell);
    void MarkDangers();
    void FindWays(); // over the floor
    const Forecast& Foresee(GridPoint monster);
    bool MakeAMove(); // false: he gives up
    bool Fight(float mostCost);
    bool FightBoss();
    bool FightStrengthened(); // with potions and the strike
    bool Take();
    bool Explore(bool throughDangers = true);
    bool PutOutFire();
    bool GoShopping();
    bool Talk();
    int ChooseOffer(GridPoint figure); // 1 or 2
    bool UsePortal();
    bool Force(); // through traps, fire and walls

    bool GoTo(GridPoint cell); // and acts on it; true
    void Battle(GridPoint foe, bool allMeans);
    bool Attack(GridPoint foe, bool allMeans = false);
    bool IsAfterHim(GridPoint monster) const;
    bool MeetHunter();
    bool CanCure() const;
    void DrinkUpTo(float share); // of his health
    bool DrinkFor(GridPoint monster);
    void Do(GridPoint neighbour);
    template<class Accept> std::optional<GridPoint> Nearest(Accept accept) const;
    template<class Visit> void ForEachInReach(Visit visit) const;
    Seen& At(GridPoint cell) { return seen[cell.x][cell.y]; }
    const Seen& At(GridPoint cell) const { return seen[cell.x][cell.y]; }

    Hands& hands;
    PlayStyle style;
    RandomSource random;
    std::unique_ptr<Tactics> tactics;
    Grid<Seen, 36, 32> seen;
    Grid<int, 36, 32> visits; // of portals and shops
    List<GridPoint> monstersSeen, dangerous;
    Grid<std::pair<List<int>, Forecast>, 36, 32> forecasts;
};
