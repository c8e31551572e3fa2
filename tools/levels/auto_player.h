// Plays a board by itself and knows only uncovered cells. Its hero fights monsters that he can beat, takes
// items, uncovers cells when he is hurt, and attacks the strongest monster as soon as he can beat it.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/random.h"
#include "known_board.h"
#include "tactics.h"

#include <optional>

struct PlayStyle {
    float boldness = 0.5f; // share of the hero's health that a fight may cost
    float patience = 0.7f; // with a smaller share of health he uncovers cells instead of fighting
    bool counts = true;    // false: compares only levels, as new players do

    static PlayStyle Careless(RandomSource& random) { return {0.9f, random.Range(0.5f, 0.9f), false}; }
    static PlayStyle Hasty(RandomSource& random) { return {1, random.Range(0.1f, 0.4f), true}; }
    static PlayStyle Sensible(RandomSource& random) {
        return {random.Range(0.2f, 0.6f), random.Range(0.5f, 0.95f), true};
    }
};

class AutoPlayer {
public:
    AutoPlayer(Hands& hands, PlayStyle style, std::uint64_t seed);

    static constexpr int LongestGame = 5000;
    bool Play(int mostTurns = LongestGame); // true: the level is won
    int turns = 0, fights = 0;

private:
    using What = KnownBoard::What;
    using Seen = KnownBoard::Seen;

    // The path from the cell where the hero would attack to the monster.
    List<GridPoint> WayOfAttack(GridPoint monster) const;

    void AvoidDangers();
    const Forecast& Foresee(GridPoint monster);
    bool MakeAMove(); // false: there is nothing left to do
    bool Fight(float mostCost);
    bool FightBoss();
    bool FightStrengthened(); // with potions and the strike skill
    bool Take();
    bool Explore(bool throughDangers = true);
    bool PutOutFire();
    bool GoShopping();
    bool Talk();
    int ChooseOffer(GridPoint figure); // 1 or 2
    // True: behind this cell is something that can't be reached yet, and not only empty floor.
    bool LeadsOn(GridPoint cell) const;
    bool UsePortal(int mostOften);
    bool Dare(float mostRisk); // fights although the hero may die, with this chance at most
    bool Force();              // goes through traps, fire and walls

    bool GoTo(GridPoint cell); // goes there and uses what is there; always true
    void Battle(GridPoint foe, bool allMeans);
    bool Attack(GridPoint foe, bool allMeans = false);
    bool IsAfterHim(GridPoint monster) const;
    bool MeetHunter();
    bool CanCure() const;
    void DrinkUpTo(float share); // up to this share of his health
    bool DrinkFor(GridPoint monster, float mostRisk);
    void Do(GridPoint neighbour);

    Hands& hands;
    PlayStyle style;
    RandomSource random;
    KnownBoard board;
    int refused = 0; // steps in a row that would have killed the hero
    std::unique_ptr<Tactics> tactics;
    Grid<int, 36, 32> visits; // how often portals and shops were used
    Grid<std::pair<List<int>, Forecast>, 36, 32> forecasts;
};
