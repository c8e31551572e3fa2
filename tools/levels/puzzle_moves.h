// What the hero can do next on a puzzle board, each as one whole move: a fight to its end, an item taken, a
// wall broken. For programs that look for a way to win.
#pragma once

#include "hands.h"

#include <string>

struct PuzzleMove {
    enum What {
        Fight,
        Strike,  // fight with all the energy there is
        Take,    // an item, or a door that he has the key for
        Choose,  // one of a figure's two offers
        Upgrade, // buy one at the stand
        Learn,   // a skill in the tent
        Heal,    // buy the cure in the tent
        Explore, // go to covers: the nearest, and those that are the first on the board
        Portal,
        Quench, // go to water
        Force,  // through a wall, a trap or fire, whatever it costs
        Break,  // the same with the skill
        Drink,
        DrinkEnergy,
        Cure, // with the skill
    };
    What what = Explore;
    GridPoint cell;
    int option = 0;   // of offers, upgrades and skills
    int distance = 0; // steps to get there

    bool IsFight() const { return what == Fight || what == Strike; }
};

inline int PlaceOf(GridPoint cell) { // the first column first
    return 32 * cell.x + cell.y;
}

// Where the hero can walk now, the nearest first and his own cell before all.
List<GridPoint> FloorInReach(const Game& game);

// All that the player sees and can get at, the nearest first. Includes moves that would kill the hero.
List<PuzzleMove> MovesIn(const Game& game);

// The hands hold this game.
void MakeMove(const Game& game, Hands& hands, const PuzzleMove& move);

std::string TextOf(const Game& game, const PuzzleMove& move); // before it is played
