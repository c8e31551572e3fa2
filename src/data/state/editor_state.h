// What the board editor and its lists remember while the player is elsewhere.
#pragma once

#include <string>

// clang-format off
struct EditorState {
    int firstHeroLevel = 1;                                  // first hero level of the world that is worked on
    bool pieceCarried = false;                               // a picked-up piece is being carried
    bool fileWasPicked = false;                              // a file was picked: the editor opens it on its next frame
    bool recordWasPicked = false;                            // the editor opens the record named by recordName
    int listTab = 1;                                         // saved-board list: 1 boards of mode 1, 2 the others
    int zoom = 1;                                            // as in BoardViewState; stays while he tries his board
    std::string campaign;                                    // name under which the one in work was opened or saved
};
// clang-format on

extern EditorState& Editing;
