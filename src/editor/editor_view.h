// The view of the board in the editor: it moves and zooms by keys, mouse, gestures and the arrows on the
// screen.
#pragma once

#include "board/path_finder.h"
#include "board/view_gestures.h"

class BoardEditorScene;
class Camera;
class GameObject;
class Renderer;

// Lower left corner of a view with this cell in its middle, moved up to the next cell. Width and height are
// what is seen of the board at zoom level 0.
Vector2 EditorViewAround(GridPoint cell, int zoomLevel, int width, int height);

class EditorView : public ViewGestures {
public:
    explicit EditorView(BoardEditorScene& editor) : editor(editor) {}

    // Set by scenes.
    Ref<Camera> camera;
    Ref<GameObject> rig; // carries the camera
    Ref<Renderer> background;

    void Start();
    void ShowSize(); // after a change of the board's size
    bool IsOnBoard(Vector2 place) const; // of the screen; panels take the rest
    void CentreOnCell(GridPoint cell);
    void CentreOnBoard();
    void Zoom(int step, GridPoint cell); // 1 farther away, -1 nearer
    void Pan(int columns, int rows);     // no farther than a bit of the board still shows
    void PanByArrow(const std::string& direction);

    bool HandleKeys(); // true: that was all for this frame

private:
    void PanBySwipe(int columns, int rows) override;
    void ZoomByPinch(int step) override;
    void CentreByTaps() override { CentreOnBoard(); }

    BoardEditorScene& editor;
    int areaRight = 0, areaTop = 0;
};
