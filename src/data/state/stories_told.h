// By course, as in Progress.levelsReached: the level that the last story led to, so that none is told twice.
// Saved with the progress.
#pragma once

#include "engine/base/containers.h"

extern List<int> StoriesTold;
extern int IntroducedLevel; // of the journey: the last one whose introduction the player has closed
