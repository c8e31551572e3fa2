// All that is saved about a player besides boards in play: levels reached, heroes, dice, records.
#pragma once

#include "data/state/courses.h"
#include "data/state/discoveries.h"
#include "data/state/menu_choice.h"

#include <cstdint>
#include <string>

template<class T> List<List<T>> Rows(int rows, int columns) {
    return List<List<T>>(rows, List<T>(columns));
}

// clang-format off
struct BoardSlot {
    std::string title, note; // no title: the slot is empty
};

struct SavedLevel {                                          // a board of another player
    std::string id, title, text;
    int size = 1;                                            // size code
    int world = 1;
    std::string preview;                                     // a PNG file, 64 x 64
};
inline constexpr std::size_t MostSavedLevels = 10;           // in each list

struct PlayerProgress : Discoveries {
    List<std::uint64_t> boardsOver;                          // fingerprints of saved boards that can't be continued any more
    MenuChoice chosen;
    List<List<std::string>> heroNames = Rows<std::string>(2, 5); // [figure][class], empty: the name of the player
    List<bool> heroesUnlocked = List<bool>(5);               // by class
    List<std::string> bagsNormal = List<std::string>(5);     // kept for each hero class, normal course
    List<std::string> bagsHard = List<std::string>(5);       // the same in the hard course
    bool savedBagIsOld = false;                              // the bag kept here is newer than the one in the player's own save on the journey
    List<List<int>> loadout = Rows<int>(3, 5);               // [first, second, last viewed][class]; -1: empty
    List<int> ownedDice = List<int>(2);                      // element i is i when dice set i is owned, otherwise 0
    List<bool> newDice = List<bool>(71);                     // dice sets not looked at yet
    List<std::string> recordsNormal;                         // the best 15 runs, highest score first, 48 fields each
    List<std::string> recordsHard;
    List<std::string>& Records(bool hardCourse) { return hardCourse ? recordsHard : recordsNormal; }
    int newRecordRank = 0;                                   // place of the last run in that list, from 1
    bool newRecordPending = false;                           // the record screen has not highlighted it yet
    bool newRecordHard = false;                              // the new record is in the list of the hard course
    List<int> levelsLastPlayed = List<int>(5);               // by course, as levelsReached; 0: use levelsReached
    List<bool> endingsTold = List<bool>(2);                  // the ending of the journey was shown: normal, hard course
    bool hardCourseOpen = false;
    bool puzzlesOpen = false;
    bool questOpen = false;
    List<bool> firstVisits = List<bool>(4);                  // help still to be shown: editor, puzzle, journey, others
    float stamp = 0;                                         // shown on the main menu
    Array<BoardSlot, 4> slots;                               // of the editor; the boards themselves are in files
    List<std::string> recentBoards;                          // the last 10 opened, newest at the end
    Array<List<SavedLevel>, 5> savedLevels;                  // by kind
    int unusedValue = 0;
};
// clang-format on

extern PlayerProgress& Progress;
