// What the hero does with things: he takes them up, puts them on and sells them.
#pragma once

#include "data/state/game.h"
#include "rules/bag/finds.h"

HeldItem TakeThing(Game& game, GridPoint cell, const Thing& thing); // that lay there

enum class Fit { Good, NotForHim, CursedThere };
Fit FitOf(const Game& game, const HeldItem& item);
void PutOn(Game& game, int place); // what he wore there comes into the bag instead

void FreeOfCurse(Game& game, int place);

int PriceOf(const HeldItem& item); // that it sells for
void SellThing(Game& game, int place);
