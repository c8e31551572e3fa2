// What the hero does with things: he takes them up, puts them on, drinks and sells them.
#pragma once

#include "rules/bag/bag.h"
#include "rules/cells/board_cells.h"

void TakeThing(BoardCells& cells, Bag& bag, GridPoint cell, const CellRecord& thing); // that lay there

enum class Fit { Good, NotForHim, CursedThere };
Fit FitOf(Bag& bag, const HeldItem& item);
void PutOn(const RuleSet& rules, Bag& bag, int place); // what he wore there comes into the bag instead

int PriceOf(const HeldItem& item); // that it sells for
void SellThing(const RuleSet& rules, Bag& bag, int place);

// What a flask gave back, or took.
struct Draught {
    int health = 0, energy = 0, loss = 0;
};
Draught DrinkFlask(const RuleSet& rules, int flask); // 1 to 8
