// The options over a board, and the ways out of it.
#pragma once

#include "engine/objects/ref.h"

class Board;
class Column;
class GameObject;
class KitTextLabel;

class BoardSettingsPanel {
public:
    explicit BoardSettingsPanel(Board& board) : board(board) {}

    // Set by scenes. The others are parts of the panel: for a board under test, for all that are not, and for
    // one that another player made.
    Ref<GameObject> panel, testPanel, leavePanel, listPanel;
    Ref<GameObject> restartButton, restartQuestion, restartYes; // they say what he goes back to
    Ref<KitTextLabel> restartWords;
    Ref<Column> column; // all of the panel

    void Open();
    void AskToRestart(); // what came after it would be lost

    void ShowOtherWalls(); // the board is built anew as it is
    void ComeBack();       // over that one

private:
    Board& board;
};
