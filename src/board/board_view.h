// The view of the board: it follows the hero, scrolls and zooms, by keys, mouse and gestures.
#pragma once

#include "board/view_gestures.h"
#include "engine/maths.h"
#include "engine/ref.h"

class BoardController;
class Camera;
class GameObject;
class Renderer;

// Lower left corner of a view with this point in its middle, moved up to the next cell. The zoom level is 0,
// 1 or 2; width and height are what is seen of the board at level 0.
Vector2 ViewAround(Vector2 point, int zoomLevel, int width, int height);

// The camera's zoom at this zoom level.
float ZoomOfLevel(int zoomLevel);
// The nearest view with at most a cell beyond the board's edge in this part of the screen; a board that fits
// into it stands in its middle.
Vector2 KeptOnBoard(Vector2 view, Rect area);
// Lays the plane under the board, as far as its ring of barriers.
void FitToBoard(const Ref<Renderer>& background);
// Moves what carries the camera, and GameState.ViewX and ViewY with it. Locked: keys and gestures wait until
// it has arrived.
void MoveView(const Ref<GameObject>& viewHolder, Vector2 place, bool locked = false);

class BoardView : public ViewGestures {
public:
    explicit BoardView(BoardController& board) : board(board) {}

    // Set by scenes.
    Ref<Camera> camera;
    Ref<GameObject> viewHolder; // carries the camera
    Ref<Renderer> background;   // the plane under the board
    // How near the hero may come to the edge of the screen before the view follows.
    int margin = 0, marginRight = 0;

    void Start();
    void CentreOnCell(int column, int row) { CentreOnPoint({64.0f * column, 64.0f * row}); }
    void CentreOnPoint(Vector2 point);
    void CentreOnHero();
    void FollowHero();               // scrolls by a cell when he is near the edge
    void Pan(int columns, int rows); // the view locks until it has arrived
    void Zoom(int step);             // 1 farther away, -1 nearer

    void HandleKeys();

private:
    void PanBySwipe(int columns, int rows) override;
    void ZoomByPinch(int step) override { Zoom(step); }
    void CentreByTaps() override { CentreOnHero(); }
    void ForgetPress() override;
    void MoveTo(Vector2 view, bool locked = false);
    void ApplyZoom();
    void PanByKeys();
    bool CanPan(int columns, int rows) const;

    BoardController& board;
};
