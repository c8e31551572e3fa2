// Saves the board and leaves it.
#pragma once

#include "data/tables/rule_set.h"
#include "engine/objects/ref.h"
#include "save/kept_games.h"

#include <string>

class Board;
class GameObject;
class KitTextLabel;

class BoardExit {
public:
    explicit BoardExit(Board& board) : board(board) {}

    // Set by scenes.
    Ref<GameObject> loadingPanel;
    Ref<KitTextLabel> savesLabel; // how often he may still save here, where that is counted

    void ShowSavesLeft();
    void SaveInPlace();
    void SaveAndLeave();
    void KeepUp();        // called each frame: the file of the board is at most a few seconds old
    bool Keep();          // as he leaves it; false: it could not be kept
    bool SaveAndReload(); // the scene anew with the board as it is; false: nothing could be saved
    bool HasSave() const; // by the player, on this board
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
    bool Save(GameEvent event);
    bool Finish(GameEvent event);
    void Open(BoardStart start);
    void OpenDialog(const char* prefab, float depth);

    Board& board;
    float nextKeep = 0; // game time
};
