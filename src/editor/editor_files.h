// Loads and saves boards of the editor: files, quick slots, and the copy for a test. The same copy restores
// unfinished work when the editor opens again.
#pragma once

#include "engine/objects/ref.h"

#include <string>

class BoardEditorScene;
class GameObject;

class EditorFiles {
public:
    explicit EditorFiles(BoardEditorScene& editor) : editor(editor) {}

    Ref<GameObject> loadingCover; // set by scenes

    // Opens the board that a list or a test has named in GameState. False: there is none, or it can't be
    // read, and the present board stays.
    bool OpenPicked();
    bool OpenKept();
    bool Keep();
    bool IsEmpty() const; // only the hero on plain ground
    bool IsSaved() const; // the player has saved exactly this board, or it is empty
    void TestBoard();
    void ComeBack();   // after a test, which can't show that a board has no monster
    void OpenOnline(); // opens the boards of other players; the present board is kept
    void Leave();      // asks nothing: the editor opens with the same board next time

private:
    static inline bool isTesting = false; // until the editor opens again

    void LeaveTo(const std::string& scene);
    void PrepareToLeave();

    BoardEditorScene& editor;
};
