// Plays a board by itself, knowing no more than what is uncovered. He fights what he can win, takes
// what lies about, uncovers cells when he is hurt, and goes for the strongest monster as soon as he can beat
// it.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/random.h"
#include "known_board.h"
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

    static constexpr int LongestGame = 5000;
    bool Play(int mostTurns = LongestGame); // true: the level is won
    int turns = 0, fights = 0;

private:
    using What = KnownBoard::What;
    using Seen = KnownBoard::Seen;

    // From where he would attack it, to the monster: as far away as he reaches.
    List<GridPoint> WayOfAttack(GridPoint monster) const;

    void AvoidDangers();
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
    int ChooseOffer(GridPoint figure);  // 1 or 2
    bool LeadsOn(GridPoint cell) const; // to where he can't go yet
    bool UsePortal(int mostOften);
    bool Dare(float mostRisk); // a fight that he may lose, 0 to 1
    bool Force();              // through traps, fire and walls

    bool GoTo(GridPoint cell); // and acts on it; true
    void Battle(GridPoint foe, bool allMeans);
    bool Attack(GridPoint foe, bool allMeans = false);
    bool IsAfterHim(GridPoint monster) const;
    bool MeetHunter();
    bool CanCure() const;
    void DrinkUpTo(float share); // of his health
    bool DrinkFor(GridPoint monster, float mostRisk);
    void Do(GridPoint neighbour);

    Hands& hands;
    PlayStyle style;
    RandomSource random;
    KnownBoard board;
    int refused = 0; // steps in a row that would have killed the hero
    std::unique_ptr<Tactics> tactics;
    Grid<int, 36, 32> visits; // of portals and shops
    Grid<std::pair<List<int>, Forecast>, 36, 32> forecasts;
};
