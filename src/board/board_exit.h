// Saves the board and leaves it.
#pragma once

#include "data/rule_set.h"
#include "engine/ref.h"

class BoardController;
class GameObject;

class BoardExit {
public:
    explicit BoardExit(BoardController& board) : board(board) {}

    // Set by scenes.
    Ref<GameObject> loadingPanel;

    // The text of the level to play, from where the play mode says, goes into LevelData and GameState. Call
    // it before the scene of a board is loaded. Throws when there is no such level or the text is unsound.
    static void HandOverLevel(const RuleSet& rules);

    void SaveInPlace();
    void SaveAndLeave();
    void SaveAndReload();
    void RestoreSaved();
    void Leave(); // back to where a board under test came from
    void LeaveWithClick();
    void LeaveUnsaved();

private:
    BoardController& board;
};
