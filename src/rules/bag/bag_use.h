// Takes items from the board, puts them on, frees them of curses and sells them.
#pragma once

#include "data/state/game.h"
#include "rules/bag/finds.h"

HeldItem TakeThing(Game& game, GridPoint cell, const Thing& thing); // thing: what is on the cell

enum class Fit { Good, NotForHim, CursedThere };
Fit FitOf(const Game& game, const HeldItem& item);
void PutOn(Game& game, int place); // the item worn there so far goes into the bag

void FreeOfCurse(Game& game, int place);

int PriceOf(const HeldItem& item); // what the hero gets for it
void SellThing(Game& game, int place);
