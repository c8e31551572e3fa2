// Puts monsters and items on the free floor of a drawn level, as its lines "foes" and "things" say: weak
// monsters near the hero, strong ones far away, items in corners behind a monster. The same seed gives the
// same level.
//
//   seed: 7
//   foes: 0 0 1 4 up to 9, 3.5 each     kinds, repeated for more of them; monsters of each level
//   foes: 0 up to 1, 8 each; 1 4 up to 4, 5 each        the first group is nearer to the hero
//   things: hp hp at de co
//   loose foes: ...                     the same, with new places at each start of the level
//   loose things: ...
#pragma once

#include "level_drawing.h"

LevelDrawing Filled(const LevelDrawing& drawing);
