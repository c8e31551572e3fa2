// Answers one question for all screens: may the account in use have this? Restricted accounts have the
// beginning of the game: all puzzles, the first boards of the journey, the first world of the quest, and one
// hero. Everybody else may have everything.
//
// OpenBoard asks before each board. Screens ask before they offer or promise something.
#pragma once

#include "data/state/courses.h"

// Of one of Courses. In the quest: the level that heroes have at its end.
int LastLevel(int course);

// The maps of a restricted account have fewer puzzles than it may play: victories lead on to the others.
int LastOnMaps(int course);

inline bool MayPlay(int course, int level = 1) {
    return level <= LastLevel(course);
}

bool MayPlayAs(int heroClass);
