// The cells of a level that is made or opened.
#pragma once

#include "data/state/game.h"

void ClearBoard(Game& game);   // a fresh one for the editor: floor inside its ring, the hero at (2, 2)
void RemovePieces(Game& game); // all but the hero
void ClearEdge(Game& game);    // barriers, and nobody on them
void CoverBoard(Game& game);

// level.bossLevel is the highest level of a monster, and some bosses give their board a style.
void FindBoss(Game& game);
