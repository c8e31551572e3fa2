// Peoples a drawn level: what its lines "foes" and "things" ask for is strewn over the free floor, the weak
// foes near the hero and the strong ones far away, treasures in corners with somebody on the way to them. The
// same seed gives the same level.
//
//   seed: 7
//   foes: 0 0 1 4 up to 9, 3.5 each     kinds as often as they are named; how many of each level
//   foes: 0 up to 1, 8 each; 1 4 up to 4, 5 each        of the same level, the first come nearer to him
//   things: hp hp at de co
//   loose foes: ...                     the same, but the journey sets them anew at each start
//   loose things: ...
#pragma once

#include "level_drawing.h"

LevelDrawing Filled(const LevelDrawing& drawing);
