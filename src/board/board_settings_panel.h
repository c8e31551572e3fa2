// The settings panel on a board, with the buttons that leave the board.
#pragma once

#include "engine/objects/ref.h"

class Board;
class Column;
class GameObject;
class KitTextLabel;

class BoardSettingsPanel {
public:
    explicit BoardSettingsPanel(Board& board) : board(board) {}

    // Set by scenes. The last four are parts of the panel: for a board under test, for all other boards, and
    // for a board that another player made, without and with a save of the player's own.
    Ref<GameObject> panel, testPanel, leavePanel, listPanel, savedListPanel;
    Ref<GameObject> restartButton; // labelled by where it leads: the last save or the beginning
    Ref<GameObject> question, questionYes;
    Ref<KitTextLabel> questionWords;
    Ref<Column> column; // lays out the parts of the panel

    void Open();
    // These ask for confirmation if something would be lost.
    void AskToRestart();
    void AskToBegin(); // from the beginning, although the player has saved
    void AskToLeave();

    void ShowOtherWalls(); // reloads the board as it is, with the other walls
    void ComeBack();       // opens the panel again after that reload

private:
    void Ask(const char* words, const char* yes, const char* call); // call: a message of the board

    Board& board;
};
