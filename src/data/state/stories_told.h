// The last story shown in each course, so that none is shown twice: the level that it leads to. Saved with
// the progress. Courses as in Progress.levelsReached.
#pragma once

#include "engine/base/containers.h"

extern List<int> StoriesTold;
extern int IntroducedLevel; // the last level of the journey whose introduction the player has closed
