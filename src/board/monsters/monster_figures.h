// Figures of monsters that move: they walk in step with the hero, a mark over each says what it is up to, and
// a bar how well it is.
#pragma once

#include "data/state/records.h"
#include "engine/base/maths.h"
#include "rules/monsters/monster_states.h"

class Board;

// By a monster's tier, and for the dice that the hero carries.
inline constexpr Color TierColours[4] = {
    {0.62f, 0.62f, 0.68f, 1}, {0.36f, 0.72f, 0.35f, 1}, {0.3f, 0.55f, 0.95f, 1}, {0.97f, 0.72f, 0.2f, 1}};

class MonsterFigures {
public:
    explicit MonsterFigures(Board& board) : board(board) {}

    void Dress(MonsterEntry& monster); // mark, bar and colour, on the figure that was just made
    void Refresh(const MonsterEntry& monster);
    void ShowHealth(const MonsterEntry& monster);
    void ShowTier(const MonsterEntry& monster);
    void ShowState(const MonsterEntry& monster);
    // Some look like a pile of coins or a piece of wall, until they are attacked.
    void Unmask(GridPoint cell);
    void Engage(GridPoint cell); // in a fight everybody sees what it is up to

    // What they did in answer to the hero's n-th step of this walk, from 0 on.
    void Show(const List<MonsterStates::Change>& changes, int step);
    void Update();
    void Settle(); // everyone is where he belongs
    void Lower();  // who was held over the covers comes down again

private:
    struct Move {
        Ref<GameObject> body;
        Vector3 place;
        float at; // game time
    };

    Board& board;
    List<Move> moves;                    // still to begin, in their order
    CellGrid<Ref<GameObject>> disguises; // what is seen in the place of a monster
};
