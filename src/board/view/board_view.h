// The view of the board: it follows the hero, scrolls and zooms, by keys, mouse and gestures.
#pragma once

#include "board/view/view_gestures.h"
#include "data/state/grid_point.h"
#include "engine/base/maths.h"
#include "engine/objects/ref.h"

class Board;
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
struct ViewMove {
    float seconds = 0.1f;
    bool steady = false; // at one speed: it goes with something, or another move follows
    bool locked = false; // keys and gestures wait until it has arrived
};
// Moves what carries the camera, and BoardLook.viewX and ViewY with it.
void MoveView(const Ref<GameObject>& viewHolder, Vector2 place, ViewMove how = {});
// The camera comes to BoardLook.zoom; a steady move of the view of zoomSeconds keeps its middle.
void ZoomView(const Ref<Camera>& camera);

class BoardView : public ViewGestures {
public:
    explicit BoardView(Board& board) : board(board) {}

    // Set by scenes.
    Ref<Camera> camera;
    Ref<GameObject> viewHolder; // carries the camera
    Ref<Renderer> background;   // the plane under the board
    // How near the hero may come to the edge of the screen before the view follows.
    int margin = 0, marginRight = 0;

    void Start();
    void CentreOnCell(GridPoint cell, ViewMove how = {});
    void CentreOnHero();
    void GoWithHero(float seconds);  // to where he walks
    void FollowHero();               // scrolls by a cell when he is near the edge
    void Pan(int columns, int rows); // the view locks until it has arrived
    void Zoom(int step);             // 1 farther away, -1 nearer
    void TakeChosenZoom();           // from the board before

    void HandleKeys();

private:
    void PanBySwipe(int columns, int rows) override;
    void ZoomByPinch(int step) override { Zoom(step); }
    void CentreByTaps() override { CentreOnHero(); }
    void ForgetPress() override;
    void MoveTo(Vector2 view, ViewMove how = {});
    void PanByMouseAndKeys();
    bool CanPan(int columns, int rows) const;

    Board& board;
};
