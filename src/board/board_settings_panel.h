// Sound, music, tiles and the switches of the board.
#pragma once

#include "engine/ref.h"

class BoardController;
class GameObject;

class BoardSettingsPanel {
public:
    explicit BoardSettingsPanel(BoardController& board) : board(board) {}

    // Set by scenes.
    Ref<GameObject> panel;

    void Start();
    void Open();
    void Close();
    bool IsOpen() const { return open; }

private:
    BoardController& board;
    bool open = false;
};
