// Moves the view of the board: it follows the hero, and scrolls and zooms by keys, mouse and gestures.
#pragma once

#include "board/view/view_gestures.h"
#include "data/state/grid_point.h"
#include "engine/base/maths.h"
#include "engine/objects/ref.h"

class Board;
class Camera;
class GameObject;
class Renderer;

// Returns the lower left corner of a view with this point in its middle, rounded up to whole cells. The zoom
// level is 0 (nearest), 1 or 2; width and height are the visible part of the board at level 0.
Vector2 ViewAround(Vector2 point, int zoomLevel, int width, int height);

// The camera's zoom at this zoom level.
float ZoomOfLevel(int zoomLevel);
// How high the hero stands in the view, in pixels from the lower edge of the screen.
float HeightOfHero();
// Moves a view so that at most one cell beyond the board's edge is visible in this part of the screen. A
// board that fits into it is centred.
Vector2 KeptOnBoard(Vector2 view, Rect area);
// Fits the plane under the board to the board's size, up to the ring of barriers.
void FitToBoard(const Ref<Renderer>& background);
struct ViewMove {
    float seconds = 0.1f;
    bool steady = false; // constant speed: for moves together with another one, or before one
    bool locked = false; // keys and gestures wait until it has arrived
};
// Moves the object that carries the camera, and updates ViewState.viewX and viewY.
void MoveView(const Ref<GameObject>& viewHolder, Vector2 place, ViewMove how = {});
// Zooms the camera to ViewState.zoom. To keep the middle of the view, move the view steadily for zoomSeconds
// at the same time.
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
    void FollowHero();               // by a cell if he is near the edge, and until he can be seen
    void Pan(int columns, int rows); // the view locks until it has arrived
    void Zoom(int step);             // 1 farther away, -1 nearer
    void TakeChosenZoom();           // restores the zoom that the player chose last

    void HandleKeys();

private:
    void PanBySwipe(int columns, int rows) override;
    void ZoomByPinch(int step) override { Zoom(step); }
    void CentreByTaps() override { CentreOnHero(); }
    void ForgetPress() override;
    void MoveTo(Vector2 view, ViewMove how = {});
    void PanByMouseAndKeys();
    bool CanPan(int columns, int rows) const;
    bool ScrollTowardsHero(); // false: he isn't near an edge
    bool SeesHero() const;

    Board& board;
};
