// Tells the next scene which board to open, and where the board comes from.
#pragma once

#include "data/state/board_start.h"
#include "data/state/game.h"

#include <cstdint>
#include <optional>
#include <string>

// clang-format off
struct BoardToOpen {
    std::string origin = PlayModes::Course;                  // one of PlayModes: where the board in play comes from
    std::string scene = "Start";                             // the scene that opens after the loadout screen
    BoardStart start = BoardStart::NewRun;                   // how the next board begins, see OpenBoard
    std::string levelText = DefaultLevelText;                // the whole level as one text
    std::string startText;                                   // levelText at the start of the board, for a restart
    std::optional<std::string> startBag;                     // the bag at the start of the board; none: not known any more
    std::uint64_t safeState = 0;                             // of KeptGames::StateOf: what leaving unsaved goes back to
    OptionalTexts campaignLevels = OptionalTexts(10);        // level k in element k - 1
    OptionalTexts campaignStories = OptionalTexts(11);       // 0: introduction; k: the story after level k
    std::string recordName = "level-1";                      // resource, file or record that holds the level in play
    std::string campaignText;                                // the whole campaign as one text
    SavedMonsters monsters;                                  // of a saved board
};
// clang-format on

extern BoardToOpen& ToOpen;
