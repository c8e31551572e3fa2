// How a board comes into the editor and leaves it: files, quick slots, and the copy that is tried out. The
// same copy brings the work back when the editor opens again.
#pragma once

#include "engine/objects/ref.h"

#include <optional>
#include <string>

class BoardEditorScene;
class GameObject;

class EditorFiles {
public:
    explicit EditorFiles(BoardEditorScene& editor) : editor(editor) {}

    Ref<GameObject> loadingCover; // set by scenes

    // What a list or a board under test has asked for in GameState. False: nothing, or it could not be read
    // and the old board stays.
    bool OpenPicked();
    bool OpenKept();
    bool Keep();
    bool IsEmpty() const; // nothing but the hero on plain ground
    bool IsSaved() const; // by the player, as it is now; or there is nothing on it
    void TestBoard();
    void ComeBack();   // if he was away to try his board out
    void OpenOnline(); // boards of others; whoever plays one finds his own again
    void Leave();      // asks nothing

private:
    // The switches of the palettes, as he left them to try his board out.
    struct Switches {
        bool limited, newPiecesMove;
    };
    static inline std::optional<Switches> leftToTryOut;

    bool KeepOrSay();
    void LeaveTo(const std::string& scene);
    void PrepareToLeave();

    BoardEditorScene& editor;
};
