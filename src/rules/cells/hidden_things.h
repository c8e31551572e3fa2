// Tells what the hero doesn't see: covered cells, and traps and disguised monsters, of which each class
// recognises one kind.
#pragma once

#include "data/state/game.h"
#include "data/tables/thing_catalogue.h"

List<GridPoint> CellsInLight(const Game& game);  // of torches; they may still be covered
bool SeesCell(const Game& game, GridPoint cell); // uncovered, or in the light of a torch
bool SeesTrap(const Game& game, int item);
bool SeesMonster(const Game& game, int kind); // false: it looks like a pile of coins or a wall
bool IsInDisguise(const Game& game, const Monster& monster);
bool IsHidden(const Game& game, const Thing& thing); // the hero doesn't see it at all
// The game as the player sees it: disguised monsters are the coins and walls that they look like, and what is
// covered is unknown. An unseen trap is gone only on `cell`, where the hero is sent: he goes round all
// others.
Game AsSeen(Game game, GridPoint cell);
bool IsShownBySeeItems(const Game& game, const Thing& thing);
