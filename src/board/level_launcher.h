// Starts the levels of the game's own courses. Everything that a board reads is set before its scene loads.
#pragma once

#include "data/state/courses.h"
#include "data/tables/rule_set.h"
#include "engine/objects/ref.h"

class GameObject;

namespace LevelLauncher {

inline constexpr int Ending = JourneyLevels + 1; // the story after the journey's last level

// `course` is one of Courses, without the quests.
int JourneyCourse(); // the course chosen in the menu

// Starts a level. Some levels of the journey begin with a story. Throws if the game has no such level.
void Launch(int course, int level);
void LaunchNext();           // the level after the one in play, with the same hero
void LaunchTold();           // the level in play, after its story
void TellStory(int number);  // the story before the level of this number, or Ending
void ResumeLast(int course); // the board that was saved

// Begins the level that the player has chosen. If he left a board unfinished, it would be lost: asks him
// first and returns false. The screen must handle the messages "LaunchLevel" and "ResumeLastLevel" for his
// answer.
bool Pick(int course, int level, const Ref<GameObject>& screen);

bool IsResumable(int course);
int LevelToResume(int course);
int LastPlayed(int course); // the newest level if none was played yet

// Opens the map of the journey at the level that was played last. When all levels are won, the ending is told
// first, once.
void OpenJourney();

} // namespace LevelLauncher
