// Moves and zooms the view of the board in the editor, by keys, mouse, gestures and the arrows on the screen.
#pragma once

#include "board/view/view_gestures.h"
#include "rules/cells/path_finder.h"

class BoardEditorScene;
class Camera;
class GameObject;
class Renderer;

class EditorView : public ViewGestures {
public:
    explicit EditorView(BoardEditorScene& editor) : editor(editor) {}

    // Set by scenes.
    Ref<Camera> camera;
    Ref<GameObject> rig; // carries the camera
    Ref<Renderer> background;

    void Start();
    void ShowSize(); // after a change of the board's size
    bool IsOnBoard(Vector2 place) const { return area.Contains(place.x, place.y); } // of the screen
    void CentreOnPoint(Vector2 point);
    void CentreOnBoard();
    void Zoom(int step, GridPoint cell); // 1 farther away, -1 nearer
    void Pan(int columns, int rows);
    void PanByArrow(const std::string& direction);

    bool HandleKeys(); // true: the key has been used

private:
    void MoveTo(Vector2 view);
    void PanBySwipe(int columns, int rows) override;
    void ZoomByPinch(int step) override;
    void CentreByTaps() override { CentreOnBoard(); }

    BoardEditorScene& editor;
    Rect area; // the part of the screen with the board; panels take the rest
};
