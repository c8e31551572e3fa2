// Prepares the cells of a level for the editor and for play.
#pragma once

#include "data/state/game.h"

// Makes an empty board for the editor: floor inside a ring of barriers, the hero at (2, 2).
void ClearBoard(Game& game);
void RemovePieces(Game& game); // removes everything except the hero
void ClearEdge(Game& game);    // leaves only barriers on the outer ring
void CoverBoard(Game& game);

// Sets level.bossLevel to the highest monster level. Some bosses also change the board's style.
void FindBoss(Game& game);
