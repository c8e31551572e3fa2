// Saves the board and leaves it.
#pragma once

#include "data/tables/rule_set.h"
#include "engine/objects/ref.h"

#include <string>

class Board;
class GameObject;

class BoardExit {
public:
    explicit BoardExit(Board& board) : board(board) {}

    // Set by scenes.
    Ref<GameObject> loadingPanel;

    // The text of the level to play, from where the play mode says, goes into LevelData and GameState. Call
    // it before the scene of a board is loaded. Throws when there is no such level or the text is unsound.
    static void HandOverLevel(const RuleSet& rules);

    void SaveInPlace();
    void SaveAndLeave();
    bool Keep();          // for the next time; false: it could not be saved
    bool SaveAndReload(); // the scene anew with the board as it is; false: nothing could be saved
    void RestoreSaved();  // as it was saved last, else from its beginning
    void StartAnew();     // from its beginning
    void Leave();         // back to where a board under test came from
    void LeaveWithClick();
    void LeaveUnsaved();

    // Over the menu at the end of a shared board: a form for its stars.
    void OpenEndDialog();
    void SaveAndOpenDialog(); // the same during the game

    void GoTo(const std::string& scene);

private:
    bool Save();
    void StartScene(bool resumes);
    void OpenDialog(const char* prefab, float depth);

    Board& board;
};
