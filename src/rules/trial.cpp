#include "rules/trial.h"

#include <utility>

Trial::Trial(BoardCells& cells)
    : cells(cells), outer(std::exchange(cells.trial, &keptCells)), monsters(cells.monsters) {}

// The last change goes first.
Trial::~Trial() {
    cells.trial = outer;
    for (int i = keptCells.Count() - 1; i >= 0; --i) cells.PutBack(keptCells[i]);
    cells.monsters = std::move(monsters);
    InPlay = std::move(game);
}
