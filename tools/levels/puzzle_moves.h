// Lists what the hero can do next on a puzzle board. Each move is complete: a whole fight, an item taken, a
// wall broken. For programs that search for a solution.
#pragma once

#include "hands.h"

#include <string>

struct PuzzleMove {
    enum What {
        Fight,
        Strike,  // fights with all the energy
        Take,    // an item, or a door that he has the key for
        Choose,  // one of a person's two offers
        Upgrade, // at the stand
        Learn,   // a skill in the tent
        Heal,    // buy the cure in the tent
        Explore, // goes to covers: the nearest ones, and the first ones on the board
        Portal,
        Quench, // goes to water to put out a fire
        Force,  // through a wall, a trap or fire, whatever it costs
        Break,  // the same with the break skill
        Drink,
        DrinkEnergy,
        Cure, // uses the cure skill
    };
    What what = Explore;
    GridPoint cell;
    int option = 0;   // for offers, upgrades and skills
    int distance = 0; // steps to get there

    bool IsFight() const { return what == Fight || what == Strike; }
};

inline int PlaceOf(GridPoint cell) { // counts column by column
    return 32 * cell.x + cell.y;
}

// All cells that the hero can walk to, the nearest first, starting with his own.
List<GridPoint> FloorInReach(const Game& game);

// All possible moves with uncovered cells, the nearest first. Includes moves that would kill the hero.
List<PuzzleMove> MovesIn(const Game& game);

// `hands` must play the same `game`.
void MakeMove(const Game& game, Hands& hands, const PuzzleMove& move);

std::string TextOf(const Game& game, const PuzzleMove& move); // call it before the move is played
