// What the hero does with things: he takes them up, puts them on and sells them.
#pragma once

#include "rules/bag/bag.h"
#include "data/state/game_state.h"

void TakeThing(BoardCells& cells, Bag& bag, GridPoint cell, const Piece& thing); // that lay there

enum class Fit { Good, NotForHim, CursedThere };
Fit FitOf(Bag& bag, const HeldItem& item);
void PutOn(const RuleSet& rules, Bag& bag, int place); // what he wore there comes into the bag instead

void FreeOfCurse(const RuleSet& rules, Bag& bag, int place);

int PriceOf(const HeldItem& item); // that it sells for
void SellThing(const RuleSet& rules, Bag& bag, int place);
