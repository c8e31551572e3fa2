// Traps and disguised monsters that not every hero sees: each class recognises one kind of trap or monster.
#pragma once

#include "data/state/game.h"
#include "data/tables/thing_catalogue.h"

bool SeesTrap(const Game& game, int item);
bool SeesMonster(const Game& game, int kind); // false: it looks like a pile of coins or a wall
bool IsInDisguise(const Game& game, const Monster& monster);
bool IsHidden(const Game& game, const Thing& thing); // the hero doesn't see it at all
bool IsShownBySeeItems(const Game& game, const Thing& thing);
