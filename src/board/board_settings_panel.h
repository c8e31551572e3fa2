// Sound, music, tiles and the switches of the board.
#pragma once

#include "engine/objects/ref.h"
#include "ui/settings_controls.h"

class Board;
class GameObject;
class KitTextLabel;

class BoardSettingsPanel : public SettingsControls {
public:
    explicit BoardSettingsPanel(Board& board) : board(board) {}

    // Set by scenes. The others are parts of the panel: for a board under test, for all that are not, and for
    // one that another player made.
    Ref<GameObject> panel, testPanel, leavePanel, listPanel;
    Ref<GameObject> restartButton, restartQuestion, restartYes; // they say what he goes back to
    Ref<KitTextLabel> restartWords;

    void Open();
    void AskToRestart(); // what came after it would be lost

    void ToggleTileScheme(); // the board is built anew as it is

private:
    Board& board;
};
