// The state of the board editor and its lists, kept while the player is on other screens.
#pragma once

#include <string>

// clang-format off
struct EditorState {
    int firstHeroLevel = 1;                                  // first hero level of the world that the board is made for
    bool pieceCarried = false;
    bool fileWasPicked = false;                              // the editor opens the chosen file on its next frame
    bool recordWasPicked = false;                            // the editor opens the record named by recordName
    int listTab = 1;                                         // saved-board list: 1 boards of mode 1, 2 the others
    int zoom = 1;                                            // as in BoardViewState; kept while the player tests the board
    std::string boardFile;                                   // where the board in the editor was opened or saved last; empty: nowhere
    std::string campaign;                                    // name under which the campaign in the editor was opened or saved
};
// clang-format on

extern EditorState& Editing;
