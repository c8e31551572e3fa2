#include "rules/trial.h"

#include <utility>

Trial::Trial(BoardCells& cells)
    : cells(cells), outer(std::exchange(cells.trial, &keptCells)), monsters(cells.monsters) {}

// The last change goes first.
Trial::~Trial() {
    cells.trial = outer;
    for (int i = keptCells.Count() - 1; i >= 0; --i) cells.PutBack(keptCells[i]);
    cells.monsters = std::move(monsters);
    GameState.HeroCell = hero;
    GameState.Move = move;
    GameState.Fight = std::move(fight);
    GameState.Foe = foe;
    GameState.KeyCounts = std::move(keys);
    GameState.MonsterDefeatCounts = std::move(defeats);
    GameState.SkillCharges = std::move(charges);
    GameState.SkillUseCounts = std::move(skillUses);
}
