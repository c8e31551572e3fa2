// The pieces on the board in the editor, as the texts of the cells say: the hero's start, monsters, items.
#pragma once

#include "data/state/game.h"
#include "engine/objects/ref.h"
#include "rules/cells/path_finder.h"

class GameObject;
struct Piece;

class EditorPieces {
public:
    Ref<GameObject> startNotice; // set by scenes: shown while the board has no start

    void Build();              // instead of all that was there
    void Show(GridPoint cell); // anew, as its text says now
    bool AreThere() const;     // besides the hero
    Ref<GameObject> At(GridPoint cell) const { return pieces[cell]; }

private:
    void AddBadge(const Ref<GameObject>& piece, bool mayMove);

    CellGrid<Ref<GameObject>> pieces;
};
