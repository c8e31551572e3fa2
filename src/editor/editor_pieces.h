// Shows the pieces on the board in the editor: the hero's start, monsters and items.
#pragma once

#include "data/state/game.h"
#include "engine/objects/ref.h"
#include "rules/cells/path_finder.h"

class GameObject;
struct Piece;

class EditorPieces {
public:
    Ref<GameObject> startNotice; // set by scenes: shown while the board has no start

    void Build();              // replaces all pieces
    void Show(GridPoint cell); // after a change of the cell
    bool AreThere() const;     // true if there is any piece besides the hero
    Ref<GameObject> At(GridPoint cell) const { return pieces[cell]; }

private:
    void AddBadge(const Ref<GameObject>& piece, bool mayMove);

    CellGrid<Ref<GameObject>> pieces;
};
