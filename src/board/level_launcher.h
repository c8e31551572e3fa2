// Starts the levels of the game's own courses. Everything that a board reads is set before its scene loads.
#pragma once

#include "data/tables/rule_set.h"
#include "engine/objects/ref.h"

class GameObject;

namespace LevelLauncher {

inline constexpr int Ending = 126; // the story after the journey's last level

// Course 0 is that of the puzzle board, 1 and 2 are the journey's normal and hard one.
int JourneyCourse(); // the one that is chosen
int CourseInPlay();

// On the journey a story comes before some levels, once. Throws when the game has no such level.
void Launch(int course, int level);
void LaunchNext();           // after the one in play, for the same hero
void LaunchTold();           // the one in play, whose story has been told
void TellStory(int number);  // that leads to the level of this number, or ends the journey
void ResumeLast(int course); // the board that was saved

// The player wants this level. A board that he left there goes on. One that he left elsewhere would be lost:
// then he is asked first, and false comes back. The screen answers "LaunchLevel" and "ResumeLastLevel".
bool Pick(int course, int level, const Ref<GameObject>& screen);

bool IsResumable(int course);
int LevelToResume(int course);
int LastPlayed(int course); // the newest one until any was played

// The map of the journey with the level that was played last. Whoever has won them all hears the ending
// first.
void OpenJourney();
void ReturnToJourney(); // from a board: its course is the chosen one from now on

} // namespace LevelLauncher
