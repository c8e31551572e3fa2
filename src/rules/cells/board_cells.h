// The cells of the board in play: what stands on them, which are still covered, and where one can walk. All
// of it changes here and nowhere else, so that it always agrees. The texts and covers themselves are kept in
// LevelData, as saved files need them.
#pragma once

#include "data/state/cell.h"
#include "data/state/records.h"
#include "data/tables/rule_set.h"
#include "rules/cells/path_finder.h"

class BoardCells {
public:
    explicit BoardCells(const RuleSet& rules) : rules(rules) {}

    const RuleSet& rules;
    List<MonsterEntry> monsters; // of boards whose monsters move

    void Begin(); // the board of LevelData: ways for all of its cells, no monsters in the list yet

    void Put(GridPoint cell, const Piece& piece);
    void Clear(GridPoint cell) { Put(cell, Piece()); }
    void MoveHero(GridPoint cell); // things that stay on their cells keep their text below him
    void MoveMonster(GridPoint from, GridPoint to); // with its entry in the list
    void RemoveMonster(GridPoint cell);             // with its entry

    void Open(GridPoint cell); // its cover is gone
    void SetWall(GridPoint cell, bool solid);
    void SetGround(GridPoint cell, int terrain); // one of Terrains

    const PathGrid& Ways() const { return ways; }
    bool IsBlocked(GridPoint cell) const;    // nobody can enter it, covered or not
    int FindMonster(GridPoint cell) const;   // its place in the list, or -1
    MonsterEntry* MonsterAt(GridPoint cell); // null: none

private:
    friend class Trial;
    struct KeptCell {
        GridPoint cell;
        Piece piece;
        bool covered, solid;
        int terrain;
    };
    void Keep(GridPoint cell); // as it was before a change, for a trial
    void PutBack(const KeptCell& kept);
    void Update(GridPoint cell);

    List<KeptCell>* trial = nullptr;

    PathGrid ways;
};
