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
    Ref<KitTextLabel> savesLabel; // saves left on this board, if they are limited

    void ShowSavesLeft();
    void SaveInPlace();
    void SaveAndLeave();
    void KeepUp();          // call it each frame; saves the board every few seconds
    bool Keep();            // saves it when the player leaves; false: it waits for room on the disk
    bool SaveAndReload();   // reloads the scene with the board as it is; false: the hero is dead
    bool HasSave() const;   // true: the player has saved on this board
    bool WouldLose() const; // true: something has been done since then, or since the board began
    void RestoreSaved();    // the last save, or the beginning if there is none
    void StartAgain();      // from its beginning
    void Leave();           // from a test back to the editor
    void LeaveWithClick();
    void LeaveUnsaved();

    // Opens the form for rating a shared board, over the menu at its end.
    void OpenEndDialog();
    void KeepAndOpenDialog(); // during the game, which can be continued after another board

    void GoTo(const std::string& scene);

private:
    bool Save(GameEvent event);
    bool Finish(GameEvent event);
    void Open(BoardStart start);
    void OpenDialog(const char* prefab, float depth);

    Board& board;
    bool hasBegun = false;
    float nextKeep = 0; // game time
    float nextSave = 0; // game time; until then another press on an unchanged board saves nothing
};
